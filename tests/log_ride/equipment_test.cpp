/*
 * Sets up kitchen objects from scraps of XML, lets time pass in them with Run() and checks what
 * they give, refuse or show. Objects that make parts of their own, such as triggers, places and
 * blenders, are reached through Find(). Values that several objects share, such as points,
 * purchases and the apprentice's progress, are in the level of TUserData, which the tests write
 * directly. The second fixture adds files for scores and pictures and tells the visible sprites
 * apart by where they stand.
 */
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_juice_granny.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/log_ride/lr_simple_granny.h"
#include "game/log_ride/lr_trashbin.h"
#include "game/restaurant/gauge.h"
#include "game/scene/sprite_holder.h"

#include "tests/log_ride/kitchen.h"

using namespace OV51;

namespace {

TLRDish Dish(std::initializer_list<eProduct> products) {
    TLRDish dish;
    for (const eProduct product : products) dish.AddToOrder(product);
    return dish;
}

class Equipment : public Kitchen {};

TEST_F(Equipment, AnObjectIsHitWhereItStandsUnlessLocked) {
    TLRSource source;
    EXPECT_EQ(source.GetControlPoint(), (TPoint{-1, -1}));
    // The box is given by corners relative to pos, so it covers 290 to 310 by 190 to 210. The
    // point (5, 5) would be inside only if the position were left out.
    Init(source, "<meat><level1 pos='300 200' layer='7' product='meat_raw' control_pnt='20 15'>"
                 "<bbox a='-10' b='-10' c='10' d='-10' e='10' f='10' g='-10' h='10'/></level1></meat>");
    EXPECT_EQ(source.GetControlPoint(), (TPoint{20, 15}));
    EXPECT_EQ(source.GetLayer(), 7);
    EXPECT_EQ(source.Take(), kProductMeatRaw);
    EXPECT_TRUE(source.HitTest({305, 205}));
    EXPECT_FALSE(source.HitTest({5, 5}));
    source.SetLocked(true);
    EXPECT_FALSE(source.HitTest({305, 205}));

    TLRSource lost; // its file has nothing for it
    lost.Init(nullptr, nullptr);
    lost.SetupPos(nullptr);
    EXPECT_EQ(lost.Take(), kProductNone);
}

TEST_F(Equipment, AnEveningWithoutFilesHasNothingToCookWith) {
    mTutorial.reset(); // the level has one of its own
    TLevelData& owned = TUserData::GetInstance()->mLevel;
    // Some equipment is marked as owned, so that the missing stations below come from the missing
    // files and not from an empty purchase list.
    owned.upgmeatst1 = owned.upgcoffee = owned.upgjukebox = owned.upgheater = owned.dishday1count = 1;
    TLRLevel level;
    for (int i = 0; i < 10; ++i) level.Update(0.1f);
    for (const auto& object : level.GetObjects())
        EXPECT_FALSE(object->IsObjectID(kObjectStation) || object->IsObjectID(kObjectSource));
}

TEST_F(Equipment, SaladsWaitOnTheirPlaces) {
    TLRSimpleGranny granny(1);
    Init(granny, "<granny cooking_time1='2' install_time='0' move_speed='1000' max_order_count='4'"
                 " offset_granny='20 0' offset_granny_work='60 0'><order_button product='salad_red'/>"
                 "<level1><place offset='0 0' quality_time='3'/></level1></granny>");
    // Two salads are ordered although there is one place only; the second is needed for the
    // waiting below.
    Find<TLRTrigger>()->Interact();
    Find<TLRTrigger>()->Interact();
    // Longer than the 2 seconds of cooking and shorter than the 3 seconds of quality that follow.
    Run(granny, 2.5);
    TLRPlace& place = *Find<TLRPlace>();
    EXPECT_EQ(place.GetProductType(), kProductSaladRed);
    EXPECT_TRUE(place.IsQuality());
    mTutorial->StartStep(kTutorialHhEyesBegin);
    // The salad is now older than its 3 seconds, and the tutorial step just begun does not keep it
    // fresh.
    Run(granny, 3.5);
    EXPECT_FALSE(place.IsQuality());
    // The second salad is ready, but the first still lies on the only place, so the cook stands
    // holding it.
    EXPECT_EQ(granny.GetWorkState(), TLRTableCook::kHolding);
    EXPECT_EQ(place.Take(), kProductSaladRed);
    // Taking the first salad freed the place. Half a second is enough to lay down the second,
    // which starts with its quality.
    Run(granny, 0.5);
    EXPECT_TRUE(place.IsQuality());
    granny.ActivateProductTrigger(kProductSaladRed, false);
    // The trigger has been switched off, so this must order nothing. The place is emptied next,
    // and 5 seconds would be plenty for a salad that takes 2.
    Find<TLRTrigger>()->Interact();
    place.Take();
    Run(granny, 5);
    EXPECT_EQ(place.Take(), kProductNone);
}

TEST_F(Equipment, JuicesWaitInTheirBlenders) {
    TLRJuiceGranny granny(2);
    Init(granny, "<granny cooking_time2='2' move_speed='1000' max_order_count='4'>"
                 "<order_button product='orange_juice'/><level1><place quality_time='3'/></level1></granny>");
    Find<TLRTrigger>()->Interact();
    Find<TLRTrigger>()->Interact();
    Run(granny, 1.5);
    EXPECT_EQ(Find<TLRBlender>()->GetProductType(), kProductNone); // still running
    // The first juice has long been ready and stays in the blender until it is taken.
    Run(granny, 10);
    EXPECT_EQ(Find<TLRBlender>()->Take(), kProductOrangeJuice);
    // Three seconds are enough for the 2 seconds that the second juice needs and leave it within
    // its quality time.
    Run(granny, 3);
    EXPECT_TRUE(Find<TLRBlender>()->IsQuality());
}

TEST_F(Equipment, TheChopperFillsTheBowl) {
    TLRMeatChopper chopper;
    TLRMincedMeat  bowl;
    Init(chopper, "<chopper><level1><work raw='meat_raw' time='1'/></level1></chopper>");
    Init(bowl, "<bowl><level1 texture='people/visitor' product='cutlet_raw' capacity='2'/></bowl>");
    // The chopper knows nothing of the bowl; the finished work fills it through this event.
    chopper.mCompleted.Add(new MethodDelegate0(&bowl, &TLRMincedMeat::FillMeat));
    EXPECT_EQ(bowl.Take(), kProductNone);
    // The bowl holds 2. The first round fills it and takes one, and the second fills it up to 2
    // again instead of 3. After the second taking one is left, as the lines below the loop check.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(chopper.Run(kProductMeatRaw));
        Run(chopper, 1.1);
        EXPECT_TRUE(chopper.IsEmpty());
        EXPECT_EQ(bowl.Take(), kProductCutletRaw); // what is left when it is filled again does not count
    }
    EXPECT_EQ(bowl.Take(), kProductCutletRaw);
    EXPECT_EQ(bowl.Take(), kProductNone);
}

