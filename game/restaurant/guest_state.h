#pragma once

// What a guest does. The numbers choose the pictures and stand in the reports; below kGuestGlad a guest belongs to the
// waiting line, from there on to a seat.
enum EGuestState {
    kGuestAppears = 0,
    kGuestLeavesLine = 1, // angry
    kGuestWaits = 2,
    kGuestTouched = 3, // the finger is on it
    kGuestReleased = 4,
    kGuestGladInLine = 5,
    kGuestStartled = 6,  // by the director
    kGuestTriesSeat = 8, // its group is held over a table
    kGuestGlad = 9,      // from here on it sits
    kGuestReads = 10,    // the menu
    kGuestOrdered = 11,  // and waits for it
    kGuestWantsDessert = 12,
    kGuestEatsDessert = 13,
    kGuestEatsDish = 14,
    kGuestEatsChili = 15,
    kGuestEatsSuperChili = 16,
    kGuestEatsSnack = 17,
    kGuestDrinks = 19,
    kGuestNoisy = 20,
    kGuestAnnoyed = 21, // by a neighbour
    kGuestCharmed = 22,
    kGuestPoses = 23, // for a photo
    kGuestPays = 25,  // would like to
    kGuestLeavesHappy = 26,
    kGuestLeavesAngry = 27,
    kGuestLeftDishes = 28, // it has gone, its table waits to be cleared
    kGuestGone = 29,       // its owner deletes it
    kGuestNew = 30,
};

constexpr bool IsInLine(EGuestState state) {
    return state < kGuestGlad;
}
constexpr bool IsSeated(EGuestState state) { // or tries how it is
    return state >= kGuestTriesSeat;
}
constexpr bool ReactsInLine(EGuestState state) { // and then waits on
    return state >= kGuestTouched && state <= kGuestGladInLine;
}
constexpr bool ReactsAtTable(EGuestState state) { // and then goes on with what it did
    return state == kGuestGlad || (state >= kGuestNoisy && state <= kGuestPoses);
}
constexpr bool WaitsForFood(EGuestState state) {
    return state == kGuestOrdered || state == kGuestWantsDessert;
}
constexpr bool IsEating(EGuestState state) {
    return state >= kGuestEatsDessert && state <= kGuestEatsSnack;
}
constexpr bool IsLeaving(EGuestState state) { // or has left
    return state == kGuestLeavesLine || state >= kGuestLeavesHappy;
}
constexpr bool HasLeft(EGuestState state) { // at most its dishes are there
    return state >= kGuestLeftDishes;
}

// Guests with ways of their own
enum EGuestType {
    kGuestWithPhone = 3, // disturbs the neighbours
    kGuestStudent = 4,   // eats several times where the family's kitchen offers it
    kGuestBigEater = 6,  // eats twice
    kGuestCelebrity = 7, // has his photo taken with a neighbour
    kGuestCharmer = 8,   // pleases the neighbours
};
