/*
 * Keeps one block of level records for the story and one for experts, and moves them between the
 * settings' preferences and memory. Selecting a level copies its record into mLevel and reads its
 * goals from the configuration. Play and shop then change mLevel, and UpdateLevelData writes it
 * back to the record, updates score and medals and saves. Changes in mLevel that were not stored
 * are lost as soon as a level is selected, which Load and a change of block also do.
 */
#include "game/progress/user_data.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/script/bind.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/data_container.h"
#include "game/progress/medals.h"
#include "game/progress/settings.h"

using namespace OV51;

namespace {

// Keeps sums within an int: 61 level records of at most 10000000 each give 610000000.
constexpr int kMostSaved = 10000000;

// Worlds 1 to 3 lie in the folder version1 and later ones in version2, so world 4 reads
// config/levels/version2/pack4.xml.
TiXmlDocument* GetLevelFile(const char* kind, int world) {
    TResourceManager* resources = TResourceManager::GetInstance();
    const int         version = world <= 3 ? 1 : 2;
    return resources ? resources->GetXml(
                           str::getFormatted("config/levels/version%d/%s%d.xml", version, kind, world))
                     : nullptr;
}

// A level is found by its position among the root's children, so the order of elements in a pack
// matters. Level 23 takes pack 3 and steps over two siblings to the third.
const TiXmlElement* FindLevel(int level) { // null: not configured
    if (level < 1) return nullptr;
    const TiXmlDocument* pack = GetLevelFile("pack", (level - 1) / TUserData::kLevelsInWorld + 1);
    const TiXmlElement*  element =
        pack && pack->RootElement() ? pack->RootElement()->FirstChildElement() : nullptr;
    // A pack with too few elements ends the walk with null, which is then the result.
    for (int i = (level - 1) % TUserData::kLevelsInWorld; element && i > 0; --i)
        element = element->NextSiblingElement();
    return element;
}

} // namespace

// The mode is taken over before Load, so that Load selects the level of the right block. The
// subscriptions are members, and later changes of player or mode arrive through them. Without
// settings nothing is subscribed and Load fills in a new player's values.
TUserData::TUserData()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("GetCurrLevelNum", this, &TUserData::GetCurrLevelNum);
    mLua.Member("SetCurrLevelNum", this, &TUserData::SetCurrLevelNum);
    mLua.Member("GetHighLevelNum", this, &TUserData::GetHighLevelNum);
    mLua.Member("GetCurrGameMode", this, &TUserData::GetCurrGameMode);
    if (TSettings* settings = TSettings::GetInstance()) {
        SetGameMode(settings->mCurrentGameMode);
        mOnPlayer = settings->mPlayerChanged.Listen(new MethodDelegate0(this, &TUserData::Load));
        mOnGameMode = settings->mGameModeChanged.Listen(new MethodDelegate1(this, &TUserData::SetGameMode));
    }
    Load();
}

// Saving

// Everything that is saved: visit(key, value, the value of a new player).
template <class Visitor>
void TUserData::VisitSaved(Visitor visit) {
    static const TBlock kNewBlock;
    for (size_t i = 0; i < mBlocks.size(); ++i) {
        TBlock&    block = mBlocks[i];
        // Block 1 and the story's level 1 both have the prefix "1_", so a block's key must never
        // equal a level's key.
        const str  prefix = str::getFormatted("%d_", int(i));
        const auto visitField = [&](const char* key, int TBlock::*field) {
            visit(prefix + key, block.*field, kNewBlock.*field);
        };
        visitField("curlevel", &TBlock::curLevel);
        visitField("highlevel", &TBlock::highLevel);
        visitField("tutorialstate", &TBlock::tutorialState);
        visitField("coffeetutorialshowed", &TBlock::coffeeHintShown);
        visitField("jukeboxtutorialshowed", &TBlock::jukeboxHintShown);
        visitField("chilitutorialshowed", &TBlock::chiliHintShown);
        visitField("heatertutorialshowed", &TBlock::heaterHintShown);
        // Entry 0 stands for no world and is not saved.
        for (size_t n = 1; n < block.worldShown.size(); ++n)
            visit(prefix + str::getFormatted("worldshown%d", int(n)), block.worldShown[n], 0);
        for (size_t n = 0; n < block.comicShown.size(); ++n)
            visit(prefix + str::getFormatted("comicshown%d", int(n)), block.comicShown[n], 0);

        static const TLevelData kNewLevel;
        constexpr size_t        kSaved = kLevels + 1;
        // Numbers run on across the blocks: the story has 0 to 50, the experts 51 to 101. Expert
        // level 3 is thus 1 * 51 + 3 = 54. A different kLevels would shift the experts' keys.
        for (size_t level = 0; level < kSaved; ++level) {
            const str levelPrefix = str::getFormatted("%d_", int(i * kSaved + level));
            for (const auto& [key, field, isOwned] : TLevelData::GetSavedFields())
                visit(levelPrefix + key, block.levels[level].*field, kNewLevel.*field);
        }
    }
    for (size_t i = 0; i < kMedals; ++i) {
        visit(str::getFormatted("medal%d", int(i)), mMedal[i], 0);
        visit(str::getFormatted("medal_s_%d", int(i)), mMedalS[i], 0);
    }
}