TEST_F(Equipment, AHolderGivesBackAllOfTheDish) {
    TLRHolder holder;
    Init(holder, "<holder><level1/></holder>");
    TLRDish dish = Dish({kProductCutlet, kProductBreadForMeat});
    dish.mChili = true;
    dish.mQuality = 2;
    holder.PutItem(dish);
    // A full holder ignores a further dish: what comes back is the first one, with neither its
    // products nor its quality changed.
    holder.PutItem(Dish({kProductCola})); // it is full
    TLRDish back;
    holder.GetItem(back);
    EXPECT_EQ(back.mList, dish.mList);
    EXPECT_TRUE(back.mChili);
    EXPECT_EQ(back.mQuality, 2);
    EXPECT_TRUE(holder.IsEmpty());
}

TEST_F(Equipment, TheDishOfTheDayLastsForItsPortions) {
    TLRDishOfTheDay counter;
    Init(counter,
         "<counter><level1 pos='9 9' hit_pos='100 100'><bbox a='-5' b='-5' c='5' d='-5' e='0' f='9'/>"
         "</level1></counter>");
    // The point is right, but a counter without dishes cannot be hit. The hit area goes by hit_pos
    // and not by pos, as the same point shows once there are dishes.
    EXPECT_FALSE(counter.HitTest({100, 100}));
    counter.AddDishes(Dish({kProductCutlet, kProductSouseRed}), 2);
    EXPECT_TRUE(counter.HitTest({100, 100}));
    TLROrder order(kProductCutlet, kProductCola);
    // Takes out of the order what the dish of the day already provides: the cutlet goes and the
    // cola stays.
    counter.FilterProducts(order);
    EXPECT_TRUE(order.Compare(kProductCola));
    TLRDish taken;
    counter.GetItem(taken);
    // The dish is already filled, so this second call must add nothing to it.
    counter.GetItem(taken);
    EXPECT_TRUE(taken.Compare({kProductCutlet, kProductSouseRed}));
    taken = Dish({kProductCola});
    counter.GetItem(taken);
    EXPECT_TRUE(taken.Compare(kProductCola));
    // A portion is still there. Of the three calls only the first was served, and those that
    // changed nothing must not use up the second portion.
    EXPECT_TRUE(counter.GetOrder().FindProduct(kProductCutlet));
}

