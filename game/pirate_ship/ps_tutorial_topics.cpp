// What happens in each of the pirate ship's lessons. A frame is: what it waits for, what is opened and closed then, and
// the number under which the reports know it.

#include "game/pirate_ship/ps_item_info.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_tutorial.h"
#include "game/restaurant/new_machines.h"

#include <map>

using namespace OV51;
using L = TPSLevel;
using TTopic = TPSTutorial::TTopic;
using TAction = TPSTutorial::TAction;
using TQuestion = TPSTutorial::TQuestion;

// The words in which the lessons are written

static TAction On(void (L::*what)(bool)) {
    // Only the member pointer is kept here. The call is made when the action list runs, on the
    // level that is handed in then.
    return [what](TPSTutorial&, L& level) { (level.*what)(true); };
}
static TAction Off(void (L::*what)(bool)) {
    return [what](TPSTutorial&, L& level) { (level.*what)(false); };
}
static TAction On(void (L::*what)(bool, int), int count) { // the first ones
    // Off(&L::SetLockCustomerPlaces, 2) thus ends as SetLockCustomerPlaces(false, 2). Both values
    // are captured by copy, since the action outlives this call.
    return [=](TPSTutorial&, L& level) { (level.*what)(true, count); };
}
static TAction Off(void (L::*what)(bool, int), int count) {
    return [=](TPSTutorial&, L& level) { (level.*what)(false, count); };
}

// The next groups come although the line is closed, and wait as long as it takes.
static TAction Invite(int groups) {
    return [groups](TPSTutorial&, L& level) {
        level.ForceNextCustomer(groups);
        // Nothing here takes this back: the mood stays held until something passes false, at the
        // latest OpenEverything when the lesson ends.
        level.SetCustomersDenyDecreaseMood(true);
    };
}

static TQuestion Is(bool (L::*what)() const) {
    // The answer is not kept. Process asks again on each call for as long as the frame lasts, so
    // the frame ends on the state of that moment.
    return [what](L& level) { return (level.*what)(); };
}
static TQuestion Not(bool (L::*what)() const) {
    return [what](L& level) { return !(level.*what)(); };
}
static TQuestion Either(TQuestion one, TQuestion other) {
    // The second question is not asked when the first says yes, so it should not be relied on for
    // side effects.
    return [=](L& level) { return one(level) || other(level); };
}
static TQuestion Holds(int things) { // Quilla, in both hands
    return [things](L& level) { return level.ItemsQuillaHas_Count(false) == things; };
}
static TQuestion Ordered(int dish) {
    return [dish](L& level) { return level.IsItemOrdered(dish); };
}

static TPSTutorial::TFrame Read(int report, float seconds, TPSTutorial::TActions then = {}) { // nothing to do
    // Without a question only the seconds count, and EndsByItself is true for such a frame.
    // Read(0, 0) is passed at the next Process call and, with number 0, goes unreported; it serves
    // to run actions or to fill a place in the numbering.
    return {nullptr, std::move(then), report, seconds};
}

// On a plate
enum EDish {
    kSalad = 100100,
    kFish = 10100,
    kCrispyFish = 20100,
    kFishAndFries = 11100,
    kFishWithSauce = 1010100
};

// The first evening

static const TQuestion kNobodySits = Not(&L::IsCustomerSitting); // and no table is dirty
static const TQuestion kNobodyWaits = Is(&L::IsCustomerQueueEmpty);

static void InviteSecondGroup(TPSTutorial& lesson, L& level) {
    // Two places call this: the frame in which the plates are thrown away, and the lesson's
    // always. Whichever comes first invites the group; mMarked turns the other call into nothing.
    if (lesson.mMarked) return;
    lesson.mMarked = true;
    Invite(1)(lesson, level);
}

static void OpenForPayment(L& level) {
    // The general lock is set first and the paying guests are then excepted from it. As this is
    // called from questions, both are set again on each Process call while such a frame lasts.
    level.SetLockCustomers(true);
    level.SetLockPayingCustomers(false);
}

