#pragma once

#include "engine/core/event.h"
#include "engine/core/singleton.h"
#include "engine/storage/prefs_base.h"
#include "game/online/manifest_downloader.h"
#include "game/online/more_games_content.h"

#include <memory>

// Other games that the player may like: what its windows show, and when. Without an address to fetch it from there is
// no content, and they hide themselves.
//
//     if (network->ValidateMoreGamesJson()) ... network->GetMoreGames()->GetCampaign() ...
//     network->DeleteMoreGamesJsonBuffer(); // so that the next window sees what has arrived meanwhile
class TPromotionalNetwork : public Singleton<TPromotionalNetwork> {
public:
    enum EWidget { kNoWidget = -1, kPlainWidget = 0, kFreemiumWidget = 1, kInGameWidget = 2 };

    TPromotionalNetwork();

    // With them it also knows how long the player was away, and the popups that ask for e-mail addresses show
    // themselves. Null, as the game leaves it: without.
    void SetPreferences(OV51::TPrefsBase* preferences) { mPreferences = preferences; }

    void HandleUpdate();
    void HandleEvent(const OV51::TEvent& event); // start-up complete, activation
    void SafeToCommitFiles();                    // no window shows any of the content now

    static bool CheckIfFolderExist(const OV51::str& folder); // in the bundle or the downloaded content

    // The more-games content: read and checked once, then kept until it is deleted. False: reported, there is none.
    bool                     ValidateMoreGamesJson();
    const TMoreGamesContent* GetMoreGames() const { return mMoreGames.get(); } // null: not validated
    void                     DeleteMoreGamesJsonBuffer() { mMoreGames.reset(); }

    bool HasPreferences() const { return mPreferences != nullptr; }

    // For its windows
    int     mWidgetHeight = 0;            // on the display, of the strip of more games
    EWidget mPendingWidget = kNoWidget;   // asked for before the common folder had arrived
    bool    mWidgetAllowed = true;        // whether that one may still be shown
    bool    mReturnToGamePending = false; // the player was away for longer than:
    int     mReturnToGameSleepTime = 3600;
    int     mAdInterval = 300; // seconds between two advertisements, at least
    // When one was last asked for, in seconds since 1970; 0 again once one has really shown itself
    int32_t mLastAdTime = 0;

private:
    void             OnActivate();
    static OV51::str GetManifestUrl();

    TManifestDownloader                mDownloader;
    OV51::TPrefsBase*                  mPreferences = nullptr;
    std::unique_ptr<TMoreGamesContent> mMoreGames;
};
