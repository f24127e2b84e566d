/*
 * Carries guests who came together from the waiting line to their seats. mArrived owns them in
 * order of arrival, mGuests points to the same guests in their present order, and mClaim matches
 * mGuests index by index while they are held over seats. The finger goes through HitTest,
 * OnMouseDown and OnMouseMove; OnMouseUp then hands ownership to the seats or falls back to LetGo.
 * SetPositionAndLayer derives the places from this state, so it has to run after the state has
 * changed.
 */
#include "game/restaurant/guest_group.h"

#include "game/audio/audio_manager.h"
#include "game/data/xml_values.h"
#include "game/restaurant/place_holder.h"
#include "game/restaurant/seat.h"
#include "game/scene/sprite_text.h"

#include "engine/files/xml.h"

#include <algorithm>
#include <numeric>

using namespace OV51;

TGuestGroup::TGuestGroup(const std::vector<TSeat*>& seats)
    : mSeats(seats) {
    const TiXmlElement* line = FindConfig("config/{world}/c_customers_queue.xml", "customers_queue");
    const TVec2         step = XmlVec2(line, "off_between_customers");
    // Left empty when the attribute is missing, so that a written 0 still counts as a position.
    if (line && line->Attribute("pairs_x")) mPairsMiddle = XmlFloat(line, "pairs_x");
    // One offset from the file serves twice: (40, 70) sets them 40 apart sideways in the line and
    // 70 apart downwards in the air.
    mLineStep = {step.x, 0};
    mDragStep = {0, step.y};
}

void TGuestGroup::AddCustomer(std::unique_ptr<TGuest> guest) {
    // The plain pointer has to be taken before the move empties guest.
    mGuests.push_back(guest.get());
    mArrived.push_back(std::move(guest));
    for (TGuest* each : mGuests) each->mGroupSize = int(mGuests.size());
}

void TGuestGroup::SetPlaceInLine(const TVec2& position, float scale) {
    mPlaceInLine = position;
    // Half a step back puts the middle of the pair on the mark: with pairs_x 200 and a step of 40
    // they stand at 180 and 220.
    if (mPairsMiddle && mGuests.size() > 1) mPlaceInLine.x = *mPairsMiddle - mLineStep.x / 2;
    mScaleInLine = scale;
    SetPositionAndLayer();
}

void TGuestGroup::SetPositionAndLayer() {
    for (size_t i = 0; i < mGuests.size(); ++i) {
        TGuest* guest = mGuests[i];
        if (!IsGrabbed()) {
            guest->SetScale(mScaleInLine);
            guest->SetLeftDir(mPlaceInLine.x > 512); // into the room
            guest->SetPosition(mPlaceInLine + mLineStep * float(i));
            // Whoever stands lower on the screen is drawn in front: at y 400 the two get layers
            // 400 and 403.
            guest->SetLayer(int(mPlaceInLine.y) + 3 * int(i));
        } else if (mClaim.empty()) {
            guest->SetScale(1);
            guest->SetPosition(mFinger + mDragStep * float(i));
            guest->SetLayer(2000 + 3 * int(i));
        } else {
            guest->SetScale(1);
            guest->SetLeftDir(mClaim[i]->IsMirrored());
            guest->SetPosition(mClaim[i]->GetCustomerPosition());
            guest->SetLayer(mClaim[i]->GetCustomerLayer());
        }
        // In the line only the first shows a mood; once they are held each one does.
        guest->ShowMood(IsGrabbed() || i == 0);
    }
}

void TGuestGroup::Update(float dt) {
    for (TGuest* guest : mGuests) guest->Update(dt);
    // Chairs must not stay taken for guests who walk off, so the claim goes too.
    if (CustomersLeave()) {
        for (TGuest* guest : mGuests) // who loses patience first takes the other one along
            if (!IsLeaving(guest->GetState())) guest->SetState(kGuestLeavesLine);
        ReleaseClaim();
    }
    // Repeats the last move at the stored position; once the seats accept them, mRefusedBy becomes
    // null and this stops.
    if (mRefusedBy) OnMouseMove({int(mFinger.x), int(mFinger.y)}, mRefusedBy); // it may have become free
}