// The frames work like a relay: the actions of one open what the next one asks for and close what
// has just been used. After Ordered(kSalad), for example, cooking is unlocked; the next frame
// waits for IsYolvieCooking and locks it again. Moving or removing a frame therefore means moving
// its locks as well, or the next question may wait for something the player cannot touch.
static TTopic MakeGeneral() {
    // True when a guest was picked up and then let go without a seat. Process then returns to the
    // frame that waits for the grab, and that frame's back actions lock the places again. While
    // she is still held, neither this nor the seating question need be true, and the frame just
    // waits.
    const TQuestion letGo = [](L& level) {
        return !level.IsCustomerGrabbed() && !level.IsCustomerQueueEmpty();
    };
    // SetLockAll stands first in the list because the entries after it make exceptions, here the
    // queue, which the first frame needs open.
    return {
        .start = {On(&L::SetLockAll), Off(&L::SetLockCustomerQueue), On(&L::SetLeftStDenyOverCook),
                  On(&L::SetRightStDenyOverCook), On(&L::SetLeftStDenyLoseHeart),
                  On(&L::SetRightStDenyLoseHeart), On(&L::SetDenyGrandmaHearts), On(&L::SetClockStopped)},
        .frames =
            {
                {Not(&L::IsCustomerQueueEmpty),
                 {On(&L::SetLockCustomerQueue), On(&L::SetCustomersDenyDecreaseMood)}},

                // The first guest: to the table, what she wants, what she leaves
                {Either(Is(&L::IsCustomerGrabbed), kNobodyWaits), {Off(&L::SetLockCustomerPlaces, 1)}, 1},
                {Is(&L::IsCustomerSitting),
                 {On(&L::SetLockCustomerPlaces, 1), Off(&L::SetClockStopped)},
                 2,
                 0,
                 letGo,
                 {On(&L::SetLockCustomerPlaces, 1)}},
                Read(3, 7),
                {Ordered(kSalad), {Off(&L::SetLockCookPizza)}, 4},
                {Is(&L::IsYolvieCooking), {On(&L::SetLockCookPizza)}, 5},
                {Is(&L::IsPizzaReady), {Off(&L::SetLockTakePizza)}, 6},
                {Holds(1), {On(&L::SetLockTakePizza), Off(&L::SetLockCustomers)}, 7},
                {Holds(0), {On(&L::SetLockCustomers)}, 8},
                {Is(&L::CustomersFinishedEating), {Off(&L::SetLockCustomers)}, 9},
                {Is(&L::CustomersPayed), {On(&L::SetLockCustomers)}, 10},
                {Is(&L::CustomersGone), {Off(&L::SetLockDirtyPlates)}, 11, 10},
                {Either(Holds(1), kNobodySits), {On(&L::SetLockAll), Off(&L::SetLockTrashbin)}, 12},
                {Holds(0),
                 {On(&L::SetLockTrashbin), InviteSecondGroup, Off(&L::SetLockCustomersInQueue, 1)},
                 13},

                // Two guests, whose clothes have the colours of chairs
                {Either(Is(&L::IsCustomerGrabbed), kNobodyWaits), {Off(&L::SetLockCustomerPlaces, 2)}, 14},
                {kNobodyWaits,
                 {On(&L::SetLockCustomerPlaces, 2),
                  [](TPSTutorial& lesson, L& level) {
                      // Of the next two frames the player sees one. If the colours match, this
                      // second step forward skips frame 16 and lands on 17. If not, 16 stays for
                      // its seven seconds, and its own NextFrame then skips 17, so both ways meet
                      // at the order for fish. Adding a frame between them would break this.
                      if (level.IsCustomerColorMatch()) lesson.NextFrame();
                  }},
                 15,
                 0,
                 letGo,
                 {On(&L::SetLockCustomerPlaces, 2)}},
                Read(16, 7, {[](TPSTutorial& lesson, L&) { lesson.NextFrame(); }}),
                Read(17, 7),

                // One fish for the grill, one in batter for the fryer
                {Ordered(kFish), {Off(&L::SetLockRawMeat)}},
                {Holds(1), {On(&L::SetLockRawMeat), Off(&L::SetLockRightSt)}, 18},
                {Holds(0), {On(&L::SetLockRightSt), Off(&L::SetLockRawMeat)}, 19},
                {Holds(1), {On(&L::SetLockRawMeat), Off(&L::SetLockBatter)}, 20},
                {Is(&L::IsRawRight2Taken), {On(&L::SetLockBatter), Off(&L::SetLockLeftSt)}, 21},
                {Holds(0), {On(&L::SetLockLeftSt)}, 22},
                {Is(&L::IsRightOperationRequested), {Off(&L::SetLockRightSt)}},
                {Not(&L::IsRightOperationRequested), {On(&L::SetLockRightSt)}, 23},
                Read(24, 9),
                {Is(&L::IsLeftOperationRequested), {Off(&L::SetLockLeftSt)}},
                {Not(&L::IsLeftOperationRequested), {On(&L::SetLockLeftSt)}, 25},
                Read(0, 0),
                {Is(&L::IsMeatReady), {Off(&L::SetLockRightSt)}},
                {Holds(1), {On(&L::SetLockRightSt)}, 26},
                {Is(&L::IsRiceReady), {Off(&L::SetLockLeftSt)}},
                {Holds(2), {On(&L::SetLockLeftSt)}, 26},
                Read(27, 0, {Off(&L::SetLockCustomers), Off(&L::SetLockQuilla)}),

                // Both at once, as she will have to from now on: she remembers more than one tap
                {[](L& level) {
                     // This question also acts. Process asks it again and again, so the lock on
                     // eating guests is set as soon as the count is down to 1, without a frame of
                     // its own.
                     if (level.ItemsQuillaHas_Count(true) == 1) level.SetLockEatingCustomers(true);
                     level.SetLockPayingCustomers(false); // one of them is faster than the other
                     // The frame is done only when the count has reached 0; its actions then lock
                     // the guests again.
                     return level.ItemsQuillaHas_Count(true) == 0;
                 },
                 {On(&L::SetLockCustomers)},
                 28},
                {[](L& level) {
                     // Asked on each call, so a guest who turns to paying later than the other
                     // still finds payment open.
                     OpenForPayment(level);
                     return level.CustomersFinishedEating();
                 },
                 {},
                 29},
                {[](L& level) {
                     OpenForPayment(level);
                     return level.CustomersPayed();
                 },
                 {Off(&L::SetLockCustomers)},
                 30},
                {Either(Holds(2), kNobodySits), {On(&L::SetLockAll), Off(&L::SetLockTrashbin)}, 31},
                {Holds(0), {On(&L::SetLockAll)}},
                Read(32, 9),
            },
        .always =
            [](TPSTutorial& lesson, L& level) { // in time, before the evening is over
                // Runs on each Process call, before the frame's own question. If the level needs
                // guests before the player has got to the trash bin, the second group is invited
                // early.
                if (lesson.mMarked || !level.IsCustomerSpawnRequiredLvl1()) return;
                InviteSecondGroup(lesson, level);
                // The early group is kept out of reach until its frames come. When the bin frame
                // is done, InviteSecondGroup does nothing, as mMarked is set, and
                // SetLockCustomersInQueue(false, 1) lets the group go on.
                level.SetLockCustomersInQueue(true, 1);
            },
    };
}

