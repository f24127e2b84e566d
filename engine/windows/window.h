#pragma once

#include "engine/core/anim_task.h"
#include "engine/core/class_registry.h"
#include "engine/core/platform.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/script/window_style.h"
#include "engine/windows/message.h"

#include <memory>
#include <optional>
#include <vector>

namespace OV51 {

class TModalWindow;
class TTexture;
class TWindowAnim;

// A rectangle that draws, takes the player's touches and owns the windows inside it. Screens make windows from
// Lua tables by type name (TWindowManager::AddWindowType); each gets Init with its style, then its children, then
// PostChildrenInit. Overrides call their base first. Main thread only.
//
//   class TScoreBoard : public TWindow {
//       OV_CLASS(TScoreBoard, TWindow)
//   public:
//       void Init(TWindowStyle& style) override;
//       void Draw() override;
//   OV_DYNAMIC_CREATE(TScoreBoard, TWindow)        // in the .cpp
//
// Destroy a window that may be in use with TWindowManager::SafeDestroyWindow.
class TWindow {
    OV_ROOT_CLASS(TWindow)
public:
    enum EFlags : unsigned {
        kModal = 0x1,
        kGroupStart = 0x8, // the first radio button of a group
        kEnabled = 0x100,
        kVisible = 0x200, // without it neither drawn nor touched
        kPostChildrenInitPending = 0x4000,
        kDeviceRelative = 0x8000, // coordinates are the device's; else the game's area, centred on it
    };

    TWindow();
    virtual ~TWindow(); // deletes the children
    TWindow(const TWindow&) = delete;
    TWindow& operator=(const TWindow&) = delete;

    // Becoming
    virtual void OnNewParent() {}
    virtual void Init(TWindowStyle& style); // name, place and size are known afterwards
    virtual void PostChildrenInit(TWindowStyle& style);

    // Drawing: the window, its children, then what lies over them. Each enters the renderer's 2D mode itself
    // (TBegin2d) and finds (0, 0) at the window's top left corner.
    virtual void Draw() {}
    virtual void PostDraw() {}

    // The tree
    virtual void                 AdoptChild(TWindow* child);
    virtual void                 OrphanChild(TWindow* child); // the caller owns it afterwards
    virtual void                 OnParentModalPopped() {}
    void                         DestroyAllChildren();
    TWindow*                     GetChildWindow(const str& name,
                                                int        depth = -1); // itself or the topmost match below; -1: any depth
    TModalWindow*                FindParentModal() const;        // the nearest one above this window
    TWindow*                     GetParent() const { return mParent; }
    const std::vector<TWindow*>& GetChildren() const { return mChildren; } // the topmost last
    void                         SetWindowDepth(int depth);                // among its siblings, 1 is the top

    // Place. In a style "x", "y", "w" and "h" may be kMax or kMax - n, counted back from the parent's size, and "x"
    // and "y" kCenter or kCenter + n; such a place follows the parent's size until code sets another.
    static constexpr double kMax = 1e8, kCenter = -1e8;
    void                    SetWindowPos(int x, int y);
    void                    SetWindowSize(int width, int height);
    void         FitToChildren(); // grows or shrinks to what holds those that don't depend on this size
    const TRect& GetWindowRect() const { return mRect; } // in the parent's coordinates
    TRect        GetClientRect() const { return {0, 0, mRect.Width(), mRect.Height()}; }
    TRect        GetDeviceWindowRect() const;
    TPoint ScreenToClient(const TPoint& point) const; // from the game's coordinates, as touches have them
    bool   IsInside(const TPoint& point) const;       // in own coordinates
    virtual void SetScroll(float /*vertical*/, float /*horizontal*/) {} // from 0 to 1

    // State
    const str&      GetName() const { return mName; }
    void            SetName(const str& name) { mName = name; }
    str             GetID() const; // unique among all windows, as text
    uint32_t        GetSerial() const { return mSerial; }
    static TWindow* FromSerial(uint32_t serial); // null once it is gone
    unsigned        GetFlags() const { return mFlags; }
    void            SetFlags(unsigned flags);
    void            SetFlag(int flag, bool on);
    bool            HasFlag(unsigned flag) const { return (mFlags & flag) != 0; }

    // Messages; true consumes
    virtual bool OnMessage(const TMessage& /*message*/) { return false; }
    void         SendMessage(int type, const str& text = str()); // to the parent, with the next update

    // Periodic work. It runs while the window's modal screen is on top, on that screen's clock.
    virtual bool OnTaskAnimate() { return false; } // true: go on
    void         StartWindowAnimation(int delayMs, TAnimTask::ERepeatType repeat = TAnimTask::kFromFiring);
    void         StopWindowAnimation();
    TAnimTask*   GetWindowAnim(); // for SetClock, before or after the start

    // The mouse, in the window's own coordinates; true when handled, else the window behind is asked. Who handles
    // the button going down gets all that follows until it goes up.
    virtual void SetMouseListen(bool listen); // all mouse events, wherever they are
    virtual bool OnMouseDown(const TPoint&) { return false; }
    virtual bool OnExtendedMouseEvent(const TPoint&, TPlatform::ExtendedMouseEvents) { return false; }
    virtual bool OnMouseUp(const TPoint&) { return false; }
    virtual bool OnMouseMove(const TPoint&) { return false; }
    virtual void OnMouseLeave() {}
    virtual bool HoldsFinger() const { return false; } // something follows it: no other one may take over
    virtual bool OnMouseHover(const TPoint&) { return false; }

    // Keys, while the window has the focus
    virtual bool CanAcceptFocus() const { return false; } // takes the focus when touched
    virtual bool OnChar(int /*character*/) { return false; }
    virtual bool OnKeyDown(int /*key*/, unsigned /*modifiers*/) { return false; }
    virtual bool OnKeyUp(int /*key*/) { return false; }
    virtual void OnSetFocus(TWindow* /*previous*/) {}
    virtual void OnLoseFocus(TWindow* /*next*/) {}

    virtual void OnFlagsChanged(unsigned /*before*/) {}

    template <class T>
    T* GetCast() {
        return IsKindOf(T::ClassId()) ? static_cast<T*>(this) : nullptr;
    }
    template <class T>
    T* FindChild(const str& name) { // at any depth; null also for one of another class
        TWindow* child = GetChildWindow(name);
        return child ? child->GetCast<T>() : nullptr;
    }

protected:
    // Takes the picture's size, if there is one, for what the style leaves open.
    void SizeToPicture(const TWindowStyle& style, const std::shared_ptr<TTexture>& picture, float scale);

    TWindow*              mParent = nullptr;
    std::vector<TWindow*> mChildren; // owned; drawn in this order
    TRect                 mRect;
    str                   mName;
    unsigned              mFlags = kEnabled | kVisible;

private:
    friend class TWindowAnim;

    // A length of the style that still holds, or none once code has set its own.
    struct TPlace {
        std::optional<double> x, y, w, h;
    };
    void           Layout();
    virtual TPoint GetParentSize() const;
    void           AttachAnim();

    TPlace                   mPlace;
    uint32_t                 mSerial;
    TTaskHandle<TWindowAnim> mAnim;
    uint32_t                 mAnimOwner = 0; // the modal window whose task list has it; 0: none yet
};

} // namespace OV51
