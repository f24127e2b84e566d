/*
 * Shows the levels of one restaurant at a time and sends the player on into the chosen one.
 * Buttons for the levels of all restaurants are made once, out of Lua text, and ShowLevels picks
 * those of mShownCafe. The current level is kept in TUserData: buttons and scripts set it there,
 * and OnTaskAnimate reads it back for the texts and the fire. Init has to read the places before
 * PostChildrenInit makes the buttons, and these must exist before ShowLevels looks for them.
 */
#include "game/menu/map.h"

#include "engine/render/renderer.h"
#include "engine/render/sprite.h"
#include "engine/script/bind.h"
#include "engine/text/string_table.h"
#include "engine/windows/button.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/menu/anim_image.h"
#include "game/online/local_notifications.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TMap, TWindow)

static constexpr int kWorldsToShow = 5;

static int GetCafe(int level) {
    // Levels and restaurants both count from 1, hence the -1 and the +1: with ten levels in a
    // world, level 10 gives 9 / 10 + 1 = 1 and level 11 gives 10 / 10 + 1 = 2.
    return (level - 1) / TUserData::kLevelsInWorld + 1;
}

static int GetHighestLevel() { // a new player's first level is open, too
    return std::max(TUserData::GetInstance()->GetHighLevelNum(), 1);
}

static str GetText(const str& label, const str& argument = str()) {
    return TPlatform::GetInstance()->GetStringTable()->GetString(label, argument);
}

TMap::TMap()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("SetDifficulty", this, &TMap::SetDifficulty);
    mLua.Member("ChooseRestaurant", this, &TMap::ChooseRestaurant);
    mLua.Function(
        "GetLevelResult", +[](int level) {
            // A number out of range gives 0, like a level not yet won, and is kept away from the
            // array below, which is used from index 1. A won level gives 1, one with
            // expertcollected set gives 2.
            if (level < 1 || level > TUserData::kLevels) return 0;
            const TLevelData& record = TUserData::GetInstance()->GetBlock().levels[size_t(level)];
            return record.expertcollected ? 2 : record.levelhighscore > 0 ? 1 : 0;
        });
    TPlatform::SetConfig("qk_context", "");
    TUtils::GetInstance()->SetFadeCount(0);
}

TMap::~TMap() = default;

void TMap::Init(TWindowStyle& style) {
    TWindow::Init(style);
    // The first world counts as seen from the start, so OpenWorlds has no news of it.
    TUserData::GetInstance()->GetBlock().worldShown[1] = 1;
    mBackground = TSprite::Create(10, TResourceManager::GetInstance()->GetTexture("map/background"));
    mBackground->SetPosition({512, 384});
    for (int i = 0; i < int(mButtonPos.size()); ++i)
        mButtonPos[size_t(i)] = {style.GetInt(str::getFormatted("bx%d", i + 1)),
                                 style.GetInt(str::getFormatted("by%d", i + 1))};
    mFireOffset = {style.GetInt("fire_off_x"), style.GetInt("fire_off_y")};
    StartWindowAnimation(0);
}

void TMap::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    TResourceManager* resources = TResourceManager::GetInstance();
    mFire = FindChild<TAnimImage>("fire");
    if (mFire) mFire->SetTexture(resources->GetAnimTexture("map/pan_fire"));
    if (auto* smoke = FindChild<TAnimImage>("smoke"))
        smoke->SetTexture(resources->GetAnimTexture("map/smoke"));
    if (TAudioManager* audio = TAudioManager::GetInstance()) audio->PlayMapMusic();
    AddButtons();

    TUserData* progress = TUserData::GetInstance();
    // Taken before SelectCafe runs, since the script changes the current level. The min brings a
    // level that is still locked down to the highest open one.
    const int  current = std::min(progress->GetCurrLevelNum(), GetHighestLevel());
    mShownCafe = std::min(GetCafe(current), kCafes);
    TWindowManager::GetInstance()->GetScript()->DoLuaString(str::getFormatted("SelectCafe(%d);", mShownCafe));
    // The script chose the highest level there; the player comes back to the one that he left.
    if (GetCafe(current) == mShownCafe) progress->SetCurrLevelNum(unsigned(current));
    ShowLevels();

    TSettings* settings = TSettings::GetInstance();
    // The question returns with the map until it is answered: the callback marks it as dismissed
    // after a yes and after a no.
    if (settings->GetNotificationsAlertDismissed() || !TLocalNotifications::IsAvailable()) return;
    TLocalNotifications::DisplayNotificationAlert(
        [](bool accepted) {
            TMetrics::NotificationsAnswered(accepted);
            TSettings::GetInstance()->SetNotificationsAlertDismissed(true);
            TSettings::GetInstance()->SetNotificationsState(accepted);
        },
        GetText("notifications.prompt_title"), GetText("notifications.prompt_body"),
        GetText("notifications.prompt_button_no"), GetText("notifications.prompt_button_yes"));
}

