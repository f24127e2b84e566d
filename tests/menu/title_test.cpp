// The title screen and what opens from it, played as a player does: with the finger and the keyboard.

#include "engine/sound/sound_manager.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// A quarter of the pixels shows a screen well enough and keeps the stored pictures small.
TImage Half(const TImage& picture) {
    TImage half{picture.width / 2, picture.height / 2, {}};
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            int sum[3] = {};
            for (int i = 0; i < 4; ++i) {
                const TColor32 pixel = picture.At(2 * x + i % 2, 2 * y + i / 2);
                sum[0] += pixel.Red();
                sum[1] += pixel.Green();
                sum[2] += pixel.Blue();
            }
            half.pixels.push_back(
                TColor32(uint8_t(sum[0] / 4), uint8_t(sum[1] / 4), uint8_t(sum[2] / 4), 255));
        }
    return half;
}

class Title : public testing::Test {
protected:
    Title() {
        EXPECT_TRUE(WaitForMainMenu(game));
        game.RunFrames(15);
    }
    void Tap(int x, int y) {
        game.Tap(x, y);
        game.RunFrames(10);
    }

    TGameDriver game{BundleFolder()};
};

} // namespace

TEST_F(Title, LooksAsItShould) {
    game.RunLua("SwapToModal('scripts/mainmenu.lua')"); // Quilla has moved since the program's start
    game.RunFrames(5);
    EXPECT_TRUE(WaitForMainMenu(game));
    ExpectPicture(Half(game.Capture()), "title");
    game.Press(795, 410);
    ExpectPicture(Half(game.Capture()), "title_pressed");
    game.Move(400, 700); // beside the button: no press
    game.Release();
    game.RunFrames(5);
    Tap(795, 610);
    ExpectPicture(Half(game.Capture()), "title_options");
}

TEST_F(Title, TellsWhoHasScoredMost) {
    for (const auto& [name, score] : {std::pair("Ann", 500), {"Ben <b>", 700}}) {
        game.RunLua(std::string("CreateUser('") + name + "')");
        TSettings::GetInstance()->mHiscores->LogScore(score);
    }
    Tap(795, 515);
    Tap(700, 450);
    const auto row = [this](int number) {
        const std::string n = std::to_string(number);
        return game.AskLua("GetLabel('" + n + "') .. GetLabel('name" + n + "') .. GetLabel('score" + n +
                           "')");
    };
    EXPECT_EQ(row(1), "1.Ben \\<b>700");
    EXPECT_EQ(row(2), "2.Ann500");
    EXPECT_EQ(row(3), "");
    EXPECT_FALSE(FindOnTop("nobody")->HasFlag(TWindow::kVisible));
    Tap(666, 217); // the experts
    EXPECT_EQ(game.AskLua("GetLabel('gamemode')"), "Expert");
    EXPECT_EQ(row(1), "");
    EXPECT_TRUE(FindOnTop("nobody")->HasFlag(TWindow::kVisible));
    Tap(512, 570);
    EXPECT_TRUE(FindOnTop("players"));
}

// The gap after a dialog, where the screen below closes as well, is never to be seen.
TEST_F(Title, NoFrameOnTheWayToTheFirstComicIsDark) {
    const auto brightness = [this] {
        const TImage picture = game.Capture();
        uint64_t     sum = 0;
        for (const TColor32 pixel : picture.pixels) sum += pixel.Red() + pixel.Green() + pixel.Blue();
        return double(sum) / double(picture.pixels.size());
    };
    Tap(795, 410);
    game.Type("Ben");
    game.RunFrames(10);
    const double asked = brightness();
    game.Type("\n");
    for (int i = 0; i < 12; ++i) EXPECT_GT(brightness(), asked * 0.95) << i;
    EXPECT_EQ(TWindowManager::GetInstance()->GetTopModalWindow()->GetName(), "comic");
}

TEST_F(Title, AHintGivesWayToWhatIsWrittenAndTheButtonBesideItComes) {
    game.RunLua(
        "DoModalString[[MakeDialog{ Window{ name = 'done' }, TextEdit{ name = 'field', label = 'Hint',"
        " w = 300, h = 60, font = gTextFont, clearinitial = true, enablewindow = 'done' } }"
        " KludgeSetFocus('field')]]");
    game.RunFrames(5);
    EXPECT_EQ(game.AskLua("GetLabel('field')"), "Hint");
    const auto isDoneShown = [] {
        return TWindowManager::GetInstance()->GetTopModalWindow()->GetChildWindow("done")->HasFlag(
            TWindow::kVisible);
    };
    game.Type("AB\b");
    EXPECT_EQ(game.AskLua("GetLabel('field')"), "A");
    EXPECT_TRUE(isDoneShown());
    game.Type("\b");
    EXPECT_FALSE(isDoneShown());
}

