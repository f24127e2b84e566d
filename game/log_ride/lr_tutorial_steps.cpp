/*
 * Holds one row for each tutorial step: its tag, the event that ends it and the help the
 * restaurant gives meanwhile. The rows are found by position, so the value of an eTutorial is the
 * index of its row. The manager asks IsEndOf() when an object reports something and IsCareOf()
 * when an object wants to know whether to hold back, and it uses FillTags() to match names in the
 * tutorials' file with steps. A change to a lesson's behaviour is therefore mostly a change to its
 * row.
 */
#include "game/log_ride/lr_tutorial_steps.h"

// The order must be that of eTutorial. "lr_sandwich_begin" is the eleventh row, so its index is
// 10, the value of kTutorialLrSandwichBegin. Two rows that changed places would still compile, but
// each step would then have the other's tag and event.
static constexpr struct {
    // Has to match the step's name in the tutorials' file; LoadSteps() passes over a name that is
    // not among the tags.
    const char*  tag;
    // Rows that name no event, such as "lr_soup_wants", are left by the step's timer or by
    // LR_SkipTutorialStep(). One that has neither a timer nor a skip button in the file stays
    // until the manager finds it hopeless.
    eLessonEvent end = kOnlyTime; // the step waits for this
    eLessonCare  care = kNoCare;
} kSteps[] = {
    {"lr_soup_begin", kGuestSitsDown},
    {"lr_soup_sit", kGuestHasOrdered},
    {"lr_soup_wants"},
    {"lr_soup_order", kQuillaHasActed},
    {"lr_soup_wait", kBurnerAsks},
    {"lr_soup_season", kBurnerIsSeenTo, kBurnerWaits},
    {"lr_soup_wait2", kStationIsReady},
    {"lr_soup_take_bread", kQuillaHasActed, kBurnersKeepFood},
    {"lr_soup_take_soup", kQuillaHasActed, kBurnersKeepFood},
    {"lr_soup_put_order", kGuestEats},

    {"lr_sandwich_begin", kGuestSitsDown},
    {"lr_sandwich_sit", kGuestHasOrdered},
    {"lr_sandwich_wants"},
    {"lr_sandwich_take_meat", kQuillaHasActed},
    {"lr_sandwich_meat_to_meatchopper", kQuillaHasActed},
    {"lr_sandwich_wait_meat", kStationIsReady},
    {"lr_sandwich_take_cutlet_raw", kQuillaHasActed},
    {"lr_sandwich_put_cutlet_raw", kQuillaHasActed},
    {"lr_sandwich_wait", kStoveAsks},
    {"lr_sandwich_turn", kStoveIsSeenTo, kStoveWaits},
    {"lr_sandwich_wait2", kStationIsReady},
    {"lr_sandwich_take_bread", kQuillaHasActed, kStoveKeepsFood},
    {"lr_sandwich_take_cutlet", kQuillaHasActed, kStoveKeepsFood},
    {"lr_sandwich_to_customer", kGuestIsServed},
    {"lr_sandwich_end"},

    {"hh_eyes_begin", kGuestSitsDown},
    {"hh_eyes_sit", kGuestHasOrdered},
    {"hh_eyes_wants"},
    {"hh_eyes_take_raw", kQuillaHasActed},
    {"hh_eyes_put_to_stove", kQuillaHasActed},
    {"hh_eyes_wait", kStoveAsks},
    {"hh_eyes_turn", kStoveIsSeenTo, kStoveWaits},
    {"hh_eyes_wait2", kStationIsReady},
    {"hh_eyes_take_prod", kQuillaHasActed, kStoveKeepsFood},
    {"hh_eyes_make", kQuillaHasActed},
    {"hh_eyes_to_customer", kGuestIsServed},

    {"hh_pasta_begin", kGuestSitsDown},
    {"hh_pasta_sit", kGuestHasOrdered},
    {"hh_pasta_wants"},
    {"hh_pasta_take_raw", kQuillaHasActed},
    {"hh_pasta_put_to_stove", kQuillaHasActed},
    {"hh_pasta_wait", kStoveAsks},
    {"hh_pasta_turn", kStoveIsSeenTo, kStoveWaits},
    {"hh_pasta_wait2", kStationIsReady},
    {"hh_pasta_take_product", kQuillaHasActed, kStoveKeepsFood},
    {"hh_pasta_take_souce", kQuillaHasActed},
    {"hh_pasta_to_customer", kGuestIsServed},
    {"hh_pasta_end"},

    {"sub_ham_begin", kGuestSitsDown},
    {"sub_ham_sit", kGuestHasOrdered},
    {"sub_ham_wants"},
    {"sub_ham_take_bread", kQuillaHasActed},
    {"sub_ham_take_ham", kQuillaHasActed},
    {"sub_ham_to_customer", kGuestIsServed},

    {"sub_begin", kGuestSitsDown},
    {"sub_sit", kGuestHasOrdered},
    {"sub_wants"},
    {"sub_take_raw", kQuillaHasActed},
    {"sub_put_to_stove", kQuillaHasActed},
    {"sub_wait", kStoveAsks},
    {"sub_turn", kStoveIsSeenTo, kStoveWaits},
    {"sub_wait2", kStationIsReady},
    {"sub_take_bread", kQuillaHasActed, kStoveKeepsFood},
    {"sub_take_tomato", kQuillaHasActed, kStoveKeepsFood},
    {"sub_take_product", kQuillaHasActed, kStoveKeepsFood},
    {"sub_to_customer", kGuestIsServed},
    {"sub_end"},

    {"tt_begin", kGuestSitsDown},
    {"tt_sit", kGuestHasOrdered},
    {"tt_pre_wants", kGuestHasOrdered},
    {"tt_wants"},
    {"tt_take_raw", kQuillaHasActed},
    {"tt_put_to_meatchopper", kQuillaHasActed},
    {"tt_wait_meat", kStationIsReady},
    {"tt_take_meat", kQuillaHasActed},
    {"tt_make_kebab", kQuillaHasActed},
    {"tt_take_meat2", kQuillaHasActed},
    {"tt_put_to_stove1", kQuillaHasActed},
    {"tt_put_to_stove2", kQuillaHasActed},
    {"tt_wait", kStoveAsks},
    {"tt_turn", kStoveIsSeenTo},
    {"tt_turn2", kStoveIsSeenTo},
    {"tt_wait2", kStationIsReady},
    {"tt_take_product", kQuillaHasActed, kStoveKeepsFood},
    {"tt_to_customer", kQuillaHasActed, kStoveKeepsFood},

    {"gm_begin", kGuestSitsDown},
    {"gm_sit", kGuestHasOrdered},
    {"gm_wants"},
    {"gm_order", kQuillaHasActed},
    {"gm_wait", kBurnerAsks},
    {"gm_turn", kBurnerIsSeenTo, kBurnerWaits},
    {"gm_wait2", kStationIsReady},
    {"gm_take_product", kQuillaHasActed, kBurnersKeepFood},
    {"gm_take_biscuit", kQuillaHasActed},
    {"gm_take_souse", kQuillaHasActed},
    {"gm_to_customer", kQuillaHasActed},

    {"celebrity_sit", kGuestSitsDown},
    {"celebrity_sit2", kGuestSitsDown},
    {"celebrity_order", kStarPoses},
    {"celebrity_photo", kPhotoIsTaken},
    {"celebrity_wait", kPresentIsThere, kMoodStays},
    {"celebrity_bonus", kPresentIsTaken},

    {"coffee_hint"},
    {"holder_hint"},
    {"jukebox_hint"},
    {"chili_hint"},

    {"customer_female_celebrity_1"},
    {"customer_female_celebrity_2"},
    {"customer_female_celebrity_3"},
    {"customer_mascot_1"},
    {"customer_mascot_2"},
    {"customer_mascot_3"},
    {"customer_student_1"},
    {"customer_student_2"},
    {"customer_student_3"},
    {"customer_cellguy_1"},
    {"customer_cellguy_2"},
    {"customer_cellguy_3"},
    {"customer_bookworm_1"},
    {"customer_bookworm_2"},
    {"customer_bookworm_3"},
};
// Catches a row or an enum value that was added on one side only. It compares the numbers, not the
// order.
static_assert(std::size(kSteps) == kTutorialNone);

bool IsEndOf(eLessonEvent event, eTutorial step) {
    // kTutorialNone is 121, one past the last row, so the comparison must come first to keep the
    // index inside the table. With no step running, no event ends anything.
    return step < kTutorialNone && kSteps[step].end == event;
}

bool IsCareOf(eLessonCare care, eTutorial step) {
    // The same limit holds here, so objects get no special care outside a lesson. A row has a
    // single care; a step that needed two would need another field or value.
    return step < kTutorialNone && kSteps[step].care == care;
}

void FillTags(TagTable<eTutorial>* table) {
    // Numbers the rows from 0 in table order, which gives each tag the enum value of its row:
    // "lr_soup_begin" gets 0 and "lr_soup_sit" gets 1.
    for (int step = 0; const auto& each : kSteps) table->registerTag(eTutorial(step++), each.tag);
}
