#pragma once

#include "engine/core/str.h"

#include <memory>

namespace OV51 {

// The high scores: a local table for each game mode, and the score service's tables. Scores are logged for the
// current player in the current game mode; a player has one row in a table, with his best score.
//
// The service is asked for one thing at a time: start a request, then poll GetServerRequestStatus. A new request
// takes the place of the running one. hiscore_service.md describes the service.
//
// Owned by the game's settings. Main thread only.
class TQkHiscores {
public:
    enum EUserScore { kUnsubmitted = 0, kOnServer = 1, kBest = 2 };
    enum ESubmitMode : unsigned { kScores = 1, kMedals = 2, kEverything = ~0u };

    TQkHiscores();
    ~TQkHiscores();

    // Who plays what
    void SetPlayer(const str& id, const str& name); // the id stays when the profile is renamed or moves
    void ForgetPlayer(const str& id);               // with his rows, his medals and his account
    void SetGameMode(int mode);                     // 0 story, 1 expert
    void LogScore(int score, const str& gameData = str());
    void LogMedal(int medal); // from 1 on

    // The tables; each out pointer may be null
    int  GetScoreCount(bool local) const; // local: of the current game mode, else the service's last one
    bool GetScore(bool local, int index, int* rank, str* name, bool* anonymous, int* score,
                  str* gameData) const;
    bool GetUserBestScore(EUserScore kind, int* score, int* rank = nullptr, str* gameData = nullptr) const;

    // The service
    int  GetCategoryCount() const;
    bool GetCategoryName(int index, str* name) const;
    void RequestCategoryInformation();
    void RequestScores(int category);
    // Without a password the name is nobody's account. remember keeps the account for the next time, false forgets it.
    bool SubmitData(const str& user, const str& password, bool remember, ESubmitMode mode);
    int  GetServerRequestStatus(str* error, bool* qualified); // 1 running, 0 finished, 2 failed or none
    bool GetRememberedUserInfo(str* user, str* password) const;

private:
    struct TData;
    std::unique_ptr<TData> mData;
};

} // namespace OV51