bool TGuestGroup::CustomersLeave() const {
    return std::any_of(mGuests.begin(), mGuests.end(),
                       [](const TGuest* guest) { return guest->GetState() == kGuestLeavesLine; });
}

bool TGuestGroup::NeedDelete() const {
    // OnMouseUp empties mArrived when they sit. A group that nobody has joined yet also counts as
    // finished, so guests must be added before the first check.
    return mArrived.empty() || std::any_of(mArrived.begin(), mArrived.end(),
                                           [](const auto& guest) { return guest->GetState() == kGuestGone; });
}

// They stand so close that the finger often meets several. It means the one whose middle is nearest.
bool TGuestGroup::HitTest(const TPoint& point) {
    if (mLocked) return false;
    mOver = -1;
    // Indices are sorted, not the guests, so the order in the line is untouched. With middles at
    // 180 and 220, a finger at 195 asks the first guest first (15 against 25).
    std::vector<size_t> nearest(mGuests.size());
    std::iota(nearest.begin(), nearest.end(), size_t{0});
    std::ranges::stable_sort(nearest, {},
                             [&](size_t i) { return std::abs(mGuests[i]->GetPlace().x - float(point.x)); });
    for (const size_t i : nearest) {
        // The loop goes on after a hit, because the guests behind it must lose their highlight.
        if (mOver >= 0)
            mGuests[i]->SetOver(false);
        else if (mGuests[i]->HitTest(point))
            mOver = int(i);
    }
    return mOver >= 0;
}

void TGuestGroup::ResetOverCustomer() {
    mOver = -1;
    for (TGuest* guest : mGuests) guest->SetOver(false);
}

void TGuestGroup::OnMouseDown() {
    if (mOver < 0) return;
    std::rotate(mGuests.begin(), mGuests.begin() + mOver,
                mGuests.begin() + mOver + 1); // it comes to the front
    // Remembered because CustomersSeating may swap the guests; OnMouseMove returns to this order
    // when they hang in the air again.
    mGrabOrder = mGuests;
    mOver = -1;
    mGrabbed = 0;
    SetPositionAndLayer();
}

void TGuestGroup::OnMouseMove(const TPoint& point, TSeat* seat) {
    mFinger = {float(point.x), float(point.y)};
    const char* hint = nullptr;
    if (IsGrabbed()) {
        // Leaving guests must neither try a seat nor be set back to waiting, which would undo
        // their departure.
        const bool leaves = CustomersLeave();
        if (seat && !leaves && CustomersSeating(seat)) {
            SetCustomersState(kGuestTriesSeat);
        } else {
            // Also gives back half a claim, when the first seat was free but its partner was not.
            ReleaseClaim();
            mGuests = mGrabOrder;
            mGrabbed = 0;
            if (!leaves) {
                SetCustomersState(kGuestWaits);
                if (seat)
                    hint = mGuests.size() > 1       ? "need_2_seats"
                           : seat->HasDirtyDishes() ? "clear_dishes_sit"
                                                    : "need_1_seat";
            }
        }
        SetPositionAndLayer();
    }
    mRefusedBy = hint ? seat : nullptr;
    ShowHint(hint);
}

void TGuestGroup::OnMouseUp() {
    const bool sits = IsGrabbed() && !mClaim.empty() && !CustomersLeave();
    if (mHintLabel) TAudioManager::Play("audio/sfx/game/refused"); // the seat, for the reason shown
    if (!sits) return LetGo();
    mOver = mGrabbed = -1;
    for (size_t i = 0; i < mClaim.size(); ++i) {
        // The owner is searched by address since mGuests may be in another order than mArrived.
        // Slots already moved from hold null and match nobody.
        const auto owner = std::find_if(mArrived.begin(), mArrived.end(),
                                        [&](const auto& guest) { return guest.get() == mGuests[i]; });
        mClaim[i]->SetCustomer(std::move(*owner));
    }
    // The links can be drawn only when each guest of the group has his seat.
    if (TPlaceHolder* neighbours = TPlaceHolder::GetInstance()) neighbours->UpdateCustomerLinks();
    // Cleared directly, because ReleaseClaim would mark the chairs free under the new guests.
    mClaim.clear();
    mGuests.clear();
    mArrived.clear();
}