// Levels

void TMap::AddButtons() {
    const TUserData* progress = TUserData::GetInstance();
    for (int level = 1; level <= kCafes * TUserData::kLevelsInWorld; ++level) {
        // The places repeat from one restaurant to the next: with ten of them, levels 1, 11 and 21
        // share the first. ShowLevels keeps such buttons from being seen at once.
        const TPoint& place = mButtonPos[size_t(level - 1) % mButtonPos.size()];
        const bool    asExpert = progress->GetBlock().levels[size_t(level)].expertcollected == 1;
        if (level > GetHighestLevel())
            AddLockedButton(level, place);
        else
            AddButton(level, place, asExpert ? "MapExpertButtonGraphics" : "MapGoalButtonGraphics");
    }
}

// The exchange yields true for one button at most, so the later ones join its radio group,
// whichever restaurant they belong to. The name of the graphics ends in the restaurant's number,
// as in MapGoalButtonGraphics2. Numbered placeholders let the level stand in the name, the text
// and the command.
void TMap::AddButton(int level, const TPoint& place, const char* graphics) {
    TWindowManager::GetInstance()->DoLuaString(
        this, str::getFormatted(
                  "MakeDialog{ Button{ name = 'level%1%', x = %2%, y = %3%, type = kRadio, group = %4%,"
                  " graphics = %5%%6%, sound = 'audio/sfx/menu/click_level_button',"
                  " CreateMapRadioButtonText(%1%), command = function() SetCurrLevelNum(%1%) end } }",
                  level, place.x, place.y, std::exchange(mNewRadioGroup, false) ? "true" : "false", graphics,
                  GetCafe(level)));
}

// It has neither a command nor the radio type, so pressing it leaves the current level alone and
// the group does not include it.
void TMap::AddLockedButton(int level, const TPoint& place) {
    TWindowManager::GetInstance()->DoLuaString(
        this, str::getFormatted("MakeDialog{ Button{ name = 'level%d', x = %d, y = %d,"
                                " graphics = MapLockedButtonGraphics%d } }",
                                level, place.x, place.y, GetCafe(level)));
}

void TMap::ChooseRestaurant(int cafe) {
    mShownCafe = cafe;
    SetText("cafe_name_st",
            cafe >= 1 && cafe <= 6 ? GetText(str::getFormatted("cafe_%d_name", cafe)) : str());
    // Takes the restaurant's last level or the highest open one, whichever is lower: with ten
    // levels each and 14 open, restaurant 1 gives 10 and restaurant 2 gives 14. Restaurant 3 gives
    // 14 as well, which is not one of its own, so UpdateFire hides the fire.
    TUserData::GetInstance()->SetCurrLevelNum(
        unsigned(std::min(GetHighestLevel(), cafe * TUserData::kLevelsInWorld)));
    ShowLevels();
}

void TMap::ShowLevels() {
    const int current = TUserData::GetInstance()->GetCurrLevelNum();
    for (int level = 1; level <= kCafes * TUserData::kLevelsInWorld; ++level) {
        TButton* button = FindChild<TButton>(str::getFormatted("level%d", level));
        if (!button) continue;
        button->SetFlag(kVisible, GetCafe(level) == mShownCafe);
        if (level == current) button->SetOn(true);
    }
    UpdateFire();
}

