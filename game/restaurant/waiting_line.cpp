/*
 * Runs the places of the line and the one car from frame to frame. UpdateLine first updates those
 * who are here, removes the ones who are done and closes gaps, and only then lets the two
 * timetables bring somebody new, so that a place or the window freed in a frame can be filled in
 * the same one. Place 0 is the front, and newcomers join behind the last group. Each place owns
 * its group, while the seats are only pointed to and must outlive the line. Finger and mood calls
 * are passed on to whoever stands here at that moment.
 */
#include "game/restaurant/waiting_line.h"

#include "game/audio/audio_manager.h"
#include "game/data/enums.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "game/restaurant/car.h"
#include "game/restaurant/guest_pictures.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/touch_area.h"

#include "engine/files/xml.h"

#include <algorithm>
#include <set>

using namespace OV51;

TWaitingLine::TWaitingLine(float firstDelay) {
    const TiXmlElement* line = FindConfig("config/{world}/c_customers_queue.xml", "customers_queue");
    // The clamp bounds the loop below, so a negative number gives a line without places, where
    // AddCustomer lets nobody in.
    const int           places = std::clamp(XmlInt(line, "num_places_in_queue"), 0, 64);
    for (int i = 1; i <= places; ++i)
        mPlaces.push_back(TPlace{{XmlFloat(line, str::getFormatted("pos_x%d", i).get_utf8()),
                                  XmlFloat(line, str::getFormatted("pos_y%d", i).get_utf8())},
                                 XmlFloat(line, str::getFormatted("scale%d", i).get_utf8()),
                                 nullptr});
    mGuests.LoadGuests(TUserData::GetInstance()->mLevelElem);
    mCars.LoadCars(TUserData::GetInstance()->mLevelElem);
    // This must follow LoadGuests, which sets the delay to the first entry's own time.
    if (firstDelay >= 0) mGuests.SetDelay(firstDelay);
}

// Defined here, where car.h is included: the header only declares TCar, and unique_ptr needs the
// whole type to delete it.
TWaitingLine::~TWaitingLine() = default;

void TWaitingLine::PreloadGuests() const {
    std::set<int> types;
    for (const TTimetable* timetable : {&mGuests, &mCars})
        for (const TTimetable::TEntry& entry : timetable->GetEntries())
            types.insert(ConverCustomerType(entry.type));
    for (const int type : types) PreloadGuestPictures(type);
}

void TWaitingLine::AddCustomerPlace(TSeat* seat) {
    if (seat) mSeats.push_back(seat);
}

void TWaitingLine::UpdateLine(float dt) {
    UpdateCustomers(dt);
    if (mCar) {
        mCar->Update(dt);
        if (mCar->GetState() == TCar::kGone) mCar.reset();
    }
    // While the line is locked neither timetable is advanced, so their clocks stand still and
    // nobody is skipped. Those already here are updated all the same.
    if (TUserData::GetInstance()->GetLevelTime() > 0 && !IsLineLocked()) {
        AddCustomer(dt);
        AddCar(dt);
    }
}

void TWaitingLine::UpdateCustomers(float dt) {
    for (TPlace& place : mPlaces) {
        if (!place.group) continue;
        place.group->Update(dt);
        if (place.group->NeedDelete()) place.group.reset();
    }
    SpreadNoise();
    // Going from front to back lets a whole row move up in one frame: with place 0 empty, 1 goes
    // to 0 and then 2 to 1. A group behind two empty places moves one place a frame.
    for (size_t i = 1; i < mPlaces.size(); ++i)
        if (!mPlaces[i - 1].group && mPlaces[i].group) Move(i, i - 1);
}

void TWaitingLine::Move(size_t from, size_t to) {
    mPlaces[to].group = std::move(mPlaces[from].group);
    mPlaces[to].group->SetPlaceInLine(mPlaces[to].position, mPlaces[to].scale);
}