// A value is compared with what the preferences would return, the default included. One that went
// back to its default is therefore still written over an older entry.
void TUserData::Save() {
    TSettings* settings = TSettings::GetInstance();
    if (!settings || !IsStored()) return;
    const int user = settings->GetCurrentUser();
    VisitSaved([&](const str& key, int value, int fallback) {
        // What was never touched needs no place: there are thousands of these.
        if (settings->mPrefs.GetInt(key, fallback, user) != value) settings->mPrefs.SetInt(key, value, user);
    });
    settings->mPrefs.Save();
}

// The order matters: first the values, then their limits, then the goals from the configuration,
// and only then the selection, which copies a finished record into mLevel. Medals come last
// because they look at all of it.
void TUserData::Load() {
    TSettings* settings = TSettings::GetInstance();
    const int  user = settings ? settings->GetCurrentUser() : -1;
    VisitSaved([&](const str& key, int& value, int fallback) {
        // Sums of many such values are taken.
        value = settings ? std::clamp(settings->mPrefs.GetInt(key, fallback, user), -kMostSaved, kMostSaved)
                         : fallback;
    });
    for (TBlock& block : mBlocks) {
        block.curLevel = std::clamp(block.curLevel, 1, kLevels);
        block.highLevel = std::clamp(block.highLevel, 0, kLevels);
        // VisitSaved does not reach the gold mine's records, so without this they would keep those
        // of the previous player.
        std::fill(block.levels.begin() + kLevels + 1, block.levels.end(), TLevelData());
        // Whoever has won and left before the next evening finds himself there.
        if (block.curLevel < block.highLevel && block.levels[size_t(block.curLevel) + 1].shopwaits)
            ++block.curLevel;
    }
    ReadApprenticeGoals();
    SetCurrLevelNum(unsigned(GetCurrLevelNum()));
    EarnMedals();
}

// Not saved, but the shop compares those of several levels.
void TUserData::ReadApprenticeGoals() {
    // Both blocks get the same goals, and no goal or one of 0 becomes kNoApprentice.
    for (int level = 1; level <= kLastGoldMineLevel; ++level) {
        const TiXmlElement* element = FindLevel(level);
        const int           points = element ? XmlInt(element, "apprentice_points") : 0;
        for (TBlock& block : mBlocks) {
            TLevelData& record = block.levels[size_t(level)];
            record.apprenticeNeeded = points > 0 ? points : TLevelData::kNoApprentice;
            record.apprenticeCollected = 0;
        }
    }
}

// Modes that are not stored leave at once, since they share the story's block and would overwrite
// its records.
void TUserData::UpdateLevelData(bool afterShop) {
    if (!IsStored()) return;
    TLevelData& record = GetBlock().levels[size_t(GetCurrLevelNum())];
    const int apprenticeNeeded = record.apprenticeNeeded; // the level's own, whatever was handed on to mLevel
    // Taken before anything is copied, while the record still holds the old best: 900 stays the
    // best after a game of 700.
    const int best = std::max(record.levelhighscore, mLevel.levelscore);
    record.CopyUpgrades(mLevel);
    record.apprenticeNeeded = apprenticeNeeded;

    if (afterShop) {
        cDataContainer* blackboard = cDataContainer::GetInstance();
        for (const char* key : {"dd_type_1", "dd_type_2", "dd_count_1", "dd_count_2"})
            if (blackboard) blackboard->SetInt(key, 0);
    } else {
        // Screens also store a level that was only selected. How it went before must outlive that.
        const bool wasPlayed =
            mLevel.customerstotal || mLevel.carstotal || mLevel.levelscore != record.levelscore;
        if (wasPlayed) {
            if (mExpertGoal > 0 && mLevel.levelscore >= mExpertGoal) mLevel.expertcollected = 1;
            // Once collected, the expert goal stays collected, even after a worse game.
            mLevel.expertcollected |= record.expertcollected;
            mLevel.levelhighscore = best;
            record.CopyResults(mLevel);
        }
        UpdateDishDay();
    }
    LogHighScore();
    // Must follow the copying and precede Save, so that a medal earned by this level is saved with
    // it.
    EarnMedals();
    Save();
}

void TUserData::UpdateDishDay() {
    TLevelData& record = GetBlock().levels[size_t(GetCurrLevelNum())];
    record.dishday1type = mLevel.dishday1type;
    record.dishday1count = mLevel.dishday1count;
    record.dishday2type = mLevel.dishday2type;
    record.dishday2count = mLevel.dishday2count;
}

