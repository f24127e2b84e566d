/*
 * Runs a button from its style to its press. The mouse handlers only change mPressed and mOver;
 * StateUpdate joins these with mOn into one of four states, and SetState shows it by moving the
 * children and switching the layers. A release over the button leads to Press, which changes the
 * on state, plays the sound and sends the message. Init reads the style and the pictures, and
 * PostChildrenInit adds the label and shows the first state.
 */
#include "engine/windows/button.h"

#include "engine/core/event.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/sound/sound.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/image.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TButton, TWindow)

TButton::TButton() = default;
TButton::~TButton() = default;

void TButton::Init(TWindowStyle& style) {
    TWindow::Init(style);
    // A number outside the enum goes to its nearest end: 7 becomes kRadio.
    mType = EType(std::clamp(style.GetInt("type", mType), int(kPush), int(kRadio)));
    mScale = ReadScale(style);
    mSound = style.GetString("sound");
    mSink = style.GetInt("sink");
    mCommand = style.GetFunction("command");
    // One button's own: a style for many can't mean it.
    mIsDefault = style.Table().GetBool("default");
    mIsCancel = style.Table().GetBool("cancel");
    mOn = style.Table().GetBool("on");
    if (style.Table().GetBool("group")) SetFlag(kGroupStart, true);

    // The script's entries 1 to 4 are the states in the order of EState: up, down, over, down and
    // over.
    if (const auto graphics = style.GetTable("graphics"))
        for (int i = 0; i < 4; ++i) mGraphics[size_t(i)] = LoadPicture(graphics->GetString(i + 1));
    // The order matters: kDownOver borrows from kDown, which must have its own substitute by then.
    // With an up picture alone, all four states share it.
    if (!mGraphics[kDown]) mGraphics[kDown] = mGraphics[kUp];
    if (!mGraphics[kOver]) mGraphics[kOver] = mGraphics[kUp];
    if (!mGraphics[kDownOver]) mGraphics[kDownOver] = mGraphics[kDown];
    SizeToPicture(style, mGraphics[kUp], mScale);
}

void TButton::PostChildrenInit(TWindowStyle& style) {
    const str label = style.Table().GetString("label");
    // A child that is already called "label" takes the place of the style's text.
    if (!label.empty() && !GetChildWindow("label")) {
        // A layer may still be selected from the children adopted before. With -1 the label stays
        // out of mLayerChildren, so state changes don't hide it.
        SelectLayer(-1);
        auto* text = new TText;
        text->SetName("label");
        AdoptChild(text);
        // The lip is taken off the height, so that the text is placed within the rest: 40 pixels
        // with a lip of 6 leave 34.
        text->SetWindowSize(mRect.Width(), mRect.Height() - style.GetInt("lip"));
        text->SetStyle(TFontStyle::Read(style), style.Has("flags")
                                                    ? unsigned(style.GetInt("flags"))
                                                    : TTextGraphic::kCenter | TTextGraphic::kMiddle);
        text->SetText(style.GetString("markup") +
                      TWindowManager::GetInstance()->GetScript()->LookupString(label));
    }
    TWindow::PostChildrenInit(style);
    StateUpdate();
}

void TButton::AdoptChild(TWindow* child) {
    TWindow::AdoptChild(child);
    // The serial number is kept rather than the pointer; SetState looks it up each time and passes
    // over a window that is not found.
    if (mLayer >= 0) mLayerChildren.push_back({child->GetSerial(), mLayer});
}

void TButton::Draw() {
    TBegin2d in2d;
    DrawPicture(mGraphics[size_t(mState)], mScale);
}

// State

void TButton::StateUpdate() {
    // The finger inverts what the on state shows: a toggle that is on looks up while it is
    // pressed, and down again when the finger slides off. For a push button mOn has no say.
    const bool isDown = (mPressed && mOver) != (mOn && mType != kPush);
    SetState(isDown ? (mOver ? kDownOver : kDown) : (mOver ? kOver : kUp));
}

void TButton::SetState(int state) {
    mState = std::clamp(state, int(kUp), int(kDownOver));
    const int sunk = mState == kDown || mState == kDownOver ? mSink : 0;
    // Only the difference to the last shift moves the children. With a sink of 3, going down moves
    // them by 3, from kDown to kDownOver by 0, and back up by -3.
    if (const int way = sunk - std::exchange(mSunk, sunk))
        for (TWindow* child : mChildren)
            child->SetWindowPos(child->GetWindowRect().left, child->GetWindowRect().top + way);
    for (const TLayerChild& child : mLayerChildren)
        if (TWindow* window = TWindow::FromSerial(child.window))
            window->SetFlag(kVisible, child.layer == mState);
}

void TButton::SetOn(bool on) {
    mOn = on;
    StateUpdate();
    // Turning a button off ends here, so the calls for the rest of the group below go no deeper.
    if (!on || mType != kRadio || !mParent) return;
    const std::vector<TWindow*>& siblings = mParent->GetChildren();
    const auto                   self = std::find(siblings.begin(), siblings.end(), this);
    // The group begins at the nearest kGroupStart at or before this button, or else at the first
    // sibling.
    auto                         first = self;
    while (first != siblings.begin() && !(*first)->HasFlag(kGroupStart)) --first;
    for (auto other = first; other != siblings.end(); ++other) {
        // The group's own first window carries the flag too, so it ends the group only behind this
        // button. With A and D as starts in A B C D, turning C on turns A and B off and stops at
        // D.
        if (other > self && (*other)->HasFlag(kGroupStart)) break;
        TButton* button = other == self ? nullptr : (*other)->GetCast<TButton>();
        if (button && button->mType == kRadio) button->SetOn(false);
    }
}

void TButton::Press() {
    // A radio button that is on stays on when pressed; only another one of its group turns it off
    // here.
    if (mType != kPush) SetOn(mType == kRadio || !mOn);
    if (const auto sound = mSound.empty() ? nullptr : TSound::Get(mSound, true)) sound->Play(false, 0);
    SendMessage(TMessage::kButtonPress, mName);
}

TButton* TButton::FindByKey(TWindow* root, int key) {
    // A hidden or disabled window rules out everything inside it as well.
    if (!root->HasFlag(kVisible) || !root->HasFlag(kEnabled)) return nullptr;
    TButton*   button = root->GetCast<TButton>();
    const bool isMeant =
        button && (key == TEvent::kEscape ? button->mIsCancel : key == TEvent::kEnter && button->mIsDefault);
    if (isMeant) return button;
    // The first match in depth counts. Modal children are left out, though the root itself may be
    // modal.
    for (TWindow* child : root->GetChildren())
        if (!child->HasFlag(kModal))
            if (TButton* found = FindByKey(child, key)) return found;
    return nullptr;
}

// The finger

bool TButton::OnMouseDown(const TPoint&) {
    mPressed = mOver = true;
    StateUpdate();
    return true;
}

bool TButton::OnMouseMove(const TPoint& point) {
    mOver = IsInside(point);
    StateUpdate();
    return true;
}

bool TButton::OnMouseHover(const TPoint&) {
    mOver = true;
    StateUpdate();
    return true;
}

bool TButton::OnMouseUp(const TPoint& point) {
    // The release point decides: a finger that slid off the button before it went up presses
    // nothing.
    OnMouseMove(point);
    // Taken now, because OnMouseLeave clears both flags.
    const bool isPress = mPressed && mOver;
    OnMouseLeave(); // a finger that is up hovers over nothing
    if (isPress) Press();
    return true;
}

void TButton::OnMouseLeave() {
    mPressed = mOver = false;
    StateUpdate();
    SetMouseListen(false);
}

} // namespace OV51