void TGuestGroup::LetGo() {
    ShowHint(nullptr);
    mRefusedBy = nullptr;
    // Must come before SetPositionAndLayer, which would otherwise still place them at the finger.
    mOver = mGrabbed = -1;
    ReleaseClaim();
    // Writes over mGuests in place, which needs both lists to be equally long; AddCustomer and
    // OnMouseUp change them together.
    std::transform(mArrived.begin(), mArrived.end(), mGuests.begin(),
                   [](const auto& guest) { return guest.get(); });
    for (TGuest* guest : mGuests) {
        guest->SetOver(false);
        if (guest->GetState() == kGuestTouched || guest->GetState() == kGuestTriesSeat)
            guest->SetState(kGuestWaits);
    }
    SetPositionAndLayer();
}

void TGuestGroup::ReleaseClaim() {
    for (TSeat* seat : mClaim) seat->SetChairState(TSeat::kChairFree);
    mClaim.clear();
}

bool TGuestGroup::Claim(TSeat* seat, bool first) {
    if (!seat || seat->GetGuest()) return false;
    mClaim.insert(first ? mClaim.begin() : mClaim.end(), seat);
    return true;
}

// Whoever the finger holds sits down under it, the other one across the table.
bool TGuestGroup::CustomersSeating(TSeat* seat) {
    if (seat->GetGuest()) return false;
    const auto claimed = std::find(mClaim.begin(), mClaim.end(), seat);
    if (claimed != mClaim.end()) {
        const int place = int(claimed - mClaim.begin());
        // The seats stay claimed and only the guests change places. With B held over the first
        // seat and A opposite, moving to the second seat swaps them and sets mGrabbed to 1, so B
        // stays under the finger.
        std::swap(mGuests[size_t(mGrabbed)], mGuests[size_t(place)]);
        mGrabbed = place;
    } else {
        ReleaseClaim();
        // The partner seat goes before or after this one so that the held guest's index is also
        // his seat's: with mGrabbed 1 the claim becomes partner, seat. A guest alone needs no
        // partner seat.
        const bool alone = mGuests.size() == 1;
        // Who stands behind looks for the seat before, which the first one does not have.
        const bool fits = Claim(seat, false) &&
                          (alone || ((mGrabbed == 0 || seat != mSeats.front()) &&
                                     Claim(TPlaceHolder::GetInstance()->GetPartner(seat), mGrabbed > 0)));
        if (!fits) return false;
    }
    for (TSeat* each : mClaim) each->SetChairState(TSeat::kChairTaken);
    return true;
}

void TGuestGroup::SetCustomersState(EGuestState state) {
    // Guests already in the state are skipped, so that it is not entered anew with every move of
    // the finger.
    for (TGuest* guest : mGuests)
        if (guest->GetState() != state) guest->SetState(state);
}

void TGuestGroup::ShowHint(const char* label) {
    // Compares addresses, not text, so labels should be string literals, which also outlive the
    // stored pointer. The note is made anew only when the label changes.
    if (label != mHintLabel) {
        mHint = TInScene<TSpriteText>(label ? CreateNote(label, 300, 200, {0, 0, 0, 0}) : nullptr);
        if (label) mHint.SetLayer(2200); // above those in the air
        mHintLabel = label;
    }
    // The limits keep the 300 by 80 box between 0 and 1024 across and below the top edge: a finger
    // at (60, 500) gives x 150 and y 310, a box from 0 to 300.
    const int x = std::clamp(int(mFinger.x), 150, 874),
              y = std::max(int(mFinger.y) - 190, 40); // over their hats
    if (label) mHint->mRect = {x - 150, y - 40, x + 150, y + 40};
}