TEST_F(Equipment, ChiliIsEnoughForOneDish) {
    TLRChili chili;
    Init(chili, "<chili><level1 time_recharge='5'/></chili>");
    // Together with the next run this makes 5.1 seconds, just past the 5 of the recharge. Taking
    // the chili starts that wait again.
    Run(chili, 4.9);
    EXPECT_FALSE(chili.Take());
    Run(chili, 0.2);
    EXPECT_TRUE(chili.IsHighLighted());
    EXPECT_TRUE(chili.Take());
    EXPECT_FALSE(chili.Take());
}

TEST_F(Equipment, TheJukeboxRestsIsTunedAndPlays) {
    TLRJukeBox box;
    Init(box, "<box><level1 tune_time='2' rest_time='10'/></box>");
    EXPECT_FALSE(box.Interact());
    Run(box, 10.1);
    EXPECT_TRUE(box.Interact());
    // A further touch while it is being tuned is still accepted; once it is tuned, touches are
    // refused.
    EXPECT_TRUE(box.Interact());
    Run(box, 2.1);
    EXPECT_EQ(box.GetState(), TLRJukeBox::kTuned);
    EXPECT_FALSE(box.Interact());
    // The state is set from outside here, since tuning ends in kTuned and not in playing. The 10
    // seconds of rest_time then lead from playing back to ready.
    box.SetState(TLRJukeBox::kPlaying);
    Run(box, 10.1);
    EXPECT_EQ(box.GetState(), TLRJukeBox::kReady);
}

TEST_F(Equipment, TheApprenticeIsCalledWhenThePointsAreThere) {
    TLevelData& level = TUserData::GetInstance()->mLevel;
    const char* file = "<caller><level1><bbox a='-5' b='-5' c='5' d='-5' e='0' f='9'/></level1></caller>";
    // Both values mean that no apprentice can be called: the object cannot be hit and stays in its
    // filling state.
    for (const int nobody : {0, TLevelData::kNoApprentice}) {
        level.apprenticeNeeded = nobody;
        TLRHelpCaller caller;
        Init(caller, file);
        Run(caller, 1);
        EXPECT_FALSE(caller.HitTest({0, 0}));
        EXPECT_EQ(caller.GetState(), TLRHelpCaller::kFill);
    }
    level.apprenticeNeeded = 100;
    TLRHelpCaller caller;
    Init(caller, file);
    EXPECT_TRUE(caller.HitTest({0, 0}));
    // One point short of the 100 needed, so the state must not change yet; it does at exactly 100.
    level.apprenticeCollected = 99;
    Run(caller, 0.1);
    EXPECT_EQ(caller.GetState(), TLRHelpCaller::kFill);
    level.apprenticeCollected = 100;
    Run(caller, 0.1);
    EXPECT_EQ(caller.GetState(), TLRHelpCaller::kReady);
    caller.Call();
    Run(caller, 0.1);
    EXPECT_EQ(caller.GetState(), TLRHelpCaller::kWork);
    // The caller follows the level's values at its next update. The points go back to 0 together
    // with the flag, so that it returns to filling.
    level.apprenticeWorking = false;
    level.apprenticeCollected = 0;
    Run(caller, 0.1);
    EXPECT_EQ(caller.GetState(), TLRHelpCaller::kFill);
}

