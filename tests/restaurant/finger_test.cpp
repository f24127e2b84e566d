// The finger and the guests, in the real restaurants.

#include "engine/files/xml.h"
#include "game/log_ride/lr_customer.h"
#include "game/log_ride/lr_customer_queue.h"
#include "game/log_ride/lr_level.h"
#include "game/pirate_ship/ps_customer.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_level.h"
#include "game/progress/user_data.h"
#include "game/restaurant/place_holder.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Plays whole evenings in two restaurants, levels 8 and 18, and checks what taps and drags do to
// the guests. Open puts the test's own timetable into a copy of the level, starts the game on it
// and makes the view that the tests read. Input goes through the game driver as screen
// coordinates, and the results come back as task counts, guest states and places. Tasks pile up in
// the level's chain, so a test that counts them repeatedly must drop them in between.
constexpr int kSnack = 4;

// An evening with guests of the test's own
class Finger : public testing::TestWithParam<int> {
protected:
    Finger()
        : mGame(BundleFolder(), {.fast = true}) {}
    // The callback copies the current level element into mLevel, takes out its numbered lines and
    // appends the caller's. The other attributes and children of the level stay as they were.
    void Open(const char* guests) {
        OpenLevel(mGame, GetParam(), [&] {
            TUserData* progress = TUserData::GetInstance();
            mLevel.InsertEndChild(*progress->mLevelElem);
            TiXmlElement* level = mLevel.RootElement();
            for (int line = 1; line <= TTimetable::kLines; ++line)
                if (TiXmlElement* old = level->FirstChildElement("line" + std::to_string(line)))
                    level->RemoveChild(old);
            TiXmlDocument lines;
            // A document needs a single root, so the caller's lines are wrapped in one.
            // InsertEndChild stores a copy of each, which lets this document die with the
            // callback.
            ParseXml(&lines, ("<lines>" + std::string(guests) + "</lines>").c_str());
            for (auto* line = lines.RootElement()->FirstChildElement(); line;
                 line = line->NextSiblingElement())
                level->InsertEndChild(*line);
            // A raw pointer into mLevel, which is a member so that the element outlives the
            // callback.
            progress->mLevelElem = level;
        });
        SkipLessons(mGame);
        mView = TRestaurantView::Make();
        ASSERT_TRUE(mView);
    }
    // Levels up to 10 use the pirate ship's guests, later ones the log ride's. The order is a code
    // as in the timetable, and each queue class translates it into its own form.
    std::unique_ptr<TGuest> Make(int type, int order) const {
        std::unique_ptr<TGuest> guest;
        if (GetParam() <= 10) {
            auto customer = std::make_unique<TPSCustomer>();
            customer->mOrderId = TPSCustomerQueue::GetItemOfCode(order);
            guest = std::move(customer);
        } else {
            auto customer = std::make_unique<TLRCustomer>();
            customer->mOrder = TLRCustomerQueue::ConverCustomerOrder(order);
            guest = std::move(customer);
        }
        guest->SetCustomerType(type);
        guest->SetColor(kColorRed);
        guest->Init();
        guest->SetState(kGuestAppears);
        return guest;
    }

    // Only one of the two restaurants is open, so the other one's instance may be null and is
    // skipped.
    void DropTasks() const {
        if (TPSLevel* level = TPSLevel::GetInstance()) level->DropChain();
        if (TLRLevel* level = TLRLevel::GetInstance()) level->DropChain();
    }

    // Members are destroyed in reverse order: the view goes first, then the document, and the
    // driver last.
    TGameDriver                      mGame;
    TiXmlDocument                    mLevel;
    std::unique_ptr<TRestaurantView> mView;
};
INSTANTIATE_TEST_SUITE_P(Levels, Finger, testing::Values(8, 18));

TEST_P(Finger, EveryWishBelongsToWhoeverHasIt) {
    Open("<line1><customer1 type='1' color='1' order_1='4'/></line1>"
         "<line7><customer1 type='1' color='1' order_1='4' order_2='4' order_3='4'/></line7>");
    const std::vector<TSeat*>& seats = mView->GetSeats();
    for (TSeat* seat : seats) seat->SetCustomer(Make(0, kSnack));
    mGame.RunSeconds(8);
    const TPoint        snacks = GetParam() <= 10 ? TPoint{677, 290} : TPoint{600, 285};
    // Three fixed points on the screen, as many as line7 has orders; the loop below adds one for
    // each seat.
    std::vector<TPoint> wishes = {{850, 34}, {904, 34}, {955, 34}};
    for (const TSeat* seat : seats) {
        // A mirrored seat has its cloud on the left and higher up, 52 to the left and 113 above
        // the guest, instead of 52 to the right and 72 above.
        const TVec2 wish =
            seat->GetCustomerPosition() + (seat->IsMirrored() ? TVec2(-52, -113) : TVec2(52, -72));
        wishes.push_back({int(wish.x), int(wish.y)});
    }
    for (const TPoint& wish : wishes) {
        SCOPED_TRACE(wish.x);
        mGame.Tap(snacks.x, snacks.y);
        mGame.Tap(wish.x, wish.y);
        // One task for the snack and one for the wish. The count holds in each round only because
        // the chain is emptied after it.
        EXPECT_EQ(mView->CountTasks(), 2);
        DropTasks();
    }

    // Two who pose
    seats[0]->SetCustomer(Make(kGuestCelebrity, kSnack));
    seats[1]->SetCustomer(Make(0, kSnack));
    // Both seats have new guests, so the links between customers are refreshed before anybody is
    // expected to pose.
    TPlaceHolder::GetInstance()->UpdateCustomerLinks();
    ASSERT_TRUE(mGame.RunUntil([&] { return seats[0]->GetGuest()->GetState() == kGuestPoses; }));
    mGame.RunSeconds(0.5);
    const TVec2 pose = seats[0]->GetCustomerPosition() + TVec2(21, -155);
    mGame.Tap(int(pose.x), int(pose.y));
    EXPECT_EQ(mView->CountTasks(), 1);

    // Somebody in the air when the game pauses
    ASSERT_TRUE(mView->GetLine().GetGroup(0));
    const TGuest& waits = *mView->GetLine().GetGroup(0)->GetGuests()[0];
    const TVec2   home = waits.GetPlace();
    mGame.Press(int(home.x), int(home.y) - 60);
    mGame.Move(500, 450);
    mGame.RunFrames();
    EXPECT_NE(waits.GetPlace().x, home.x);
    mGame.SetActive(false);
    // No frame runs after the pause, so the guest must be back in place at once.
    EXPECT_EQ(waits.GetPlace().x, home.x);
    EXPECT_FALSE(mView->GetLine().GetGroup(0)->IsGrabbed());
}

TEST_P(Finger, TakesWhomItTouchesOfAPair) {
    Open("<line1><customer1 type='1' color='1' count='2' order_1='4'/><customer2 color='2' "
         "order_1='4'/></line1>");
    mGame.RunSeconds(3);
    const TGuestGroup* pair = mView->GetLine().GetGroup(0);
    ASSERT_TRUE(pair);
    // A copy, because a press changes the order inside the group: whoever is touched becomes its
    // first guest.
    const std::vector<TGuest*> guests = pair->GetGuests();
    ASSERT_EQ(guests.size(), 2u);
    for (const TGuest* guest : guests) {
        mGame.Press(int(guest->GetPlace().x), int(guest->GetPlace().y) - 60);
        EXPECT_EQ(pair->GetGuests()[0], guest);
        mGame.Release();
        mGame.RunFrames(2);
    }
}

} // namespace
