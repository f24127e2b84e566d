/*
 * Drives the download of promotional content, keeps the parsed list of games and notices when the
 * player returns after a long absence. The constructor starts the downloader and HandleUpdate
 * moves it on, but fetched files are put in place only through SafeToCommitFiles. Activation
 * events start an idle downloader again and, if there are preferences, record when the player
 * left.
 */
#include "game/online/promotional_network.h"

#include "engine/core/platform.h"
#include "engine/files/file.h"
#include "engine/script/game_state.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/online/promotional_files.h"

#include <cstdlib>
#include <ctime>

using namespace OV51;

static constexpr char kRootFolder[] = "cache:promo/";
static constexpr char kAwaySince[] =
    "qk_enter_background_time"; // seconds since 1970; "0": the player is here

TPromotionalNetwork::TPromotionalNetwork()
    : mDownloader(GetManifestUrl(), kRootFolder) {
    mDownloader.Start();
}

// The configuration may leave places for the game's name and version, in this order.
str TPromotionalNetwork::GetManifestUrl() {
    str url = TPlatform::GetConfig("promo_manifest_url");
    for (const str& value :
         {TPlatform::GetConfig("promo_game_handle", TPlatform::GetConfig(TPlatform::kQKGameHandle)),
          TPlatform::GetConfig("promo_game_version", TPlatform::GetConfig(TPlatform::kGameVersion))})
        url.replace("%s", value);
    return url;
}

void TPromotionalNetwork::HandleUpdate() {
    mDownloader.Update();
}

void TPromotionalNetwork::SafeToCommitFiles() {
    // The parsed list belongs to the old files. Without this, ValidateMoreGamesJson would go on
    // returning it.
    if (mDownloader.CommitFiles()) DeleteMoreGamesJsonBuffer();
}

void TPromotionalNetwork::HandleEvent(const TEvent& event) {
    // Must come before the time is overwritten with "0" below, for OnActivate reads from it how
    // long the player was away.
    if (event.type == TEvent::kActivate && event.value == 1) OnActivate();
    if (!mPreferences) return;
    if (event.type == TEvent::kStartupComplete || (event.type == TEvent::kActivate && event.value == 1))
        mPreferences->SetStr(kAwaySince, "0", -1, true);
    else if (event.type == TEvent::kActivate)
        mPreferences->SetStr(kAwaySince, std::to_string(time(nullptr)), -1, true);
}

void TPromotionalNetwork::OnActivate() {
    if (mDownloader.GetState() == TManifestDownloader::kIdle) mDownloader.Start();
    if (!mPreferences) return;
    const long long     since = atoll(mPreferences->GetStr(kAwaySince, "0", -1).get_utf8());
    const TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    const str           name = top ? top->GetName() : str();
    // With the default of 3600 seconds, leaving at 1000 and returning at 4600 is not enough; 4601
    // is. A stored "0" never counts. An advertisement or cross-sell dialog already on top keeps
    // another from being due; find is negative when the name lacks the word.
    if (since > 0 && time(nullptr) - since > mReturnToGameSleepTime && name.find("advertisement") < 0 &&
        name.find("xselldialog") < 0)
        mReturnToGamePending = true;
}

bool TPromotionalNetwork::CheckIfFolderExist(const str& folder) {
    return TFile::DirectoryExists(folder) || TFile::DirectoryExists(kRootFolder + folder);
}

bool TPromotionalNetwork::ValidateMoreGamesJson() {
    if (mMoreGames) return true;
    auto        content = std::make_unique<TMoreGamesContent>();
    // Parse returns null on success and otherwise the fault as text, which scripts can read from
    // the block. A failure is not remembered: the next call reads the file again.
    str         text;
    const char* fault =
        TFile::ReadAll(kMoreGamesJsonPath, &text) ? content->Parse(text) : "Missing moregames.json";
    if (fault)
        TGameState::GetInstance()->SetBlock("More_Games_Validation_Error", str(fault));
    else
        mMoreGames = std::move(content);
    return mMoreGames != nullptr;
}
