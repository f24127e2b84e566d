#pragma once

#include "engine/core/task.h"
#include "engine/windows/window.h"

namespace OV51 {

// One layer of the modal stack: only the top one is touched and does its periodic work; those below stand still
// and show through. Push it with TWindowManager::PushModal, which then owns it.
//
// Its place is given on the screen, whatever modal window it lies over.
class TModalWindow : public TWindow {
    OV_CLASS(TModalWindow, TWindow)
public:
    TModalWindow();
    ~TModalWindow() override;

    void Init(TWindowStyle& style) override;
    bool IsInitialized() const { return mInitialized; } // a script has given it its name and place

    void     SetDefaultFocus(TWindow* window); // gets the focus whenever this gets it
    TWindow* GetDefaultFocus() const { return TWindow::FromSerial(mDefaultFocus); }
    void     OnSetFocus(TWindow* previous) override;
    bool     OnMessage(const TMessage& message) override; // the default action presses the default button

    TTaskList&                     GetTaskList() { return mTasks; }
    void                           DoTasks(); // of an update
    bool                           HasDoneTasks() const { return mHasDoneTasks; }
    const std::shared_ptr<TClock>& GetClock() const { return mClock; }

private:
    TPoint GetParentSize() const override;

    TTaskList               mTasks;
    std::shared_ptr<TClock> mClock = TClock::Create();
    uint32_t                mDefaultFocus = 0;
    bool                    mInitialized = false;
    bool                    mHasDoneTasks = false;
};

} // namespace OV51
