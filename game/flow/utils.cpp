/*
 * Leads the game from one screen to the next and pauses its clocks. A part number is stored by
 * SetLoadPart, and LuaLoader turns it into a script path and swaps the top screen for it.
 * PrepareLoadGame and ToMiniGame pick the part from the player's progress, with substitutes for
 * scripts that a bundle lacks, and then load it. The constructor binds the steps that scripts may
 * take themselves, so the choice can come from Lua as well as from here.
 */
#include "game/flow/utils.h"

#include "engine/core/platform.h"
#include "engine/files/file.h"
#include "engine/platform/handheld_platform.h"
#include "engine/script/bind.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/data/resource_manager.h"
#include "game/progress/metrics.h"
#include "game/progress/user_data.h"

using namespace OV51;

namespace {

void RunLua(const str& text) {
    TWindowManager::GetInstance()->GetScript()->DoLuaString(text);
}

void SwapTo(const str& script) {
    // Room for the next screen's pictures. What the present one still shows goes with the change after this.
    TResourceManager::GetInstance()->ReleaseUnusedTextures();
    // The path stands between single quotes as it is, so it must not contain a quote or a
    // backslash.
    RunLua("SwapToModal('" + script + "')");
}

const char* GetScreen(int part) {
    switch (part) {
    case TUtils::kPartMainMenu:
        return "scripts/mainmenu.lua";
    case TUtils::kPartHiscores:
        return "scripts/hiscore.lua";
    case TUtils::kPartMap:
        return "scripts/chooserestaurant.lua";
    case TUtils::kPartHiddenObjects:
        return "scripts/minigame_hog/hog_loop.lua";
    case TUtils::kPartFlipThePlate:
        return "scripts/minigame_flip_the_plate/fp_loop.lua";
    case TUtils::kPartUpInTheAir:
        return "scripts/minigame_up_in_the_air/ua_loop.lua";
    case TUtils::kPartStacker:
        return "scripts/minigame_stacker/stacker_loop.lua";
    case TUtils::kPartPirateShip:
        return "scripts/pirate_ship/ps_game_loop.lua";
    case TUtils::kPartShop:
        return "scripts/sh_shop_loop.lua";
    case TUtils::kPartRestaurant:
    case TUtils::kPartCurrentRestaurant:
        // A restaurant means the one of the current world. The pirate ship has its own loop, so
        // the call goes round once more with that part; the other worlds fall through to the
        // shared loop.
        if (TUserData::GetInstance()->GetWorld() == kWorldPirateShip)
            return GetScreen(TUtils::kPartPirateShip);
        [[fallthrough]];
    case TUtils::kPartLogRide:
    case TUtils::kPartHauntedHouse:
    case TUtils::kPartSubmarine:
    case TUtils::kPartTreeTop:
        return "scripts/log_ride/lr_game_loop.lua";
    default:
        return nullptr;
    }
}

// Which game comes before a level, by world and level in it. Each game first comes where its tutorial does: flip the
// plate on 4, the hidden objects on 6, up in the air on 12 and the stacker on 23.
int GetMiniGame(eWorld world, int levelInWorld) {
    static constexpr const char* kGames[] = {"FFFFFHFHFH", "HUFHUFHUFH", "UFSHUFSHUF",
                                             "SHUFSHUFSH", "UFSHUFSHUF", "SHUFSHUFSH"};
    // The row is the world, counted from 0, and the letter is the level, counted from 1. World 2,
    // level 3 reads kGames[2][2], an 'S', and gives the stacker. 'F' has no case of its own and is
    // met by the default.
    switch (kGames[world][levelInWorld - 1]) {
    case 'H':
        return TUtils::kPartHiddenObjects;
    case 'U':
        return TUtils::kPartUpInTheAir;
    case 'S':
        return TUtils::kPartStacker;
    default:
        return TUtils::kPartFlipThePlate;
    }
}

// The screens that can be paused, by the names that their scripts give them
struct TPauseScreen {
    const char *screen, *script;
};
// The names must match those of the modal windows exactly. A new screen that can be paused needs
// an entry here, or OpenPauseScreen finds nothing for it.
constexpr TPauseScreen kPauseScreens[] = {
    {"fpminigame", "scripts/minigame_flip_the_plate/fp_pause.lua"},
    {"hogminigame", "scripts/minigame_hog/hog_pause.lua"},
    {"stackerminigame", "scripts/minigame_stacker/stacker_pause.lua"},
    {"uaminigame", "scripts/minigame_up_in_the_air/ua_pause.lua"},
    {"ps_level", "scripts/pirate_ship/ps_pause.lua"},
    {"lr_level", "scripts/log_ride/lr_pause.lua"},
};

} // namespace