TEST_F(Title, LosingTheFocusPressesNothing) {
    game.Press(795, 410);
    game.RunFrames();
    game.SetActive(false);
    game.SetActive(true);
    game.RunFrames(5);
    EXPECT_EQ(game.AskLua("GetLabel('name')"), ""); // nobody is asked who plays
}

TEST_F(Title, TheSlidersAreHeardAtOnceAndKept) {
    Tap(795, 610);
    game.Drag(698, 223, 582, 223);
    EXPECT_NEAR(TSoundManager::GetInstance()->GetVolume(0), 0.5f, 0.1f);
    const float set = TSoundManager::GetInstance()->GetVolume(0);
    Tap(512, 565); // Done
    Tap(795, 610);
    EXPECT_NEAR(TSoundManager::GetInstance()->GetVolume(0), set, 0.002f);
}

TEST_F(Title, SwitchesActAtOnceAndStayAsTheyWereSet) {
    const auto getStates = [this] { return game.AskLua("tostring(IsMuted()) .. tostring(IsFullScreen())"); };
    EXPECT_EQ(getStates(), "falsefalse");
    Tap(795, 610);
    Tap(310, 375); // the switch itself
    EXPECT_EQ(TSoundManager::GetInstance()->GetVolume(0), 0);
    Tap(430, 445); // the words beside it
    EXPECT_EQ(getStates(), "truetrue");
    Tap(512, 565);
    game.RunLua("CreateUser('Ben')"); // whoever comes first hears it as it was set
    EXPECT_EQ(getStates(), "truetrue");
    Tap(795, 610); // they show what is set: another tap turns each back
    for (const int y : {375, 445}) Tap(310, y);
    EXPECT_EQ(getStates(), "falsefalse");
    EXPECT_FLOAT_EQ(TSoundManager::GetInstance()->GetVolume(0), 0.9f);
}

TEST_F(Title, PlayersComeAndAreForgotten) {
    Tap(795, 410);          // Play: the first time somebody has to say who plays
    game.Type("Zoë<b>😀\n"); // without what would be markup or could not be shown
    game.RunFrames(10);
    EXPECT_EQ(game.AskLua("GetUserName(GetCurrentUser())"), "Zoëb");
    game.RunLua("SwapToModal('scripts/mainmenu.lua')"); // back from the comic that a new player sees
    game.RunFrames(5);
    EXPECT_TRUE(WaitForMainMenu(game));
    Tap(795, 515);
    Tap(720, 230); // New
    game.Type("Ben\n");
    game.RunFrames(10);
    EXPECT_EQ(game.AskLua("GetUserName(GetCurrentUser())"), "Ben");
    Tap(720, 305); // Rename
    game.Type("\b\b\bZaki\n");
    game.RunFrames(10);
    EXPECT_EQ(game.AskLua("GetUserName(GetCurrentUser())"), "Zaki");
    Tap(720, 380); // Forget
    Tap(620, 475); // No
    EXPECT_EQ(game.AskLua("GetNumUsers()"), "2");
    Tap(720, 380);
    Tap(400, 475); // Yes
    EXPECT_EQ(game.AskLua("GetNumUsers()"), "1");
    EXPECT_EQ(game.AskLua("GetUserName(0)"), "Zoëb");
}

TEST_F(Title, WhoHasNoKeyboardPlaysAllTheSame) {
    Tap(795, 410);
    Tap(410, 500); // Done, with nothing written
    EXPECT_EQ(game.AskLua("GetUserName(GetCurrentUser())"), "Cook 1");
    EXPECT_EQ(TWindowManager::GetInstance()->GetTopModalWindow()->GetName(), "comic");
}

TEST_F(Title, ALongListScrollsAndItsRowsCanBeTapped) {
    game.RunLua("for i = 1, 9 do CreateUser('Cook ' .. i) end SetCurrentUser(0)");
    Tap(795, 515);
    game.Drag(400, 480, 400, 220); // over several rows, and none of them is meant
    game.RunFrames(5);
    EXPECT_EQ(game.AskLua("GetCurrentUser()"), "0");
    Tap(400, 480);
    EXPECT_EQ(game.AskLua("GetCurrentUser()"), "8");
    Tap(512, 565); // Done: beside the list the finger is still the buttons'
    EXPECT_EQ(game.AskLua("GetLabel('cook')"), "Tonight's cook: Cook 9");
}

TEST_F(Title, TheMapOpensAndLeadsBack) {
    game.RunLua("CreateUser('Ben')");
    TUserData::GetInstance()->SetHighLevelNum(1, false, false); // he has played before
    Tap(795, 410);
    EXPECT_EQ(game.AskLua("GetLabel('cafe_name_st')"), "The Salty Spoon");
    Tap(124, 250);
    EXPECT_EQ(game.AskLua("GetLabel('cafe_name_st')"), "The Deep Dish");
    Tap(50, 48);
    EXPECT_EQ(game.AskLua("GetLabel('cook')"), "Tonight's cook: Ben");
}
