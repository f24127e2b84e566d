/*
 * Names the steps, the events that may end them and the kinds of care that go with them, for the
 * manager, the objects that report to it and the table that ties all three together. The numbers
 * of the steps carry meaning: they are table indices, and a lesson moves on by adding one.
 */
#pragma once

#include "game/data/tags.h"

// What the tutorial teaches, one thing after another. Each name is also the step's tag: kTutorialLrSoupSit is "lr_soup_sit" in
// the tutorial's file and "tutorial_lr_soup_sit" among the texts.
enum eTutorial {
    // Each group's written number is the one after the previous group's last: soup takes 0 to 9,
    // so the sandwich starts at 10. A step added inside a group needs a row at the same place in
    // kSteps and all later numbers raised, or two names would share a value.
    kTutorialLrSoupBegin = 0,
    kTutorialLrSoupSit,
    kTutorialLrSoupWants,
    kTutorialLrSoupOrder,
    kTutorialLrSoupWait,
    kTutorialLrSoupSeason,
    kTutorialLrSoupWait2,
    kTutorialLrSoupTakeBread,
    kTutorialLrSoupTakeSoup,
    kTutorialLrSoupPutOrder,

    kTutorialLrSandwichBegin = 10,
    kTutorialLrSandwichSit,
    kTutorialLrSandwichWants,
    kTutorialLrSandwichTakeMeat,
    kTutorialLrSandwichMeatToMeatchopper,
    kTutorialLrSandwichWaitMeat,
    kTutorialLrSandwichTakeCutletRaw,
    kTutorialLrSandwichPutCutletRaw,
    kTutorialLrSandwichWait,
    kTutorialLrSandwichTurn,
    kTutorialLrSandwichWait2,
    kTutorialLrSandwichTakeBread,
    kTutorialLrSandwichTakeCutlet,
    kTutorialLrSandwichToCustomer,
    kTutorialLrSandwichEnd,

    kTutorialHhEyesBegin = 25,
    kTutorialHhEyesSit,
    kTutorialHhEyesWants,
    kTutorialHhEyesTakeRaw,
    kTutorialHhEyesPutToStove,
    kTutorialHhEyesWait,
    kTutorialHhEyesTurn,
    kTutorialHhEyesWait2,
    kTutorialHhEyesTakeProd,
    kTutorialHhEyesMake,
    kTutorialHhEyesToCustomer,

    // Follows the eyes steps without a break, as 35 is not a last step for the manager.
    kTutorialHhPastaBegin = 36,
    kTutorialHhPastaSit,
    kTutorialHhPastaWants,
    kTutorialHhPastaTakeRaw,
    kTutorialHhPastaPutToStove,
    kTutorialHhPastaWait,
    kTutorialHhPastaTurn,
    kTutorialHhPastaWait2,
    kTutorialHhPastaTakeProduct,
    kTutorialHhPastaTakeSouce,
    kTutorialHhPastaToCustomer,
    kTutorialHhPastaEnd,

    kTutorialSubHamBegin = 48,
    kTutorialSubHamSit,
    kTutorialSubHamWants,
    kTutorialSubHamTakeBread,
    kTutorialSubHamTakeHam,
    kTutorialSubHamToCustomer,

    kTutorialSubBegin = 54,
    kTutorialSubSit,
    kTutorialSubWants,
    kTutorialSubTakeRaw,
    kTutorialSubPutToStove,
    kTutorialSubWait,
    kTutorialSubTurn,
    kTutorialSubWait2,
    kTutorialSubTakeBread,
    kTutorialSubTakeTomato,
    kTutorialSubTakeProduct,
    kTutorialSubToCustomer,
    kTutorialSubEnd,

    kTutorialTtBegin = 67,
    kTutorialTtSit,
    // Waits for a further kGuestHasOrdered after the one that ended kTutorialTtSit.
    kTutorialTtPreWants,
    kTutorialTtWants,
    kTutorialTtTakeRaw,
    kTutorialTtPutToMeatchopper,
    kTutorialTtWaitMeat,
    kTutorialTtTakeMeat,
    kTutorialTtMakeKebab,
    kTutorialTtTakeMeat2,
    kTutorialTtPutToStove1,
    kTutorialTtPutToStove2,
    kTutorialTtWait,
    kTutorialTtTurn,
    // Each of the two turns needs its own kStoveIsSeenTo.
    kTutorialTtTurn2,
    kTutorialTtWait2,
    kTutorialTtTakeProduct,
    kTutorialTtToCustomer,

    kTutorialGmBegin = 85,
    kTutorialGmSit,
    kTutorialGmWants,
    kTutorialGmOrder,
    kTutorialGmWait,
    kTutorialGmTurn,
    kTutorialGmWait2,
    kTutorialGmTakeProduct,
    kTutorialGmTakeBiscuit,
    kTutorialGmTakeSouse,
    kTutorialGmToCustomer,

    kTutorialCelebritySit = 96,
    kTutorialCelebritySit2,
    kTutorialCelebrityOrder,
    kTutorialCelebrityPhoto,
    kTutorialCelebrityWait,
    kTutorialCelebrityBonus,

    // Each of these four is a whole lesson of one step.
    kTutorialCoffeeHint = 102,
    kTutorialHolderHint,
    kTutorialJukeboxHint,
    kTutorialChiliHint,

    // The three steps of each guest wait for no event, only for the timer or a skip.
    kTutorialCustomerFemaleCelebrity1 = 106,
    kTutorialCustomerFemaleCelebrity2,
    kTutorialCustomerFemaleCelebrity3,

    kTutorialCustomerMascot1 = 109,
    kTutorialCustomerMascot2,
    kTutorialCustomerMascot3,

    kTutorialCustomerStudent1 = 112,
    kTutorialCustomerStudent2,
    kTutorialCustomerStudent3,

    kTutorialCustomerCellguy1 = 115,
    kTutorialCustomerCellguy2,
    kTutorialCustomerCellguy3,

    kTutorialCustomerBookworm1 = 118,
    kTutorialCustomerBookworm2,
    kTutorialCustomerBookworm3,

    // Must stay the greatest value: it is the number of steps and also the index of the spare
    // entry in the manager's arrays.
    kTutorialNone = 121, // no step is running
};

// What happens in a restaurant and may end a step. The table of the steps says which.
enum eLessonEvent {
    // The default of a table row. Objects must not report it, since it would match the steps that
    // wait for no event.
    kOnlyTime, // or the player's finger
    kGuestSitsDown,
    kGuestHasOrdered,
    kGuestIsServed,
    kGuestEats,
    kStarPoses,
    kPhotoIsTaken,
    kPresentIsThere, // that makes Quilla fast
    kPresentIsTaken,
    kQuillaHasActed,
    kStationIsReady,
    kStoveAsks,
    kStoveIsSeenTo, // or too late
    kBurnerAsks,
    kBurnerIsSeenTo,
};

// What the restaurant does for the player who is at a step
enum eLessonCare {
    // Also a default, so asking for it would be answered with true at steps without care.
    kNoCare,
    kStoveWaits, // until its request is answered
    kBurnerWaits,
    kStoveKeepsFood, // from overcooking
    kBurnersKeepFood,
    kMoodStays,
};

bool IsEndOf(eLessonEvent event, eTutorial step);
bool IsCareOf(eLessonCare care, eTutorial step);

void FillTags(TagTable<eTutorial>* table);
