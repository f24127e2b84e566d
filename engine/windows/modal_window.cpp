/*
 * Keeps a window layer's tasks, default focus and size apart from the windows around it. Focus
 * that reaches the layer is passed on to the window whose serial it remembers, and a
 * default-action message ends in a press of the button found for Enter.
 */
#include "engine/windows/modal_window.h"

#include "engine/core/event.h"
#include "engine/windows/button.h"
#include "engine/windows/screen.h"
#include "engine/windows/window_manager.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TModalWindow, TWindow)
OV_DYNAMIC_CREATE(TScreen, TWindow)

TModalWindow::TModalWindow() {
    mFlags |= kModal;
}

TModalWindow::~TModalWindow() = default;

void TModalWindow::Init(TWindowStyle& style) {
    mInitialized = true;
    TWindow::Init(style);
}

void TModalWindow::DoTasks() {
    mHasDoneTasks = true;
    mTasks.DoAll(TTask::kUpdate);
}

void TModalWindow::SetDefaultFocus(TWindow* window) {
    // A serial outlives its window harmlessly: FromSerial then gives null and the focus stays on
    // the layer. 0 means none.
    mDefaultFocus = window ? window->GetSerial() : 0;
    TWindowManager* manager = TWindowManager::GetInstance();
    // OnSetFocus has already run if the layer holds the focus, so the new default must get it
    // here.
    if (window && manager && manager->GetFocus() == this) manager->SetFocus(window);
}

void TModalWindow::OnSetFocus(TWindow*) {
    if (TWindow* window = GetDefaultFocus()) TWindowManager::GetInstance()->SetFocus(window);
}

bool TModalWindow::OnMessage(const TMessage& message) {
    if (message.type != TMessage::kDefaultAction) return false;
    TButton* button = TButton::FindByKey(this, TEvent::kEnter);
    if (button) button->Press();
    return button != nullptr;
}

// On the screen, whatever lies below
TPoint TModalWindow::GetParentSize() const {
    const TWindowManager* manager = TWindowManager::GetInstance();
    if (!manager) return {};
    return HasFlag(kDeviceRelative) ? manager->GetDeviceSize() : manager->GetGameSize();
}

TScreen::TScreen() {
    mName = "_screen_";
    mFlags |= kDeviceRelative;
}

} // namespace OV51