TEST_F(Equipment, ABarFillsFromBelowWhereItStands) {
    const auto texture = TResourceManager::GetInstance()->GetTexture("people/visitor.png");
    const int  width = texture->GetWidth(), height = texture->GetHeight();
    const auto bar = TSprite::Create(0, texture);
    FillFromBelow(*bar, GetShare(1, 4));
    // A quarter keeps the lowest quarter of the picture: with a height of 100 the cut begins at
    // 75. The sprite's bottom edge must stay where the whole picture had it, so the bar grows
    // upwards.
    EXPECT_EQ(bar->mSpec.sourceRect, (TRect{0, height * 3 / 4, width, height}));
    // The bottom edge of the whole picture, in its middle
    EXPECT_EQ(bar->GetRect({}).bottom, height / 2);
    // With nothing needed the share is full, which also keeps a zero from being divided by. More
    // than is needed, as 5 of 4, is cut to 1 as well.
    for (const float nothingToDo : {0.0f, -1.0f}) EXPECT_EQ(GetShare(5, nothingToDo), 1);
    EXPECT_EQ(GetShare(5, 4), 1);
}

constexpr char kScores[] = "<scores food_loss='-10'/>";
// Each x serves as the name of its picture: 1, 2 and 3 are single products, 12 and 23 are pairs
// drawn as one, and 100, 200 and 300 are the plate, the chili and the quality mark.
constexpr char kItems[] = "<items><item type='cola' pos='1 0' texture='people/visitor'/>"
                          "<item type='ice' pos='2 0' texture='people/visitor'/>"
                          "<item type='dessert' pos='3 0' texture='people/visitor' plate='1'/>"
                          "<override product='cola' product2='ice' pos='12 0' texture='people/visitor'/>"
                          "<override product='ice' product2='dessert' pos='23 0' texture='people/visitor'/>"
                          "<plate pos='100 0'/><chili pos='200 0'/><quality pos='300 0'/></items>";

class Dishes : public Kitchen {
protected:
    Dishes()
        : Kitchen({{"log_ride/scores.xml", kScores}, {"log_ride/items.xml", kItems}}) {}

    // Where the pictures are that show
    static std::set<int> GetShown() {
        std::set<int> shown;
        for (const auto& sprite : TSpriteHolder::GetInstance()->GetChildren())
            if (sprite->IsVisible()) shown.insert(int(sprite->mSpec.matrix.m[2].x));
        // Only the whole part of x is kept, and pictures at the same x count once, so the test
        // data must keep them apart.
        return shown;
    }
    using TShown = std::set<int>;
};

TEST_F(Dishes, EachVisitHasItsCheckMark) {
    cPointerVisual marks;
    marks.Init(Xml("<checkmarks count='3'><mark_1 offset='1 0'/><mark_2 offset='2 0'/><mark_3 offset='3 0'/>"
                   "</checkmarks>"));
    marks.SetPosition({10, 0});
    EXPECT_EQ(GetShown(), TShown());
    marks.SetQueueNumber(5);
    // The marks stand at 11, 12 and 13, and the first call shows the last of them. The number
    // passed in does not choose the mark: each call adds one, and the fourth finds none left.
    EXPECT_EQ(GetShown(), (TShown{13}));
    for (int i = 6; i < 9; ++i) marks.SetQueueNumber(i); // one more than there are
    EXPECT_EQ(GetShown(), (TShown{11, 12, 13}));
    marks.Reset();
    EXPECT_EQ(GetShown(), TShown());
}

