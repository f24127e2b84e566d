/*
 * Holds the constants of the four minigames and builds blackboard keys, file paths, texts and
 * level files out of them. The constants never change while the program runs. What depends on the
 * player's place in the story is read from TUserData or cDataContainer at each call, so the
 * answers follow the progress and should not be kept across a change of level.
 */
#include "game/minigames/minigame.h"

#include "engine/core/platform.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"

using namespace OV51;

const TMinigame kFlipThePlate{
    .folder = "minigame_flip_the_plate",
    .name = "fp",
    .luaName = "Fp",
    .textName = "fp",
    .playMusic = &TAudioManager::PlayFPMusic,
    .hasBackground = true,
    .timerLayer = 10,
    .lessonWorld = kWorldPirateShip,
    .lessonLevel = 4,
    .lessonSteps = {"collect_plate_1", "collect_plate_2", "collect_plate_3", "collect_complete",
                    "collect_timer", "final_try_more"},
    .hasIntro = false,
    .servingsStep = 3,
    .lessonPays = true,
};

const TMinigame kHiddenObjects{
    .folder = "minigame_hog",
    .name = "hog",
    .luaName = "Hog",
    .textName = "hog",
    .playMusic = &TAudioManager::PlayHOGMusic,
    .hasBackground = false,
    .timerLayer = 5000,
    .lessonWorld = kWorldPirateShip,
    .lessonLevel = 6,
    .lessonSteps = {"intro_items", "collect_item_1", "collect_progress", "collect_item_2", "collect_complete",
                    "collect_timer", "final_try_more"},
    .hasIntro = true,
    .servingsStep = 4,
};

// The order of lessonSteps is a contract with eStTutorialStep in stacker_level.cpp, which counts
// the same steps from 0: "collect_same_food" has index 2, and so has kSameFood. Whoever adds or
// moves a step here must change the enum too. servingsStep is such an index as well: 1 is
// "collect_dish_1".
const TMinigame kStacker{
    .folder = "minigame_stacker",
    .name = "stacker",
    .luaName = "Stacker",
    .textName = "st",
    .playMusic = &TAudioManager::PlaySTMusic,
    .hasBackground = false,
    .timerLayer = 5000,
    .lessonWorld = kWorldHauntedHouse,
    .lessonLevel = 3,
    .lessonSteps = {"collect_diff_food", "collect_dish_1", "collect_same_food", "collect_dish_2",
                    "collect_timer", "collect_bad_food", "final_try_more"},
    .hasIntro = false,
    .servingsStep = 1,
};

const TMinigame kUpInTheAir{
    .folder = "minigame_up_in_the_air",
    .name = "ua",
    .luaName = "Ua",
    .textName = "ua",
    .playMusic = &TAudioManager::PlayUAMusic,
    .hasBackground = true,
    .timerLayer = 10,
    .lessonWorld = kWorldLogRide,
    .lessonLevel = 2,
    .lessonSteps = {"intro_ingredients", "collect_plate_1", "collect_plate_2", "collect_complete",
                    "collect_timer", "final_try_more"},
    .hasIntro = true,
    .servingsStep = 3,
};

str TMinigame::GetKey(const char* value) const {
    return str(name) + "_mg_" + value;
}

str TMinigame::GetFile(const char* file) const {
    return str(folder) + "/" + file;
}

str TMinigame::GetSound(const char* sound) const {
    return "audio/sfx/" + GetFile(sound);
}

// Takes two lookups: the blackboard gives the label that the level has set, and the string table
// gives the text for that label. For the stacker "msg_start" is looked up as "st_msg_start", with
// textName and not name.
str TMinigame::GetMessage(const char* message) const {
    const str label = cDataContainer::GetInstance()->GetStr(str(textName) + "_" + message, "");
    return TPlatform::GetInstance()->GetStringTable()->GetString(label);
}

int TMinigame::GetServings() const {
    return cDataContainer::GetInstance()->GetInt(GetKey("curr_subs"), 0);
}

bool TMinigame::IsLessonNext() const {
    const TUserData* progress = TUserData::GetInstance();
    return progress->mGameMode == TUserData::kStory && progress->GetWorld() == lessonWorld &&
           progress->mLevelInWorld == lessonLevel;
}

const TiXmlElement* TMinigame::FindLevel() const {
    const TUserData* progress = TUserData::GetInstance();
    // mLevelInWorld counts from 1 but the files from 0: world 2 with level 4 gives "level203.xml".
    const str own = str::getFormatted("level%d%02d.xml", progress->mWorld, progress->mLevelInWorld - 1);
    // The level's own file must stand first, since the first one found wins.
    for (const str& name : {own, str("level_default.xml")})
        if (const TiXmlElement* level = FindConfig("config/" + GetFile(name.get_utf8()))) return level;
    return nullptr;
}