// Later evenings bring one new thing each. Their first guests come for it, and wait as long as it takes.

static const TQuestion kSomebodyWaits = Not(&L::IsCustomerQueueEmpty);
static const TQuestion kSomebodySits = Is(&L::IsCustomerSitting);

// The hands are counted through the whole dish: 1 with the first raw item, 2 with the second, 1
// after the left station, 0 after the right one. Each Holds fits just one moment in that order,
// although Holds(1) occurs twice. The operations of both stations then report under the same
// number, 6.
static TTopic MakeComplexDish() {
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped), Off(&L::SetLockCustomerQueue),
                  Off(&L::SetLockCustomerPlaces, 3), On(&L::SetLeftStDenyOverCook),
                  On(&L::SetRightStDenyOverCook)},
        .frames =
            {
                {kSomebodyWaits, {On(&L::SetCustomersDenyDecreaseMood), On(&L::SetLockCustomerQueue)}},
                {kSomebodySits, {On(&L::SetLockCustomerPlaces, 3)}},
                {Ordered(kFishAndFries)},
                Read(1, 5, {Off(&L::SetLockRawRice)}),
                {Holds(1), {On(&L::SetLockRawRice), Off(&L::SetLockRawMeat)}, 2},
                {Holds(2),
                 {On(&L::SetLockRawMeat), Off(&L::SetLockLeftSt), On(&L::SetRightStDenyLoseHeart)},
                 3},
                {Holds(1),
                 {On(&L::SetLockLeftSt), On(&L::SetLeftStDenyLoseHeart), Off(&L::SetLockRightSt)},
                 4},
                {Holds(0), {On(&L::SetLockRightSt)}, 5},
                {Is(&L::IsLeftOperationRequested), {Off(&L::SetLockLeftSt)}},
                {Not(&L::IsLeftOperationRequested), {On(&L::SetLockLeftSt)}, 6},
                {Is(&L::IsRightOperationRequested), {Off(&L::SetLockRightSt)}},
                {Not(&L::IsRightOperationRequested), {On(&L::SetLockRightSt)}, 6},
                {Is(&L::IsMeatReady), {Off(&L::SetLockRightSt)}},
                {Is(&L::IsMainRightEmpty), {On(&L::SetLockRightSt)}, 7},
                {Is(&L::IsRiceReady), {Off(&L::SetLockLeftSt), Off(&L::SetLockCustomerPlaces, 3)}},
                {Is(&L::IsMainLeftEmpty), {}, 8},
            },
    };
}

