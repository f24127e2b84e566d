#pragma once

#include "engine/storage/prefs_db.h"

#include <map>
#include <set>
#include <vector>

namespace OV51 {

// What the high scores keep on this machine, sealed in "user:hiscore.dat": a table for each game mode, and what
// belongs to a player. Each change is saved at once. Players go by their lasting ids.
class TLocalScores {
public:
    struct TRow {
        str  player, name;
        int  score = 0;
        str  gameData;
        bool submitted = false;
    };
    struct TPlayer {
        str           user, password; // the remembered login; no user: none
        std::set<int> medals;
        str           lastName; // as which he submitted last
        bool          lastAnonymous = false;
        int           lastScore = 0;
    };
    using TTable =
        std::vector<TRow>; // best first, equal ones in the order of their coming; a player has one row

    static constexpr int kModes = 5;

    TLocalScores();

    const TTable& GetTable(int mode) const { return mTables[size_t(mode)]; }
    int           Find(int mode, const str& player) const; // his row, or -1
    void          Log(int mode, const str& player, const str& name, int score, const str& gameData);
    void MarkSubmitted(int mode, const str& player, int score); // unless he has become better meanwhile
    void Rename(const str& player, const str& name);
    void Forget(const str& player); // his rows and all that belongs to him

    TPlayer GetPlayer(const str& player) const;
    void    SetPlayer(const str& player, const TPlayer& data);

private:
    void Load();
    void Save();

    TPrefsDB               mStore{"user:hiscore.dat"};
    TTable                 mTables[kModes];
    std::map<str, TPlayer> mPlayers;
};

} // namespace OV51