// A noisy group spoils the mood of those before and behind it. Several take turns.
void TWaitingLine::SpreadNoise() {
    // Every noisy group disturbs its neighbours in this pass, but only the one furthest back is
    // told that its noise has been dealt with.
    TGuestGroup* last = nullptr;
    const auto   disturb = [&](size_t i) {
        if (i < mPlaces.size() && mPlaces[i].group)
            for (TGuest* guest : mPlaces[i].group->GetGuests()) guest->DirectorDecreaseMood();
    };
    for (size_t i = 0; i < mPlaces.size(); ++i) {
        TGuestGroup* group = mPlaces[i].group.get();
        if (!group || std::none_of(group->GetGuests().begin(), group->GetGuests().end(),
                                   [](const TGuest* guest) { return guest->DirectorNoiseStarted(); }))
            continue;
        if (i > 0) disturb(i - 1);
        disturb(i + 1);
        last = group;
    }
    if (last)
        for (TGuest* guest : last->GetGuests()) guest->DirectorNoiseProcessed();
}

bool TWaitingLine::AddCustomer(float dt) {
    // Advance comes first so that the clock runs even while the line is full. An entry that is due
    // then waits for the last place to be free.
    if (!mGuests.Advance(dt) || mPlaces.empty() || mPlaces.back().group) return false;
    // With places 0 and 1 of four taken, this goes from 3 down to 2. A gap further ahead isn't
    // used, since nobody may pass a group that was here before.
    size_t last = mPlaces.size() - 1; // free, behind all others
    while (last > 0 && !mPlaces[last - 1].group) --last;

    auto      group = std::make_unique<TGuestGroup>(mSeats);
    const int size = mGuests.GetGroupSize();
    int       type = 0; // the first one's is everybody's
    for (int i = 0; i < size; ++i) {
        // Each Take sets the clock to the following entry's time, so after a pair it holds that of
        // the third entry, and the second's own time has no effect.
        const TTimetable::TEntry entry = mGuests.Take();
        if (i == 0) type = ConverCustomerType(entry.type);
        std::unique_ptr<TGuest> guest = CreateGuest(type, entry);
        guest->SetCustomerType(type);
        guest->mPowerUp = type == kGuestCelebrity || type == kGuestCharmer ? entry.bonus : 0;
        guest->mPenaltyOnLeave = i == 0;
        guest->SetColor(std::clamp(entry.color, 0, int(kColorPurple)));
        // The group takes over the guest in the next line and leaves the unique_ptr empty, so the
        // steps after it need this pointer.
        TGuest* const arrived = guest.get();
        group->AddCustomer(std::move(guest));
        arrived->Init();
        if (i > 0) arrived->WearKeepsake();
        arrived->SetState(kGuestAppears);
    }
    TAudioManager::Play(size == 1 ? "audio/sfx/game/person_appears" : "audio/sfx/game/person_appears2");
    // The group is complete before it gets its place, so SetPlaceInLine knows whether it is one
    // guest or a pair.
    mPlaces[last].group = std::move(group);
    mPlaces[last].group->SetPlaceInLine(mPlaces[last].position, mPlaces[last].scale);
    return true;
}

void TWaitingLine::AddCar(float dt) {
    // As with guests, the clock also runs while a car is here; the next one stays due until that
    // one has gone.
    if (!mCars.Advance(dt) || mCar) return;
    const TTimetable::TEntry entry = mCars.Take();
    mCar = CreateCar(entry);
    mCar->SetCustomerType(ConverCustomerType(entry.type));
    mCar->SetColor(std::clamp(entry.color, 0, int(kColorPurple)));
    mCar->Init();
    mCar->SetState(TCar::kAppears);
}

void TWaitingLine::ForceCustomer(int groups) {
    // These are the conditions under which AddCustomer would refuse, so with the delay at 0 each
    // round brings in exactly one group. Without them the count would fall with nobody coming.
    while (groups > 0 && !mGuests.IsOver() && !mPlaces.empty() && !mPlaces.back().group) {
        mGuests.SetDelay(0);
        AddCustomer(0);
        --groups;
    }
}

bool TWaitingLine::EmptyQueue() const {
    return std::none_of(mPlaces.begin(), mPlaces.end(),
                        [](const TPlace& place) { return place.group != nullptr; });
}

