#pragma once

#include "engine/core/color.h"
#include "engine/core/rect.h"
#include "game/data/enums.h"
#include "game/data/poly.h"
#include "game/restaurant/pointer_visual.h"

#include <optional>

// Whoever and whatever is in a restaurant of the log ride's family: Quilla, guests, tables, machines, the room. The level
// owns them all in one list. It makes one from its file, places it, moves it on in each frame and asks it for hits:
//
//   <level1 pos="690 200" layer="40" control_pnt="42 15">
//     <bbox x1="-40" y1="-60" x2="40" y2="-60" x3="40" y3="10"/>      relative to pos, or to a hit_pos of its own
//     <checkmarks count="1"> ... </checkmarks>                                         pointer_visual.h
//   </level1>
class TLRObject {
public:
    TLRObject() = default;
    virtual ~TLRObject() = default;
    TLRObject(const TLRObject&) = delete;
    TLRObject& operator=(const TLRObject&) = delete;

    virtual eObjectID GetObjectID() const = 0;
    virtual bool IsObjectID(eObjectID id) const { return id == GetObjectID(); } // also what it stands in for

    // The object's own element, and the root of its file for what all levels share. Null: everything stays as made.
    virtual void Init(const TiXmlElement* element, const TiXmlElement* root);
    void         InitPointers(const TiXmlElement* element); // only the check marks
    void         SetupPos(const TiXmlElement* element);     // place and layer

    virtual void Update(float /*dt*/) {}
    virtual bool HitTest(const OV51::TPoint& point); // never while it is locked

    virtual OV51::TPoint GetControlPoint() const {
        return mControlPoint;
    } // where Quilla stands to use it, in cells
    virtual void        SetControlPoint(const OV51::TPoint& cell) { mControlPoint = cell; }
    virtual void        SetPointer(bool on, int number);         // on: one more check mark; off: none
    void                DropPointer() const { mPointer.Drop(); } // seen to fall; SetPointer(false) follows
    virtual bool        IsPointed() const { return mPointed; }
    virtual void        SetLayer(int layer);
    virtual int         GetLayer() const { return mLayer; }
    virtual void        SetPosition(const OV51::TVec2& position);
    virtual OV51::TVec2 GetPosition() const { return mPosition; }
    virtual void        SetTint(const OV51::TColor& tint) { mPictures.SetTint(tint); }
    virtual void        HighLight(bool on) { mHighlighted = on; }
    virtual bool        IsHighLighted() const { return mHighlighted; }
    virtual void        DrawTouchAreas() {} // for developers

    // What Quilla will find here, as long as there is nothing for her
    struct TComing {
        float    seconds = HUGE_VALF;
        eProduct product = kProductNone;
    };
    virtual TComing GetComing() const { return {}; }

    bool IsLocked() const { return mLocked; } // by a tutorial
    void SetLocked(bool locked) { mLocked = locked; }

    // What it has built for itself: a stove's trigger, a cook's burners. The level owns it like everything else from then on,
    // and those objects may have built some too.
    using TObjects = std::vector<std::unique_ptr<TLRObject>>;
    TObjects TakeChildObjects() { return std::exchange(mChildObjects, {}); }

protected:
    template <class T, class... Args>
    T* NewChildObject(Args&&... args) {
        auto child = std::make_unique<T>(std::forward<Args>(args)...);
        T*   object = child.get();
        mChildObjects.push_back(std::move(child));
        return object;
    }
    void DrawBBox(const OV51::TVec2& at, const Poly& poly) const;

    Poly      mBBox;     // where it can be hit
    TPictures mPictures; // they follow its position and its layer

private:
    OV51::TVec2                mPosition;
    std::optional<OV51::TVec2> mHitPosition; // where mBBox is, when not at its position
    int                        mLayer = 0;
    bool                       mHighlighted = false;
    OV51::TPoint               mControlPoint{-1, -1};
    cPointerVisual             mPointer;
    bool                       mPointed = false, mLocked = false;
    TObjects                   mChildObjects; // until they are taken
};
