/*
 * Works out from the order of the seats who sits beside whom and which seat faces which. The links
 * are stored in the guests, so they are only as fresh as the last UpdateCustomerLinks.
 */
#include "game/restaurant/place_holder.h"

#include "game/restaurant/seat.h"

#include <algorithm>

static bool IsAtTable(const TGuest* guest) {
    return guest && !IsLeaving(guest->GetState());
}

void TPlaceHolder::UpdateCustomerLinks() {
    const auto neighbour = [&](size_t seat) -> TGuest* {
        TGuest* guest = seat < mSeats.size() ? mSeats[seat]->GetGuest() : nullptr;
        return IsAtTable(guest) ? guest : nullptr;
    };
    for (size_t i = 0; i < mSeats.size(); ++i) {
        TGuest* guest = mSeats[i]->GetGuest();
        if (!guest) continue;
        // One who is leaving loses both links and is no neighbour to others either.
        const bool stays = IsAtTable(guest);
        guest->SetNeighbourUp(stays && i > 0 ? neighbour(i - 1) : nullptr);
        guest->SetNeighbourDown(stays ? neighbour(i + 1) : nullptr);
    }
}

TSeat* TPlaceHolder::GetPartner(const TSeat* seat) const {
    const auto found = std::find(mSeats.begin(), mSeats.end(), seat);
    if (found == mSeats.end()) return nullptr;
    // Indexes pair up as 0 with 1 and 2 with 3. Of five seats the last, index 4, asks for 5 and
    // gets null.
    const size_t partner = size_t(found - mSeats.begin()) ^ 1;
    return partner < mSeats.size() ? mSeats[partner] : nullptr;
}