void TMap::SetDifficulty(int mode) {
    // The mode has to be set first: the level is then set again under it, and the choice below
    // goes by that progress.
    TSettings::GetInstance()->SetCurrentGameMode(mode);
    TUserData* progress = TUserData::GetInstance();
    progress->SetCurrLevelNum(unsigned(progress->GetCurrLevelNum())); // anew, as it may be the other mode's
    TUtils* utils = TUtils::GetInstance();
    utils->SetLoadPart(TUtils::kPartRestaurant);
    // Who comes back to the very first evening wants to be shown everything again.
    if (progress->GetCurrLevelNum() == 1) cDataContainer::GetInstance()->SetInt("lesson_general", 0);
    // A comic tells how Quilla came to this restaurant; who closed the game before it sees it now.
    const int  world = progress->mWorld;
    const bool isFirstLevel = progress->mLevelInWorld == 1;
    // World 1 is left out, as the main menu shows the first comic to a new player.
    const bool isArrival = isFirstLevel && world > 1 && world <= kCafes;
    if (isArrival && !progress->GetBlock().comicShown[size_t(world)])
        ShowCutscene(world);
    else if (!isFirstLevel && progress->GetBlock().levels[size_t(progress->GetCurrLevelNum())].shopwaits)
        utils->PrepareLoadGame(); // he left between two evenings
    else
        utils->LuaLoader();
}

// A frame

bool TMap::OnTaskAnimate() {
    TUtils::GetInstance()->UpdateTimers();
    OpenWorlds();
    UpdateTexts();
    UpdateFire();
    return true;
}

void TMap::OpenWorlds() {
    TUserData* progress = TUserData::GetInstance();
    for (int world = 1; world <= std::min(GetCafe(GetHighestLevel()), kWorldsToShow); ++world) {
        if (progress->IsWorldShowed(world)) continue;
        // Marked and saved before the announcement: this runs with each frame, and an unmarked
        // world would play the sound and call the script again and again.
        progress->GetBlock().worldShown[size_t(world)] = 1;
        progress->Save();
        TAudioManager::Play("audio/sfx/menu/location_unlock");
        TWindowManager::GetInstance()->GetScript()->DoLuaString(
            str::getFormatted("if ShowNewWorld then ShowNewWorld(%d) end", world));
    }
}

void TMap::UpdateTexts() {
    const TUserData*  progress = TUserData::GetInstance();
    const int         level = progress->GetCurrLevelNum();
    const TLevelData& record = progress->GetBlock().levels[size_t(level)];
    SetText("level_name", GetText("level", str::getFormatted("%d", level)));
    const bool isWon = record.levelhighscore > 0;
    SetText("bestscore", isWon ? str::getFormatted("%s %d", GetText("bestscoremap"), record.levelhighscore)
                               : GetText("notwonmap"));
    SetText("customerslost",
            isWon ? str::getFormatted("%s %d", GetText("customerslostmap"),
                                      record.customerslostontable + record.customerslostonqueue)
                  : str());
}

void TMap::SetText(const char* name, const str& text) {
    for (const str& window : {str(name), name + str("_shadow")}) {
        TText* found = FindChild<TText>(window);
        // UpdateTexts comes by with each frame, so a window that has the right words already is
        // left alone. The shadow is a second window with the same text, and either of them may be
        // missing.
        if (found && !(found->GetText() == text)) found->SetText(text);
    }
}

void TMap::UpdateFire() {
    if (!mFire) return;
    const TUserData* progress = TUserData::GetInstance();
    // mLevelInWorld counts from 1, the places from 0.
    const TPoint&    place = mButtonPos[size_t(progress->mLevelInWorld - 1)];
    mFire->SetWindowPos(place.x + mFireOffset.x, place.y + mFireOffset.y);
    // The current level can lie in another restaurant than the one shown, and the fire would then
    // burn at a button that is not its own.
    mFire->SetFlag(kVisible, GetCafe(progress->GetCurrLevelNum()) == mShownCafe);
}

void TMap::Draw() {
    TBegin2d in2d;
    mBackground->Draw(TDrawSpec());
}
