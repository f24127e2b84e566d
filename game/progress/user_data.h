#pragma once

#include "engine/core/singleton.h"
#include "engine/script/lua_bindings.h"
#include "game/data/enums.h"
#include "game/data/level_data.h"
#include "game/scene/event.h"

#include <array>

class TiXmlElement;

// The current player's progress. The settings load it with the player's profile. Screens and levels read and write most
// of it directly and say when it is to be saved: what a level changes lies in mLevel until UpdateLevelData stores it in
// the level's record.
//
// Levels count from 1 to 50, ten a world. The gold mine's lie behind them: only developers get there, and their records are
// not saved. Lua: GetCurrLevelNum(), SetCurrLevelNum(level), GetHighLevelNum(), GetCurrGameMode().
class TUserData : public Singleton<TUserData> {
public:
    enum EGameMode { kStory = 0, kExpert = 1 }; // further ones: nothing is stored
    static constexpr int kLevels = 50, kLevelsInWorld = 10, kMedals = 35;
    static constexpr int kLastGoldMineLevel = kLevels + kLevelsInWorld;

    TUserData();

    void Save(); // the records with the rest, to the disk
    void Load(); // forgets what was not saved and selects the saved level
    // Puts mLevel into its record, and saves; after the shop only what was bought
    void UpdateLevelData(bool afterShop);
    void UpdateDishDay(); // only the dishes of the day, and without saving

    void   SetCurrLevelNum(unsigned level); // also the current one again: everything of it is read anew
    int    GetCurrLevelNum() const { return GetBlock().curLevel; }
    eWorld GetWorld() const { return GetWorldByNumber(mWorld); }
    void   SetHighLevelNum(unsigned level, bool force, bool bothModes); // without either flag it only rises
    int    GetHighLevelNum() const;                                     // 0: a new player

    void SetGameMode(int mode); // through the settings' SetCurrentGameMode, which others hear of too
    int  GetCurrGameMode() const { return mGameMode; }
    bool IsStored() const { return mGameMode == kStory || mGameMode == kExpert; }

    int         GetCash() const; // the shop's: the best scores of this world's earlier levels
    float       GetLevelTime() const { return mTimeLeft; }
    TLevelData& GetHighLevelDataForWorld(int /*world*/) { return mLevel; }
    bool        IsWorldShowed(int world) const; // 1 to 5
    void        EarnAllMedals() {}              // a medal must be earned

    // One for the story, one for the experts
    struct TBlock {
        int                                            curLevel = 1, highLevel = 0;
        std::array<TLevelData, kLastGoldMineLevel + 1> levels;       // by level; 0 is before the first
        std::array<int, 6>                             worldShown{}; // by world, from 1 on
        std::array<int, 7>                             comicShown{}; // by the comic's number
        int tutorialState = -1; // for the metrics: -1 none, 0 shown, 1 skipped
        int coffeeHintShown = 0, jukeboxHintShown = 0, chiliHintShown = 0, heaterHintShown = 0;
    };
    TBlock&       GetBlock() { return mBlocks[size_t(mModeBlock)]; }
    const TBlock& GetBlock() const { return mBlocks[size_t(mModeBlock)]; }

    int                   mGameMode = kStory;
    int                   mModeBlock = 0;
    std::array<TBlock, 2> mBlocks;

    int        mWorld = 1, mLevelInWorld = 1; // both numbers from 1 on
    TLevelData mLevel;                        // being played
    TLevelData mPrevLevel;                    // the one before it

    // Of the configuration; null until it is loaded
    const TiXmlElement* mLevelElem = nullptr;
    const TiXmlElement* mPrevLevelElem = nullptr; // also null for a world's first level
    const TiXmlElement* mPathElem = nullptr;

    float mLevelTime = 0, mTimeLeft = 0; // seconds
    int   mGoal = 0, mMinGoal = 0;
    int   mExpertGoal = 0; // for three stars, in either mode

    std::array<int, kMedals> mMedal{}, mMedalS{}; // earned; earned and seen on the medals screen

private:
    template <class Visitor>
    void VisitSaved(Visitor visit);
    void ReadLevelPack();
    void ReadApprenticeGoals();
    void LogHighScore();
    void EarnMedals();

    OV51::TLuaBindings mLua;
    TSubscription      mOnPlayer, mOnGameMode;
};
