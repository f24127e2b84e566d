// What a pile on Quilla's tray is worth, without pictures.

#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/minigames/mg_tutorial.h"
#include "game/minigames/stacker_level.h"
#include "tests/support/restaurant_services.h"

using namespace OV51;

namespace {

// Good products a to e and bad ones x (takes one along) and y (takes all), 20 high
std::string MakeProducts() {
    // The picture is the letter itself, so a pile can be read back as text. The 9 of y is more
    // than any pile in these tests holds, so it clears them all.
    const auto kinds = [](const std::string& names) {
        std::string text;
        for (const char name : names)
            text += "<" + std::string(1, name) + " picture='" + name + "' power='" +
                    (name == 'y' ? "9" : "1") + "' bbox='-10 -10;10 -10;10 10;-10 10'/>";
        return text;
    };
    return "<products><good>" + kinds("abcde") + "</good><bad>" + kinds("xy") + "</bad></products>";
}

class Stacker : public testing::Test {
protected:
    // The stride is how many equal products in a row make a serving. The level's own products come
    // at long intervals and hardly mix with those the tests let fall.
    explicit Stacker(int stride = 3)
        : mServices(
              {{"assets/config/minigame_stacker/products_pirate_ship.xml", MakeProducts()},
               {"assets/config/minigame_stacker/common.xml",
                "<common quilla_y='700' quilla_limit_left='0' quilla_limit_right='1000' "
                "product_finish_y='800'"
                " plate_bbox='-30 -5;30 -5;30 5;-30 5' product_slot_count='2' product_x_range='0 10'/>"},
               {"assets/config/minigame_stacker/level_default.xml",
                "<level time='60' bonus_time='5' diff_products_required='5' same_products_required='" +
                    std::to_string(stride) +
                    "'"
                    " product_delay_start='900 900' product_delay_finish='900 900' "
                    "product_good_speed_start='100'"
                    " product_good_speed_finish='100' product_bad_speed_start='100' "
                    "product_bad_speed_finish='100'/>"}}) {
        mTutorial.SkipAll(false);
    }

    static void Run(TZVStackerLevel& level) {
        TRestaurantServices::PassTime(100);
        TUtils::GetInstance()->UpdateTimers();
        level.Update(0.1f);
    }
    // Lets the products fall on the tray one after another. What the level then lets fall itself lands beside it.
    static std::string Catch(TZVStackerLevel& level, const std::string& products) {
        while (!level.IsPlaying()) Run(level);
        // The placeholder resolves to pirate_ship here, the one world whose products the
        // constructor supplies.
        const TiXmlElement* root = FindConfig("config/minigame_stacker/products_{world}.xml");
        for (const char product : products) {
            // Relies on the letters: x and y are bad, and a to e come before them.
            const bool isBad = product >= 'x';
            // The tray is at 700 and each product is 20 high, so the first is centred at 690, the
            // second at 670. Each appears right on top of the pile and is caught in the next step.
            level.CreateProduct(XmlChild(XmlChild(root, isBad ? "bad" : "good"), std::string(1, product)),
                                isBad, {level.GetTrayX(), 690.0f - 20 * float(level.GetStack().size())});
            Run(level);
        }
        std::string stack;
        for (const auto& each : level.GetStack()) stack += each->GetPicture().to_string();
        return stack;
    }

    TRestaurantServices mServices;
    TZVMgTutorial       mTutorial{kStacker};
};

} // namespace

