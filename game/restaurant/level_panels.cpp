/*
 * Fills the boards before and after a level with text, points and a lamp animation, and turns the
 * player's answer into a line of Lua. The family's name passes through Lua() and ToMap() to form
 * the names of the functions called. Score, goals and game mode are read from TUserData when they
 * are needed. The start board also has a winking sprite, made in Init and lit in OnEntered, and
 * swaps its button when it flies and when it hides.
 */
#include "game/restaurant/level_panels.h"

#include "engine/core/platform.h"
#include "engine/render/animated_sprite.h"
#include "engine/text/string_table.h"
#include "engine/windows/text.h"
#include "game/audio/audio_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/metrics.h"
#include "game/progress/user_data.h"

using namespace OV51;

// Functions of Lua carry the family's name in capitals.
static str Lua(const str& family, const char* function) {
    std::string prefix = family.to_string();
    for (char& letter : prefix) letter = char(std::toupper(letter));
    return str(prefix) + "_" + function;
}

// The pause that LevelStart set is taken off first: "ps" gives "SetGamePause(false) PS_ToMap()".
static str ToMap(const str& family) {
    return "SetGamePause(false) " + Lua(family, "ToMap()");
}

str TLevelPanel::GetText() const {
    // Without a text there is no lookup, and the board stays blank.
    if (mText.empty()) return "";
    const TUserData* progress = TUserData::GetInstance();
    const char*      label = progress->mGameMode == TUserData::kStory ? "story_%d_" : "expert_%d_";
    return TPlatform::GetInstance()->GetStringTable()->GetString(
        str::getFormatted(label, progress->GetCurrLevelNum()) + mText);
}

void TLevelPanel::PostChildrenInit(TWindowStyle& style) {
    TFlyingPanel::PostChildrenInit(style);
    TText* points = mText.empty() ? nullptr : FindChild<TText>("points");
    if (!points) return;
    const TUserData* progress = TUserData::GetInstance();
    const int        score = progress->mLevel.levelscore;
    // Only a won level below the expert goal asks for more. With goals of 500 and 800, a score of
    // 650 shows "points_succeed_more" with 650 and 800, and a score of 900 shows "points_succeed"
    // with 900 and 500.
    const bool       missesStars = mText == "succeed" && score < progress->mExpertGoal;
    points->SetText(TPlatform::GetInstance()->GetStringTable()->GetString(
        "points_" + mText + (missesStars ? "_more" : ""), str::getFormatted("%d", score),
        str::getFormatted("%d", missesStars ? progress->mExpertGoal : progress->mGoal)));
}

TStartPanel::TStartPanel(const str& family)
    : TLevelPanel({family + "_panel", Lua(family, "HideStartPanel")}, "intro",
                  "SetPauseMenuCanShow(true) SetConfirmExitCanShow(true) SetGamePause(false)", ToMap(family))
    , mFamily(family) {}

void TStartPanel::Init(TWindowStyle& style) {
    TFlyingPanel::Init(style);
    mWink = MakeAnimation("ui/levelintro/quilla_wink");
    mWinkPosition = StyleVec2(style, "wink");
}

void TStartPanel::PostChildrenInit(TWindowStyle& style) {
    TLevelPanel::PostChildrenInit(style);
    TAudioManager::Play("audio/sfx/game_interface/panel_appear");
}

// The live button and its dead twin are switched together, so that one of them shows and never
// both.
void TStartPanel::ShowButton(bool live) {
    ShowChild(mFamily + "_start", live);
    ShowChild(mFamily + "_start_dis", !live);
}

void TStartPanel::OnEntered() {
    Light(mWink, mWinkPosition, "main");
}

void TStartPanel::OnFly() {
    ShowButton(true);
}

void TStartPanel::OnHide() {
    ShowButton(false);
}

void TStartPanel::OnLeft(int) {
    TMetrics::SwitchToStory();
}

void TStartPanel::PostDraw() {
    // Before the base class draws, so that whatever it draws lies over the wink.
    DrawOnBoard(mWink);
    TFlyingPanel::PostDraw();
}

TWinPanel::TWinPanel(const str& family)
    : TLevelPanel({family + "_panel", Lua(family, "HideWinPanel")}, "succeed",
                  "SetGamePause(false) " + Lua(family, "NextLevel()")) {}

str TWinPanel::GetLampAnimation() const {
    const TUserData* progress = TUserData::GetInstance();
    return progress->mLevel.levelscore >= progress->mExpertGoal ? "expert" : "goal";
}

TFailPanel::TFailPanel(const str& family)
    : TLevelPanel({family + "_panel", Lua(family, "HideFailPanel"), family + "_tryagain"}, "fail",
                  "SetGamePause(false) " + Lua(family, "ResetLevel(true)"), ToMap(family)) {}