// The queue is not opened at the start; the guest comes through Invite once the first second has
// passed. The lesson's last frame ends as soon as Quilla holds anything at all.
static TTopic MakeDishOfTheDay() {
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped)},
        .frames =
            {
                Read(0, 1, {Invite(1), Off(&L::SetLockCustomerPlaces, 4)}),
                Read(1, 5),
                {Ordered(kCrispyFish), {Off(&L::SetLockDishDay)}},
                {[](L& level) { return level.ItemsQuillaHas_Count(false) != 0; }},
            },
        .makesSense = Is(&L::CanChangeOrder), // there is a portion to be had
    };
}

// The cola is made twice. After Holds(1) the action list is empty on purpose of the order: the
// station was opened when the first cola was ready and has to stay open, since the next question
// waits for it to prepare again. Only then is it locked, until the second cola is ready and
// Holds(2) can be reached.
static TTopic MakeCola() {
    return {
        .start = {On(&L::SetLockAll), Off(&L::SetLockCustomerQueue)},
        .frames =
            {
                {kSomebodyWaits,
                 {On(&L::SetClockStopped), On(&L::SetLockCustomerQueue), On(&L::SetLockCustomersInQueue, 1),
                  On(&L::SetCustomersDenyDecreaseMood)},
                 0,
                 1},
                Read(1, 7),
                Read(2, 7, {Off(&L::SetLockCustomerPlaces, 2), Off(&L::SetLockCustomersInQueue, 1)}),
                {kNobodyWaits, {}, 3},
                {Ordered(sPSItemInfo::kCola), {On(&L::SetLockCustomers)}},
                Read(4, 7, {Off(&L::SetLockCola)}),
                {Is(&L::IsColaPreparing), {On(&L::SetLockCola)}, 5},
                {Is(&L::IsColaReady), {Off(&L::SetLockCola)}, 6},
                {Holds(1), {}, 7},
                {Is(&L::IsColaPreparing), {On(&L::SetLockCola)}, 8},
                {Is(&L::IsColaReady), {Off(&L::SetLockCola)}, 9},
                {Holds(2), {On(&L::SetLockCola), Off(&L::SetLockIce)}, 10},
                {Is(&L::IsIceTaken),
                 {On(&L::SetLockIce), Off(&L::SetLockCustomers), Off(&L::SetLockQuilla)},
                 11},
                {[](L& level) { return level.ItemsQuillaHas_Count(true) == 0; },
                 {On(&L::SetLockCustomers)},
                 12},
                Read(13, 5),
            },
    };
}

// Once the dish with sauce is ordered, everything is opened except the queue, so the player
// finishes it freely while the last text stands for seven seconds. The queue opens when the lesson
// ends.
static TTopic MakeSauce() {
    return {
        .start = {On(&L::SetLockAll), Off(&L::SetLockCustomerQueue)},
        .frames =
            {
                {kSomebodyWaits,
                 {On(&L::SetLockCustomerQueue), On(&L::SetClockStopped), On(&L::SetCustomersDenyDecreaseMood),
                  Off(&L::SetLockCustomerPlaces, 4)}},
                {kSomebodySits, {On(&L::SetLockAll)}, 1},
                {Ordered(kFishWithSauce), {Off(&L::SetLockAll), On(&L::SetLockCustomerQueue)}},
                Read(2, 7),
            },
    };
}