bool TWaitingLine::CustomerGrabbed() const {
    return !TUtils::GetInstance()->IsGamePaused() &&
           std::any_of(mPlaces.begin(), mPlaces.end(),
                       [](const TPlace& place) { return place.group && place.group->IsGrabbed(); });
}

bool TWaitingLine::CustomerOver() const {
    return !TUtils::GetInstance()->IsGamePaused() &&
           std::any_of(mPlaces.begin(), mPlaces.end(),
                       [](const TPlace& place) { return place.group && place.group->IsTouched(); });
}

bool TWaitingLine::HitLine(const TPoint& point) {
    bool hit = false;
    for (TPlace& place : mPlaces) { // those further on stand behind
        TGuestGroup* group = place.group.get();
        if (!group) continue;
        // Once a group is hit, those behind it are reset, so the finger is over one group at most.
        // With pickup denied all are reset and the answer is false.
        if (hit || mPickupDenied)
            group->ResetOverCustomer();
        else
            hit = group->HitTest(point);
    }
    return hit;
}

void TWaitingLine::OnMouseDown() {
    if (TUtils::GetInstance()->IsGamePaused()) return;
    for (TPlace& place : mPlaces)
        if (place.group) place.group->OnMouseDown();
}

void TWaitingLine::OnMouseMove(const TPoint& point) {
    if (TUtils::GetInstance()->IsGamePaused()) return;
    // The first seat under the finger goes to every group, or null if there is none.
    const auto seat = std::find_if(mSeats.begin(), mSeats.end(),
                                   [&](const TSeat* each) { return each->HitTestBBoxSitting(point); });
    for (TPlace& place : mPlaces)
        if (place.group) place.group->OnMouseMove(point, seat == mSeats.end() ? nullptr : *seat);
}

void TWaitingLine::OnMouseUp() {
    if (TUtils::GetInstance()->IsGamePaused()) return;
    for (TPlace& place : mPlaces)
        if (place.group) place.group->OnMouseUp();
}

void TWaitingLine::LetGo() {
    for (TPlace& place : mPlaces)
        if (place.group) place.group->LetGo();
}

template <class Action>
void TWaitingLine::ForEachGuest(Action action) {
    for (TPlace& place : mPlaces)
        if (place.group)
            for (TGuest* guest : place.group->GetGuests())
                if (!IsLeaving(guest->GetState())) action(guest);
}

void TWaitingLine::JukeBoxIncMood() {
    ForEachGuest([](TGuest* guest) { guest->JukeBoxIncMood(); });
    if (mCar) mCar->JukeBoxIncMood();
}

void TWaitingLine::ChangeCustomersMood(int points) {
    // Generic because guests and the car share these calls but are handled as different types.
    // Points of -3 become DecreaseMood(3), and 0 becomes a decrease by 0.
    const auto change = [points](auto* who) {
        if (points > 0)
            who->IncreaseMood(points, false);
        else
            who->DecreaseMood(-points);
    };
    ForEachGuest(change);
    if (mCar) change(mCar.get());
}

void TWaitingLine::SetCustomersDenyDecreaseMood(bool deny) {
    ForEachGuest([deny](TGuest* guest) { guest->mDenyDecreaseMood = deny; });
    if (mCar) mCar->mDenyDecreaseMood = deny;
}

void TWaitingLine::SetCustomersDenyOrder(bool deny) {
    ForEachGuest([deny](TGuest* guest) { guest->mDenyOrder = deny; });
}

void TWaitingLine::DrawLineTouchAreas() const {
    for (const TPlace& place : mPlaces)
        if (place.group)
            for (const TGuest* guest : place.group->GetGuests())
                DrawTouchArea(guest->GetTouchPlace(), guest->GetTouchArea(), guest);
}

void TWaitingLine::SetLockCustomers(bool lock, int places) {
    // The lock is set on the group and not on the place, so it goes along when the group moves up.
    // With places = 2 the groups on 0 and 1 are changed.
    for (size_t i = 0; i < mPlaces.size() && int(i) < places; ++i)
        if (mPlaces[i].group) mPlaces[i].group->mLocked = lock;
}