TEST_F(Dishes, EachProductIsInOnePicture) {
    TLRDishVisual visual;
    EXPECT_EQ(GetShown(), TShown());
    visual.Setup(TLROrder(kProductCola, kProductIce, kProductDessert));
    // The ice could pair with the cola as 12 or with the dessert as 23. It is drawn with the
    // dessert only, so the cola keeps its own picture. An order shows no plate, although the
    // dessert asks for one; the dish below does.
    EXPECT_EQ(GetShown(), (TShown{1, 23}));
    TLRDish dish = Dish({kProductDessert});
    dish.mChili = true;
    dish.mQuality = 1;
    visual.Setup(dish);
    EXPECT_EQ(GetShown(), (TShown{3, 100, 200, 300}));
    visual.SetVisible(false);
    EXPECT_EQ(GetShown(), TShown());
    visual.SetVisible(true);
    visual.StartEat();
    // Eating draws the meal at three quarters of its size, which moves 3 to 2.25 and the plate
    // from 100 to 75. The chili and quality marks disappear.
    EXPECT_EQ(GetShown(), (TShown{int(3 * 0.75f), 75}));
    visual.ForceEmptyPlate();
    EXPECT_EQ(GetShown(), (TShown{75}));
}

TEST_F(Dishes, AMealLeavesTheLeftoversOfOnePicture) {
    TLRDishVisual visual;
    visual.Setup(TLROrder(kProductCola, kProductDessert));
    visual.SetEatTime(14.1f); // of 7 frames each
    visual.StartEat();
    // These 13 seconds are still short of 14.1; the 15 steps after them make 14.5 and end the
    // meal.
    for (int i = 0; i < 130; ++i) visual.Update(0.1f);
    EXPECT_TRUE(visual.IsEating());
    for (int i = 0; i < 15; ++i) visual.Update(0.1f);
    EXPECT_FALSE(visual.IsEating());
    // Two products were on the dish, yet only one picture of leftovers remains beside the plate.
    EXPECT_EQ(GetShown().size(), 2u); // with the plate
}

TEST_F(Dishes, RubbishIsThrownAwayFirstAndGoodFoodCosts) {
    TLRScoreSys score;
    score.Init();
    // If one hand holds rubbish and the other good food, only the rubbish goes. A dish thrown away
    // costs 10 points however many products it has, as the potato with cola shows, and two dishes
    // cost 20. Dirty tableware and a bare skewer cost nothing.
    const struct {
        TLRDish first, second;
        bool    firstStays, secondStays;
        int     lost;
    } kCases[] = {
        {Dish({kProductPotatoBad}), Dish({kProductCutlet}), false, true, 10},
        {Dish({kProductDirtyPlate}), Dish({kProductDirtyGlass}), false, false, 0},
        {Dish({kProductCutlet}), Dish({kProductSkewer}), true, false, 0},
        {Dish({kProductPotatoBad, kProductCola}), {}, false, false, 10},
        {Dish({kProductCutlet}), Dish({kProductCola}), false, false, 20},
    };
    TLRTrashbin bin;
    Init(bin, "<bin><level1 texture='people/visitor'/></bin>");
    TLRDish nothing, nothingToo;
    // With both hands empty there is nothing to throw away, and the answer is false.
    EXPECT_FALSE(bin.PutItems(nothing, nothingToo));
    int& points = TUserData::GetInstance()->mLevel.levelscore;
    for (const auto& test : kCases) {
        points = 100;
        // Copies, because PutItems empties the dishes that it throws away.
        TLRDish first = test.first, second = test.second;
        EXPECT_TRUE(bin.PutItems(first, second));
        EXPECT_EQ(!first.IsEmpty(), test.firstStays);
        EXPECT_EQ(!second.IsEmpty(), test.secondStays);
        EXPECT_EQ(100 - points, test.lost);
    }
}

} // namespace