// RemovePlanks is called after the first second and again from the end actions. The second call
// covers a lesson that is left before its first frame is over; in a full run it happens twice, so
// RemovePlanks has to bear that.
static TTopic MakeCar() {
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped)},
        .frames =
            {
                Read(0, 1,
                     {On(&L::SetCustomersDenyDecreaseMood),
                      [](TPSTutorial&, L& level) { level.RemovePlanks(); }}),
                Read(1, 5, {Off(&L::SetLockCustomerQueue)}),
                {Is(&L::IsCarAppeared),
                 // The seats stay locked: the guest who waits is the next lesson's, which needs her order.
                 {Off(&L::SetLockAll), On(&L::SetLockCustomerPlaces, 6), On(&L::SetLockCustomerQueue),
                  On(&L::SetCustomersDenyDecreaseMood)},
                 2},
                {Not(&L::IsCarAppeared), {}, 3},
            },
        .end = {[](TPSTutorial&, L& level) { level.RemovePlanks(); }},
    };
}

static TTopic MakeDessert() {
    // The first frame opens two places and then locks one again. As the count means the first
    // ones, only the second place is left for the guest.
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped)},
        .frames =
            {
                Read(0, 2, {Invite(1), Off(&L::SetLockCustomerPlaces, 2), On(&L::SetLockCustomerPlaces, 1)}),
                {kSomebodySits, {On(&L::SetLockAll)}, 1},
                {Ordered(kSalad)},
                Read(2, 7,
                     {Off(&L::SetLockCookPizza), Off(&L::SetLockTakePizza), Off(&L::SetLockCustomers),
                      Off(&L::SetLockQuilla)}),
                {[](L& level) {
                     // Asked again on each call, so the three locks below follow the guest: open
                     // while the salad is ordered, shut once it is no longer ordered, open again
                     // with the dessert.
                     const bool wantsDessert = level.IsItemOrdered(sPSItemInfo::kDessert);
                     const bool waits = wantsDessert || level.IsItemOrdered(kSalad);
                     level.SetLockCookPizza(!waits); // while the guest eats there is nothing to do
                     level.SetLockTakePizza(!waits);
                     level.SetLockCustomers(!waits);
                     // On the call that ends this frame waits is true as well, so cooking, taking
                     // and the guests are left open when the actions add the dessert.
                     return wantsDessert;
                 },
                 {On(&L::SetDessertCustomerWantDessert), Off(&L::SetLockCustomers), Off(&L::SetLockDessert)}},
                {[](L& level) { return !level.IsItemOrdered(sPSItemInfo::kDessert); },
                 {On(&L::SetLockAll)},
                 3},
                Read(4, 5),
            },
    };
}

// Orders are refused until the photo is over, so the guests cannot move on to their meal during
// the first texts. The power-up frame also ends when nobody sits any more; if there was no
// power-up, the last question, Not(CelebrityPowerUp), is then true at once and the lesson does not
// hang.
static TTopic MakeCelebrity() {
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped)},
        .frames =
            {
                Read(0, 2, {Off(&L::SetLockCustomerPlaces, 2), Invite(2), On(&L::SetCustomersDenyOrder)}),
                {kNobodyWaits, {On(&L::SetLockAll)}, 1},
                {Is(&L::IsRequestingPhoto), {Off(&L::SetLockCustomerPlaces, 2)}},
                {Not(&L::IsRequestingPhoto),
                 {Off(&L::SetLockAll), Off(&L::SetCustomersDenyOrder), On(&L::SetLockCustomerQueue)},
                 2},
                {Either(Is(&L::CelebrityPowerUp), kNobodySits),
                 // Who has both hands full must be able to empty them first.
                 {On(&L::SetLockAll), Off(&L::SetLockCustomerPlaces, 2), Off(&L::SetLockTrashbin)}},
                {Not(&L::CelebrityPowerUp), {}, 3},
            },
    };
}

static TTopic MakeSenior() {
    // Once somebody waits, the rest runs on time alone: three texts of seven seconds, 21 in all,
    // with the queue locked and the mood held.
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped), Off(&L::SetLockCustomerQueue)},
        .frames =
            {
                {kSomebodyWaits,
                 {On(&L::SetLockCustomerQueue), On(&L::SetLockCustomersInQueue, 1),
                  On(&L::SetCustomersDenyDecreaseMood)}},
                Read(1, 7),
                Read(2, 7),
                Read(3, 7),
            },
    };
}