TUtils::TUtils()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("SetGamePause", this, &TUtils::SetGamePause);
    mLua.Member("SetPauseMenuCanShow", this, &TUtils::SetPauseMenuCanShow);
    mLua.Member("SetConfirmExitCanShow", this, &TUtils::SetConfirmExitCanShow);
    mLua.Member("SetLoadPart", this, &TUtils::SetLoadPart);
    mLua.Member("LuaLoader", this, &TUtils::LuaLoader);
    mLua.Function("ShowCutscene", &ShowCutscene);
    mLua.Function(
        "LaunchPrivacyPolicy", +[] {
            const str page = TPlatform::GetConfig("privacyurl");
            if (!page.empty()) TPlatform::GetInstance()->OpenBrowser(page);
        });
}

// Time

void TUtils::SetGamePause(bool pause) {
    mTimer[kGameTime].Pause(pause);
    mTimer[kTutorialTime].Pause(pause);
    if (pause)
        TMetrics::StopTimers();
    else
        TMetrics::SwitchToStory();
}

// Screens

void TUtils::LuaLoader() {
    const char* script = GetScreen(mLoadPart);
    // An unknown part, such as the 0 it starts with, leaves the current screen and its pause
    // permissions as they are.
    if (!script) return;
    mPauseMenuCanShow = mConfirmExitCanShow = false; // until the new screen is ready for them
    SwapTo(script);
}

// A bundle may lack what comes between two evenings: then on to what comes after it.
static bool HasScreen(int part) {
    const char* script = GetScreen(part);
    // An unknown part has no path and counts as missing, before the file is asked for.
    return script && TFile::Exists(script);
}

void TUtils::PrepareLoadGame() {
    const TUserData* progress = TUserData::GetInstance();
    const int        level = progress->mLevelInWorld;
    const bool isFirstSteps = progress->mGameMode == TUserData::kStory && progress->GetCurrLevelNum() <= 3;
    // The first level of a world goes to the map, whatever the mode. In the story, levels 2 and 3
    // go straight to the restaurant, and from level 4 on the shop comes first. In another mode
    // level 2 already leads to the shop.
    SetLoadPart(level == 1 ? kPartMap : isFirstSteps ? kPartCurrentRestaurant : kPartShop);
    // ToMiniGame chooses a part and loads it itself, so LuaLoader must not run again after it.
    if (mLoadPart == kPartShop && !HasScreen(kPartShop)) return ToMiniGame();
    LuaLoader();
}

void TUtils::ToMiniGame() {
    const TUserData* progress = TUserData::GetInstance();
    const int        game = GetMiniGame(progress->GetWorld(), progress->mLevelInWorld);
    // Tries the game planned for this level, then flip the plate, then goes on to the restaurant,
    // which is taken without a look at its file.
    SetLoadPart(HasScreen(game)                ? game
                : HasScreen(kPartFlipThePlate) ? kPartFlipThePlate
                                               : kPartCurrentRestaurant);
    LuaLoader();
}

void TUtils::PrepareGuideContext(bool inShop) {
    const TUserData* progress = TUserData::GetInstance();
    // The guide's name for this world is set here by hand; the others use the name of their
    // folder.
    const str        world =
        progress->GetWorld() == kWorldTreeTop ? "tree_tops" : GetWorldFolder(progress->GetWorld());
    const char* mode = progress->mGameMode == TUserData::kExpert ? "expert" : "casual";
    // Level 7 of the tree tops in expert mode gives "tree_tops_level_07_expert", and their shop
    // "tree_tops_shop". The level always has at least two digits, and modes other than expert
    // count as casual.
    TPlatform::SetConfig(
        "qk_context", inShop ? world + "_shop"
                             : str::getFormatted("%s_level_%02d_%s", world, progress->mLevelInWorld, mode));
}

bool TUtils::OpenPauseScreen() {
    const TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    // The permission is withdrawn by LuaLoader on each change of screen and has to be given again
    // through SetPauseMenuCanShow.
    if (!mPauseMenuCanShow || !top) return false;
    for (const auto& [screen, script] : kPauseScreens) {
        if (top->GetName() != screen) continue;
        RunLua("DoModal( '" + str(script) + "' );");
        return true;
    }
    return false;
}

void ShowCutscene(int number) {
    constexpr int kFinal = 4;
    TUserData*    progress = TUserData::GetInstance();
    const str     scene = number == kFinal ? str("scripts/comics/comic_final/scene1.lua")
                                           : str::getFormatted("scripts/comics/comic%d/scene1.lua", number);
    const bool    isComic = number >= 1 && number <= kFinal;
    // The range is checked before the number is used as an index. The mark is set before the file
    // is looked for, so a comic that the bundle lacks counts as shown too.
    if (isComic) progress->GetBlock().comicShown[size_t(number)] = 1;
    if (!isComic || !TFile::Exists(scene)) {
        // The part chosen before is overwritten here, so a comic that can't be shown leads to the
        // map and not to where it would have led.
        TUtils::GetInstance()->SetLoadPart(TUtils::kPartMap);
        TUtils::GetInstance()->LuaLoader();
        return;
    }
    // Saves after the mark is set, so that the saved game knows of the final comic, and before the
    // swap. The other comics don't save here.
    if (number == kFinal) progress->Save();
    SwapTo(scene);
}

void TUtils::HideActivityIndicator() {
    THandheldPlatform::GetInstance()->StopActivityIndicator();
}
