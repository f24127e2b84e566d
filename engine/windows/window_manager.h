#pragma once

#include "engine/core/class_registry.h"
#include "engine/core/rect.h"
#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/windows/message.h"
#include "engine/windows/screen_fade.h"

#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <vector>

namespace OV51 {

struct TEvent;
class TModalWindow;
class TScreen;
class TWindow;
class TWindowScript;

// The stack of modal windows with everything in them: it draws them, hands them the player's touches and keys and
// carries their messages. Screens are written in Lua and opened through GetScript(). Main thread only.
//
// What a script or a window's own code is in the middle of using is never deleted under it: closed and destroyed
// windows go at the end of the update.
class TWindowManager : public Singleton<TWindowManager> {
public:
    TWindowManager();
    ~TWindowManager();

    // Set-up, in this order
    void           AttachWindowScript(TWindowScript* script); // the platform's task list owns it from here on
    TWindowScript* GetScript() const { return mScript; }
    void           SetScreen(TScreen* screen); // the first modal window; owned
    TScreen*       GetScreen() const { return mScreen; }
    void EnableStringTable(bool enable) { mUseStringTable = enable; } // looks up the labels of windows
    bool IsStringTableEnabled() const { return mUseStringTable; }
    void AddWindowType(const str& typeName, TClassId classId); // then TypeName{...} makes one in Lua
    void BeginShutdown();                                      // closes everything

    // A frame
    bool     Update(float seconds); // false without a root object
    void     DrawStack();
    bool     HandleEvent(const TEvent* event);   // true when a window used it
    void     InvalidateScreen() {}               // every frame is drawn
    uint32_t GetFrame() const { return mFrame; } // counts the updates

    // The modal stack
    void          PushModal(TModalWindow* modal); // owned
    void          PopModal(str name); // by name or GetID, with all above it; nothing when not open
    TModalWindow* GetTopModalWindow() const { return mStack.empty() ? nullptr : mStack.back(); }
    bool          IsOpen(const TWindow* modal) const;
    void          CloseTopModal(); // with the next messages, even if another one lies over it by then
    void          SetTopModalOnly(bool only) { mTopModalOnly = only; } // draws nothing of those below

    // Drawn over everything, or null; not owned.
    void SetOverlay(TWindow* window) { mOverlay = window; }

    // Runs a text whose new windows go into this one.
    void DoLuaString(TWindow* parent, const str& text);

    void     PostMessage(const TMessage& message); // delivered with the next update
    void     SetFocus(TWindow* window);            // null: nobody gets the keys
    TWindow* GetFocus() const { return mFocus; }
    void     SetMouseListener(TWindow* window); // gets every mouse event; null: nobody
    TWindow* GetMouseListener() const { return mMouseListener; }
    TWindow* GetMouseOwner(int finger = 0) const; // the one that it has pressed; null: none
    bool     IsMouseHeld() const;                 // something follows it
    void     SafeDestroyWindow(TWindow* window);  // at the end of the update

    // The game's area lies centred on the device.
    TPoint GetGameSize() const;
    TPoint GetDeviceSize() const;
    TPoint GetGameOffset() const;

private:
    friend class TWindow;

    void Forget(TWindow* window); // it is going
    void PopTop();
    void ResumeTop();
    void DispatchMessages();
    void Deliver(const TMessage& message);
    void DeleteDestroyed();
    void Settle();
    void DrawScreens();
    void DrawWindow(TWindow* window, const TRect& visible);
    void DrawScriptSprites();

    // window_input.cpp
    bool     HandleMouse(const TEvent& event);
    bool     HandleKey(const TEvent& event);
    void     ReleaseMouse(const TWindow* modal = nullptr); // by the windows in that screen; null: by all
    void     ReleaseFinger(int finger);
    bool     IsIgnored(const TEvent& event);
    TWindow* SendMouse(TWindow* window, const TEvent& event);
    void     SetMouseOver(TWindow* window);
    void     MoveFocus(TWindow* window);

    TWindowScript*             mScript = nullptr;
    TScreen*                   mScreen = nullptr;
    std::vector<TModalWindow*> mStack;
    std::deque<TMessage>       mMessages;
    std::vector<TWindow*>      mToDestroy;
    TWindow*                   mOverlay = nullptr;
    TWindow*                   mFocus = nullptr;
    TWindow*                   mMouseListener = nullptr;
    std::map<int, TWindow*>    mMouseOwners; // by finger: who handled its going down
    TWindow*                   mMouseOver = nullptr;
    TScreenFade                mFade;
    uint32_t                   mFrame = 0;
    std::optional<uint32_t>    mDrawnFrame;
    uint32_t                   mTimeOfLastTap = 0;
    bool                       mClosedSinceTap = false; // a screen
    std::set<int>              mIgnoredFingers;         // until they are up
    bool                       mUseStringTable = false;
    bool                       mTopModalOnly = false;
};

} // namespace OV51
