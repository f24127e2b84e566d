/*
 * Keeps the window tree, turns the places that styles give into pixel rectangles, and ties each
 * window's animation to the modal layer it is in. Wishes for place and size stay in mPlace, and
 * Layout resolves them into mRect, relative to the parent, again whenever the parent's size
 * changes. A parent owns its children and deletes them with itself. Serials let other code refer
 * to a window that may be gone, since a lookup then gives null.
 */
#include "engine/windows/window.h"

#include "engine/render/texture.h"
#include "engine/script/lua_value.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_anim.h"
#include "engine/windows/window_manager.h"

#include <algorithm>
#include <unordered_map>

namespace OV51 {

OV_DYNAMIC_CREATE(TWindow, TWindow)

namespace {

// Built at first use, so a window may be created before this file's other statics are set up.
std::unordered_map<uint32_t, TWindow*>& LivingWindows() {
    static std::unordered_map<uint32_t, TWindow*> windows;
    return windows;
}

// Scripts may hold any numbers, and places are added up.
int ToPixels(double length) {
    // About 16.7 million, which leaves room to add several such values in an int.
    constexpr double kFarthest = 1 << 24;
    return LuaToInteger<int>(std::clamp(length, -kFarthest, kFarthest));
}

// A length that may be counted back from the parent's size.
int Resolve(double length, int parentSize) {
    // Values near kMax count back from the parent's far edge: kMax - 10 in a parent of 300 gives
    // 290.
    if (length > TWindow::kMax / 2) length += parentSize - TWindow::kMax;
    return ToPixels(length);
}

int ResolvePlace(double place, int parentSize, int size) {
    // Values near kCenter are offsets from the middle: kCenter + 5 for a size of 100 in a parent
    // of 300 gives 5 + 100 = 105.
    if (place < TWindow::kCenter / 2) return ToPixels(place - TWindow::kCenter) + (parentSize - size) / 2;
    return Resolve(place, parentSize);
}

} // namespace

TWindow::TWindow() {
    static uint32_t lastSerial = 0;
    // The first serial is 1, which leaves 0 free to mean no window.
    mSerial = ++lastSerial;
    LivingWindows()[mSerial] = this;
}

TWindow::~TWindow() {
    // Leaves the parent's list first, or the parent would later delete this window again.
    if (mParent) mParent->OrphanChild(this);
    // Each child is taken off the list and loses its parent before it is deleted, so that its
    // destructor doesn't reach back into this list.
    while (!mChildren.empty()) {
        TWindow* child = mChildren.back();
        mChildren.pop_back();
        child->mParent = nullptr;
        delete child;
    }
    if (TWindowManager* manager = TWindowManager::GetInstance()) manager->Forget(this);
    LivingWindows().erase(mSerial);
}

TWindow* TWindow::FromSerial(uint32_t serial) {
    const auto window = LivingWindows().find(serial);
    return window == LivingWindows().end() ? nullptr : window->second;
}

str TWindow::GetID() const {
    return str::getFormatted("%8x", mSerial);
}

void TWindow::Init(TWindowStyle& style) {
    // Set directly, because SetFlags would drop this flag: it is not among the changeable ones.
    mFlags |= kPostChildrenInitPending;
    mName = style.GetString("name", mName);
    if (style.Has("coordframe")) SetFlag(kDeviceRelative, style.GetBool("coordframe"));
    const auto length = [&](const char* key, std::optional<double>* place) {
        // A key that the style leaves out keeps the wish from before.
        if (style.Has(key)) *place = style.GetNumber(key);
    };
    length("x", &mPlace.x);
    length("y", &mPlace.y);
    length("w", &mPlace.w);
    length("h", &mPlace.h);
    // With neither a wish nor a size so far, the window fills its parent.
    if (!mPlace.w && mRect.Width() == 0) mPlace.w = kMax;
    if (!mPlace.h && mRect.Height() == 0) mPlace.h = kMax;
    Layout();
}

void TWindow::PostChildrenInit(TWindowStyle& style) {
    mFlags &= ~unsigned(kPostChildrenInitPending);
    // Has to wait until the children exist and have their rectangles.
    if (style.GetBool("fit")) FitToChildren();
}

// The tree

void TWindow::AdoptChild(TWindow* child) {
    if (!child || child->mParent == this) return;
    if (child->mParent) child->mParent->OrphanChild(child);
    mChildren.push_back(child);
    child->mParent = this;
    // The tasks below can find their modal window now that the parent is set, and Layout resolves
    // the places against the new parent's size.
    child->AttachAnim();
    child->Layout();
    child->OnNewParent();
}

void TWindow::OrphanChild(TWindow* child) {
    const auto place = std::find(mChildren.begin(), mChildren.end(), child);
    // A window that is not a child here is left alone. One that is stays alive, and the caller
    // must see to it from now on.
    if (place == mChildren.end()) return;
    mChildren.erase(place);
    child->mParent = nullptr;
}

void TWindow::DestroyAllChildren() {
    // Walks a copy, since OrphanChild erases from mChildren.
    for (TWindow* child : std::vector<TWindow*>(mChildren)) {
        OrphanChild(child);
        TWindowManager::GetInstance()->SafeDestroyWindow(child);
    }
}

TWindow* TWindow::GetChildWindow(const str& name, int depth) {
    // The window itself counts, then its children from last to first, so among siblings of one
    // name the last wins. Depth 0 stops here; a negative depth never reaches 0 and searches the
    // whole tree.
    if (mName == name) return this;
    if (depth == 0) return nullptr;
    for (auto child = mChildren.rbegin(); child != mChildren.rend(); ++child)
        if (TWindow* found = (*child)->GetChildWindow(name, depth - 1)) return found;
    return nullptr;
}

TModalWindow* TWindow::FindParentModal() const {
    // Starts at the parent, so a modal window doesn't find itself. The cast relies on kModal being
    // set by TModalWindow alone; SetFlags can't add it.
    TWindow* window = mParent;
    while (window && !window->HasFlag(kModal)) window = window->mParent;
    return static_cast<TModalWindow*>(window);
}

void TWindow::SetWindowDepth(int depth) {
    if (!mParent) return;
    auto& siblings = mParent->mChildren;
    std::erase(siblings, this);
    // Depth counts from the end of the list. With three siblings, depth 1 gives place 3, the end,
    // depth 2 gives place 2, and depth 9 is held to place 0.
    const int place = int(siblings.size()) - std::clamp(depth - 1, 0, int(siblings.size()));
    siblings.insert(siblings.begin() + place, this);
}

// Place

void TWindow::SetWindowPos(int x, int y) {
    // Drops the wishes, or the next Layout would move the window back. The children need no
    // layout, as their rectangles are relative to this one.
    mPlace.x = mPlace.y = std::nullopt;
    mRect = {x, y, x + mRect.Width(), y + mRect.Height()};
}

void TWindow::SetWindowSize(int width, int height) {
    mPlace.w = width;
    mPlace.h = height;
    Layout();
}

void TWindow::SizeToPicture(const TWindowStyle& style, const std::shared_ptr<TTexture>& picture,
                            float scale) {
    if (!picture) return;
    // Rounded up so that no part is cut off: 25 pixels at scale 0.5 take 13. A side that the style
    // gives is kept.
    if (!style.Has("w")) mPlace.w = std::ceil(picture->GetWidth() * scale);
    if (!style.Has("h")) mPlace.h = std::ceil(picture->GetHeight() * scale);
    Layout();
}

bool TWindow::IsInside(const TPoint& point) const {
    // The point is relative to the window, and the far edges are outside: a width of 100 takes 0
    // to 99.
    return point.x >= 0 && point.y >= 0 && point.x < mRect.Width() && point.y < mRect.Height();
}

void TWindow::FitToChildren() {
    int width = 0, height = 0;
    for (const TWindow* child : mChildren) {
        // A child whose size or place hangs on the parent can't help to decide the parent's size.
        // The far values of either sign mark such wishes.
        const auto depends = [](const std::optional<double>& length) {
            return length && std::abs(*length) > kMax / 2;
        };
        if (!depends(child->mPlace.w) && !depends(child->mPlace.x))
            width = std::max(width, child->mRect.right);
        if (!depends(child->mPlace.h) && !depends(child->mPlace.y))
            height = std::max(height, child->mRect.bottom);
    }
    // A side for which no child counts keeps its present length.
    SetWindowSize(width ? width : mRect.Width(), height ? height : mRect.Height());
}

TPoint TWindow::GetParentSize() const {
    return mParent ? TPoint{mParent->mRect.Width(), mParent->mRect.Height()}
                   : TPoint{mRect.right, mRect.bottom};
}

void TWindow::Layout() {
    const TPoint parent = GetParentSize();
    // Size comes before place, because centring needs it. A side without a wish keeps what the
    // rectangle has, and a negative result becomes 0.
    const int    width = mPlace.w ? std::max(Resolve(*mPlace.w, parent.x), 0) : mRect.Width();
    const int    height = mPlace.h ? std::max(Resolve(*mPlace.h, parent.y), 0) : mRect.Height();
    const int    x = mPlace.x ? ResolvePlace(*mPlace.x, parent.x, width) : mRect.left;
    const int    y = mPlace.y ? ResolvePlace(*mPlace.y, parent.y, height) : mRect.top;
    const bool   resized = width != mRect.Width() || height != mRect.Height();
    mRect = {x, y, x + width, y + height};
    // A mere move changes nothing for the children, so the walk down the tree ends here.
    if (!resized) return;
    for (TWindow* child : mChildren) child->Layout();
}

TRect TWindow::GetDeviceWindowRect() const {
    const TWindowManager* manager = TWindowManager::GetInstance();
    TPoint                origin{mRect.left, mRect.top};
    // A modal window lies on the screen itself, wherever the one below it is.
    const TWindow* frame = HasFlag(kModal) ? nullptr : mParent;
    if (frame) {
        const TRect parent = frame->GetDeviceWindowRect();
        origin = {origin.x + parent.left, origin.y + parent.top};
    }
    const bool isInDeviceFrame = !frame || frame->HasFlag(kDeviceRelative);
    // The game area lies at an offset within the device. The offset is needed just where the
    // window and its frame count differently: with an offset of 40, a game-relative window at 10
    // on the device-relative screen lands at 50. The other way round it is subtracted.
    if (manager && isInDeviceFrame != HasFlag(kDeviceRelative)) {
        const TPoint offset = manager->GetGameOffset();
        const int    sign = isInDeviceFrame ? 1 : -1;
        origin = {origin.x + sign * offset.x, origin.y + sign * offset.y};
    }
    return {origin.x, origin.y, origin.x + mRect.Width(), origin.y + mRect.Height()};
}

TPoint TWindow::ScreenToClient(const TPoint& point) const {
    const TRect           rect = GetDeviceWindowRect();
    const TWindowManager* manager = TWindowManager::GetInstance();
    const TPoint          offset = manager ? manager->GetGameOffset() : TPoint();
    // The point comes in game coordinates, so the offset brings it to the device first: 30 with an
    // offset of 40, in a window whose left is 50, gives 20.
    return {point.x + offset.x - rect.left, point.y + offset.y - rect.top};
}

// State

void TWindow::SetFlags(unsigned flags) {
    // Other bits passed in are ignored and keep their present state, among them kModal.
    constexpr unsigned kChangeable = kGroupStart | kEnabled | kVisible | kDeviceRelative;
    const unsigned     before = mFlags;
    mFlags = (mFlags & ~kChangeable) | (flags & kChangeable);
    if (mFlags == before) return;
    // Gets the flags from before; mFlags already holds the new ones.
    OnFlagsChanged(before);
    if (TWindowManager* manager = TWindowManager::GetInstance()) manager->InvalidateScreen();
}

void TWindow::SetFlag(int flag, bool on) {
    SetFlags(on ? mFlags | unsigned(flag) : mFlags & ~unsigned(flag));
}

void TWindow::SendMessage(int type, const str& text) {
    TWindowManager* manager = TWindowManager::GetInstance();
    // Without a parent there is nobody to tell, and the message is dropped. The serial names the
    // sender.
    if (mParent && manager) manager->PostMessage({type, text, mParent, mSerial});
}

void TWindow::SetMouseListen(bool listen) {
    TWindowManager* manager = TWindowManager::GetInstance();
    if (!manager) return;
    // A window that stops listening must not take the mouse from another that has begun to listen
    // since.
    if (listen)
        manager->SetMouseListener(this);
    else if (manager->GetMouseListener() == this)
        manager->SetMouseListener(nullptr);
}

// Periodic work

TAnimTask* TWindow::GetWindowAnim() {
    if (!mAnim) {
        mAnim = TTaskHandle(new TWindowAnim(*this));
        // 0 matches no modal window, so AttachAnim will take the task as new. Without a modal
        // window above, it waits until AdoptChild calls AttachAnim again.
        mAnimOwner = 0;
        AttachAnim();
    }
    return mAnim.Get();
}

void TWindow::StartWindowAnimation(int delayMs, TAnimTask::ERepeatType repeat) {
    GetWindowAnim()->SetDelay(uint32_t(std::max(delayMs, 0)), repeat);
}

void TWindow::StopWindowAnimation() {
    if (mAnim) mAnim->Pause();
}

// Brings the tasks of this window and those below it into the list of the modal screen that they are in now.
void TWindow::AttachAnim() {
    TModalWindow* modal = HasFlag(kModal) ? static_cast<TModalWindow*>(this) : FindParentModal();
    if (!modal) return;
    // A task already in the right list is left there. A clock once set stays, even when the task
    // moves to another modal window.
    if (mAnim && mAnimOwner != modal->mSerial) {
        if (!mAnim->GetClock()) mAnim->SetClock(modal->GetClock());
        modal->GetTaskList().AdoptTask(mAnim.Get());
        mAnimOwner = modal->mSerial;
    }
    // Modal children are passed over, since their tasks belong in their own lists.
    for (TWindow* child : mChildren)
        if (!child->HasFlag(kModal)) child->AttachAnim();
}

TWindowAnim::TWindowAnim(TWindow& window)
    : mWindow(window) {
    // Asking for the task does not set it going.
    Pause();
}

// The task before may have opened a screen over this one, or closed it.
bool TWindowAnim::Ready(ETaskContext context) {
    const TWindowManager* manager = TWindowManager::GetInstance();
    const TWindow*        top = manager ? manager->GetTopModalWindow() : nullptr;
    // Windows in a layer that is covered don't animate, even if their task's turn comes in the
    // same round.
    return top && top->GetSerial() == mWindow.mAnimOwner && TAnimTask::Ready(context);
}

bool TWindowAnim::Animate() {
    const bool goesOn = mWindow.OnTaskAnimate();
    // OnTaskAnimate may destroy the window and release the handle with it, so mWindow must not be
    // touched before this check.
    if (!HasHandle()) return false; // the window has gone meanwhile
    // The task is paused and not given up, so that the window can start it again.
    if (!goesOn) Pause();
    return true;
}

} // namespace OV51
