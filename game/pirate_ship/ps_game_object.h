#pragma once

#include "engine/core/color.h"
#include "engine/render/draw_spec.h"
#include "game/data/poly.h"
#include "game/pirate_ship/ps_item_info.h"
#include "game/restaurant/pointer_visual.h"

#include <list>

class TiXmlElement;

// Whatever stands or moves in the pirate ship's restaurant. The level updates its objects in their order and gives a tap
// to the first that it hits. The heroine walks to an object's control point, a cell of the walk grid, and exchanges:
//
//   if (!object->AquireQuillaItem(left, right, false)) {      first the object helps itself, from her hands or into them
//       hand = object->GetItem();                             else she takes what it offers ...
//       object->SetItem({});                                  ... and tells it so
//   }
//
// What SetItem({}) does is each object's own affair: a station is emptied, a supply goes on, a machine starts.
class TPSGameObject {
public:
    enum EObjectID {
        kObject = 0,
        kCustomerQueue = 1,
        kCustomerGroup = 2,
        kCustomerPlace = 3,
        kCarPlace = 4,
        kCloud = 5,
        kCarCloud = 6,
        kRoom = 7,
        kItem = 8,
        kCustomerItem = 9,
        kPlate = 10,
        kQuilla = 11,
        kQuillaApprentice = 12,
        kCook = 13,
        kCustomer = 14, // a car too
        kCoffeeSt = 16,
        kColaSt = 17,
        kTrashSt = 18,
        kMainSt = 20,
        kItemPlace = 21,
        kHolderSt = 27,
        kSupplySt = 28,
        kDishDaySupplySt = 29,
    };

    TPSGameObject() = default;
    virtual ~TPSGameObject() = default;
    TPSGameObject(const TPSGameObject&) = delete;
    TPSGameObject& operator=(const TPSGameObject&) = delete;

    virtual int  GetObjectID() const { return kObject; }
    virtual void Init() {}
    virtual void Update(float /*seconds*/) {}
    virtual bool HitTest(const OV51::TPoint& /*point*/, const OV51::TDrawSpec& /*spec*/) { return false; }

    // Place and look
    virtual void                SetLayer(int layer);
    virtual int                 GetLayer() const { return mLayer; }
    virtual void                SetControlPoint(const OV51::TPoint& cell) { mControlPoint = cell; }
    virtual const OV51::TPoint& GetControlPoint() const { return mControlPoint; }
    virtual void                SetPosition(const OV51::TVec2& position);
    virtual OV51::TVec2&        GetPosition() { return mPosition; }
    virtual void                SetScale(float scale) { mScale = scale; }
    virtual float               GetScale() { return mScale; }
    virtual void SetColor(int color) { mColor = color; } // 0 grey, 1 red, 2 green, 3 blue, 4 yellow ...
    virtual int  GetColor() { return mColor; }
    virtual void SetTint(OV51::TColor /*tint*/) {}
    virtual void HighLight(bool /*on*/) {}
    virtual void DrawTouchAreas() {}
    void         SetPointer(bool show, int number);       // its place in the heroine's queue
    void         DropPointer() const { mPointer.Drop(); } // seen to fall; SetPointer(false) follows

    // Exchange
    virtual bool        SetItem(sPSItemInfo item); // false: not taken
    virtual sPSItemInfo GetItem() { return mItem; }
    // onlyAsk: the hands are the caller's copies and show what would come of it; nothing else may change
    virtual bool AquireQuillaItem(sPSItemInfo& /*left*/, sPSItemInfo& /*right*/, bool /*onlyAsk*/) {
        return false;
    }

    // What the heroine will find here, as long as there is nothing for her
    struct TComing {
        float       seconds = HUGE_VALF;
        sPSItemInfo item = {};
    };
    virtual TComing GetComing() const { return {}; }

    // The apprentice: may she work here now; what would she fetch; which components need not be made any more
    virtual bool IsAIReady() { return false; }
    virtual int  GetAIItem() { return 0; }
    virtual void FilterApprenticeList(std::list<int>& /*needed*/) {}

    bool                        mLocked = false; // by a tutorial: it cannot be tapped
    std::vector<TPSGameObject*> mLinkedObjects;  // those that it serves or is served by

protected:
    using sBounds = Poly; // a touch area, relative to its owner; only its rectangle counts

    void        InitPointers(const TiXmlElement* element); // the element may have a child "checkmarks"
    static void InitBBox(const TiXmlElement* element, sBounds& bounds) { bounds.Load(element); }
    static bool HitBBox(const OV51::TPoint& point, const OV51::TVec2& position, const sBounds& bounds);
    void        DrawBBox(const OV51::TVec2& position, const sBounds& bounds) const;
    static void ExcludeItemFromList(int code, std::list<int>& list); // the first of them

    OV51::TPoint   mControlPoint{-1, -1};
    OV51::TVec2    mPosition;
    float          mScale = 1;
    int            mColor = 0;
    sPSItemInfo    mItem;
    bool           mPointerShown = false;
    int            mLayer = 0;
    cPointerVisual mPointer;
};