// Three equal ones on top go and bring time; a pile of five goes as a whole and brings none. In
// abxbcde the x takes the first b, and the rest completes abcde. In aabcaab the a comes three
// times among the first five but never in a row, so the five go as a pile and ab is left.
TEST_F(Stacker, APileIsWorthAServingAsAWholeOrForThreeOfAKind) {
    const struct {
        const char *products, *left;
        int         servings;
        bool        bringsTime;
    } kCases[] = {
        {"aaa", "", 1, true},       {"abbb", "a", 1, true},    {"abcde", "", 1, false},
        {"abab", "abab", 0, false}, {"abx", "a", 0, false},    {"abcy", "", 0, false},
        {"xy", "", 0, false},       {"abxbcde", "", 1, false}, {"aabcaab", "ab", 1, false},
    };
    for (const auto& [products, left, servings, bringsTime] : kCases) {
        SCOPED_TRACE(products);
        TZVStackerLevel level;
        EXPECT_EQ(Catch(level, products), left);
        EXPECT_EQ(kStacker.GetServings(), servings);
        // The level starts with 60 seconds, and a case costs less than one. The bonus of 5
        // therefore leaves about 64, while without it the time is below 60.
        EXPECT_EQ(level.GetTimeLeft() > 60, bringsTime);
    }
}

struct FiveOfAKind : Stacker {
    FiveOfAKind()
        : Stacker(5) {}
};

// The fifth product fulfils both rules at once, five equal ones and a full pile, and must still
// give one serving.
TEST_F(FiveOfAKind, CountOnceThoughTheyAreAWholePileToo) {
    TZVStackerLevel level;
    EXPECT_EQ(Catch(level, "aaaaa"), "");
    EXPECT_EQ(kStacker.GetServings(), 1);
}

TEST_F(Stacker, OnlyTheTopOfThePileCatches) {
    TZVStackerLevel level;
    EXPECT_EQ(Catch(level, "ab"), "ab");
    const TiXmlElement* root = FindConfig("config/minigame_stacker/products_{world}.xml");
    // The products lie at 690 and 670, each reaching 10 up and down. At 695 a third is level with
    // the lower one and below the upper; at 640 it is clear above both.
    for (const float y : {695.0f, 640.0f}) { // one touches the lower product, the other comes from above
        // 15 to the side still overlaps, as products are 20 wide.
        level.CreateProduct(XmlChild(XmlChild(root, "good"), "c"), false, {level.GetTrayX() + 15, y});
        for (int i = 0; i < 15; ++i) Run(level);
        EXPECT_EQ(level.GetStack().size(), y > 690 ? 2u : 3u);
    }
}

TEST_F(Stacker, BadOnesComeInTenthsAndEveryKindBeforeAnyAgain) {
    // Shares are rounded down to whole tenths and kept between none and all: 0.25 gives 2 bad ones
    // in ten, 1.5 gives 10.
    for (const auto& [ratio, expected] :
         std::map<float, int>{{0.25f, 2}, {0.35f, 3}, {1.5f, 10}, {-1.0f, 0}}) {
        TZVStackerQueue            queue;
        int                        bad = 0;
        std::map<std::string, int> good;
        for (int i = 0; i < 10; ++i) {
            const auto next = queue.Next(ratio);
            // Good ones are counted by picture, so the size of the map is the number of different
            // kinds.
            next.isBad ? ++bad : ++good[next.kind->Attribute("picture")];
        }
        EXPECT_EQ(bad, expected);
        // With 3 bad ones there are 7 good ones, and these must show all five kinds before one
        // comes again.
        EXPECT_EQ(good.size(), size_t(std::min(10 - expected, 5)));
    }
}

// Passed over as the impatient do, step by step: the sky is never empty for good.
TEST_F(Stacker, TheLessonEndsHoweverItIsPassedOver) {
    // The constructor has skipped the lesson, so it has to be started over.
    mTutorial.Reset();
    TZVStackerLevel level;
    while (!level.IsPlaying()) Run(level);
    for (int step = 0; step < 7; ++step) {
        // This step is not skipped until it has begun by itself, which it must do within 100 steps
        // or ten seconds. The others are passed over at once, whether they have begun or not.
        if (mTutorial.GetStep() == 5) {
            for (int i = 0; i < 100 && !mTutorial.IsRunning(); ++i) Run(level);
            EXPECT_TRUE(mTutorial.IsRunning()); // a bad thing hangs in the air
        }
        mTutorial.SkipStep(true);
        // The level gets one step of time to act on the change before the next skip.
        Run(level);
    }
    EXPECT_TRUE(mTutorial.IsOver());
}