// The machines that are new tonight; each has the frame after its number.
static void GoToNewMachine(TPSTutorial& lesson, L&) {
    // Runs after NextFrame, so the frame is at least 1 and frame n stands for machine n - 1. If
    // only machines 1 and 3 are new, the lesson goes from frame 0 to 1, skips to 2 for machine 1,
    // and nine seconds later skips 3 and stops at 4 for machine 3.
    while (lesson.GetFrame() <= kMachineCount && !IsMachineNew(EMachine(lesson.GetFrame() - 1)))
        lesson.NextFrame();
    // The bound is checked again because the loop may have run past the last machine; that frame
    // has none to mark.
    if (lesson.GetFrame() <= kMachineCount) SetMachineExplained(EMachine(lesson.GetFrame() - 1));
}

static TTopic MakeObjects() {
    // The last frame has no action, as no machine follows it. The first waits two seconds and only
    // leads to the first new machine.
    return {
        .start = {On(&L::SetLockAll), On(&L::SetClockStopped)},
        .frames = {Read(0, 2, {GoToNewMachine}), Read(0, 9, {GoToNewMachine}), Read(0, 9, {GoToNewMachine}),
                   Read(0, 9, {GoToNewMachine}), Read(0, 9)},
        .makesSense =
            [](L&) {
                // With none of these new, GoToNewMachine would skip each frame and the lesson
                // would show nothing.
                return IsMachineNew(kMachineCoffee) || IsMachineNew(kMachineJukebox) ||
                       IsMachineNew(kMachineChili) || IsMachineNew(kMachineWarmer);
            },
        .comesAgain = true,
    };
}

// About the shop that opens after the evening. What to touch there the shop shows itself.
static TTopic MakeShop() {
    // Frame 0 never has a text, so it takes no time. The ten after it last five seconds each, 50
    // in all, unless framescount in the texts ends the lesson sooner.
    return {.frames = {Read(0, 0), Read(0, 5), Read(0, 5), Read(0, 5), Read(0, 5), Read(0, 5), Read(0, 5),
                       Read(0, 5), Read(0, 5), Read(0, 5), Read(0, 5)}};
}

// Which lesson has which name

static void OpenEverything(TPSTutorial&, L& level) {
    // Has the signature of an action so that FindPSTopic can put it into the end lists. The
    // destructor runs those even when a lesson is left midway, so a hold that a new lesson
    // introduces needs its release here or in that lesson's own end.
    level.SetLockAll(false);
    level.SetLockCustomersInQueue(false, 64);
    level.SetCustomersDenyDecreaseMood(false);
    level.SetCustomersDenyOrder(false);
    level.SetDessertCustomerWantDessert(false);
    level.SetLeftStDenyOverCook(false);
    level.SetRightStDenyOverCook(false);
    level.SetLeftStDenyLoseHeart(false);
    level.SetRightStDenyLoseHeart(false);
    level.SetDenyGrandmaHearts(false);
    level.SetClockStopped(false);
}

const TTopic* FindPSTopic(const str& name) {
    // Built at the first call and kept until the program ends. That also puts it after the file's
    // own questions, such as kSomebodySits, which the topics copy, as long as no static
    // initializer calls this function.
    static const std::map<std::string, TTopic> kTopics = [] {
        std::map<std::string, TTopic> topics = {
            {"general", MakeGeneral()},
            {"complex_dish", MakeComplexDish()},
            {"day_dish", MakeDishOfTheDay()},
            {"cola", MakeCola()},
            {"sauce", MakeSauce()},
            {"car", MakeCar()},
            {"dessert", MakeDessert()},
            {"celebrity", MakeCelebrity()},
            {"senior", MakeSenior()},
            {"objects", MakeObjects()},
            {"shop", MakeShop()},
        };
        // Put in front, so a topic's own end actions have the last word: the car lesson ends with
        // OpenEverything, then RemovePlanks.
        for (auto& [name, topic] : topics) topic.end.insert(topic.end.begin(), OpenEverything);
        return topics;
    }();
    const auto found = kTopics.find(name.get_utf8());
    // The pointer leads into the static map. It stays valid, and the caller must not delete it.
    return found == kTopics.end() ? nullptr : &found->second;
}