// The total covers the records of the current block only, the gold mine's included.
void TUserData::LogHighScore() {
    TSettings* settings = TSettings::GetInstance();
    if (!settings) return;
    int score = 0;
    for (const TLevelData& level : GetBlock().levels) score += level.levelhighscore;
    settings->mHiscores->LogScore(score);
}

// Earned medals are reported again on each call, not just when they are new. kMedalCount must not
// exceed kMedals, the size of mMedal.
void TUserData::EarnMedals() {
    TSettings* settings = TSettings::GetInstance();
    for (int medal = 0; medal < kMedalCount; ++medal) {
        int& isEarned = mMedal[size_t(medal)]; // for good
        if (!isEarned && IsMedalEarned(EMedal(medal), *this)) isEarned = 1;
        if (isEarned && settings) settings->mHiscores->LogMedal(medal + 1); // which counts from 1
    }
}

// Levels

void TUserData::SetCurrLevelNum(unsigned level) {
    // A negative number from a caller arrives as a huge unsigned one and is refused here. A
    // refused level leaves the selection as it was.
    if (level < 1 || level > unsigned(IsCheatMode() ? kLastGoldMineLevel : kLevels)) return;
    TBlock& block = GetBlock();
    block.curLevel = int(level);
    // Level 20 gives world 19 / 10 + 1 = 2 and place 19 % 10 + 1 = 10. GetWorld reads mWorld, so
    // this comes before SetWorld.
    mWorld = (block.curLevel - 1) / kLevelsInWorld + 1;
    TResourceManager::SetWorld(GetWorld());
    mLevelInWorld = (block.curLevel - 1) % kLevelsInWorld + 1;

    // These are copies: later changes to mLevel do not touch the record until UpdateLevelData or
    // UpdateDishDay.
    mLevel = block.levels[level];
    mLevel.ClearCounters();
    mLevel.apprenticeWorking = false;
    // For level 1 this is entry 0, which exists for this purpose.
    mPrevLevel = block.levels[level - 1];
    ReadLevelPack();
}

// Relies on the level, the world and the mode being set already.
void TUserData::ReadLevelPack() {
    mLevelElem = FindLevel(GetCurrLevelNum());
    mPrevLevelElem = mLevelInWorld > 1 ? FindLevel(GetCurrLevelNum() - 1) : nullptr;
    const TiXmlDocument* paths = GetLevelFile("path", mWorld);
    mPathElem = paths ? paths->FirstChildElement("path") : nullptr;
    mLevelTime = mTimeLeft = XmlFloat(mLevelElem, "time");
    // Experts use the goals in the level's "experts" element if there is one, otherwise the common
    // ones. The time is the same for both.
    const TiXmlElement* forExperts = mGameMode == kExpert ? XmlChild(mLevelElem, "experts") : nullptr;
    const TiXmlElement* goals = forExperts ? forExperts : mLevelElem;
    mGoal = XmlInt(goals, "goal");
    mMinGoal = XmlInt(goals, "min_goal");
    mExpertGoal = XmlInt(goals, "expert_goal");
}

// The limit is applied while the number is still unsigned, so a huge one becomes 50. With
// bothModes the value may also fall, whatever force says.
void TUserData::SetHighLevelNum(unsigned level, bool force, bool bothModes) {
    const int value = int(std::min<unsigned>(level, kLevels));
    if (bothModes)
        for (TBlock& block : mBlocks) block.highLevel = value;
    else if (force || value > GetBlock().highLevel)
        GetBlock().highLevel = value;
}

// Modes that are not stored have no progress of their own and get the further of the two current
// levels.
int TUserData::GetHighLevelNum() const {
    return IsStored() ? GetBlock().highLevel : std::max(mBlocks[kStory].curLevel, mBlocks[kExpert].curLevel);
}

void TUserData::SetGameMode(int mode) {
    const int block = mode == kExpert ? 1 : 0;
    mGameMode = mode;
    // Further modes share block 0 with the story and use the same goals, so nothing has to be read
    // again between them.
    if (block == mModeBlock) return;
    mModeBlock = block;
    SetCurrLevelNum(unsigned(GetCurrLevelNum())); // or the other mode's level would be stored for this one
}

// At level 23 this adds the best scores of 21 and 22, and at the first level of a world it is 0. A
// negative score lowers the sum, and only the total is kept from falling below 0.
int TUserData::GetCash() const {
    if (!IsStored()) return 0;
    int           cash = 0;
    const TBlock& block = GetBlock();
    for (int level = (mWorld - 1) * kLevelsInWorld + 1; level < block.curLevel; ++level)
        cash += block.levels[size_t(level)].levelhighscore;
    return std::max(cash, 0);
}

// World 0 is refused although the array has an entry for it, and a value other than 1 counts as
// not shown.
bool TUserData::IsWorldShowed(int world) const {
    const auto& shown = GetBlock().worldShown;
    return world >= 1 && size_t(world) < shown.size() && shown[size_t(world)] == 1;
}
