/*
 * Builds the engine's services as raw pointers, one overridable step at a time, and takes them
 * down again. AssembleServices fixes the order: the platform data is constructed from the window
 * manager, the asset manager and the string table, and the platform from the platform data. The
 * steps after that read from the platform data or add to it, so they cannot move ahead of it.
 * DestroyServices deletes just the platform itself and clears the other pointers, which the
 * platform's end has made stale.
 */
#include "engine/app/bootstrapper.h"

#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/network/analytics_game_state_handler.h"
#include "engine/network/metrics_manager.h"
#include "engine/render/display.h"
#include "engine/render/gles/raw_memory_cache.h"
#include "engine/render/renderer.h"
#include "engine/script/game_state.h"
#include "engine/script/script.h"
#include "engine/sound/sound_manager.h"
#include "engine/text/cached_text_graphic.h"
#include "engine/text/statistics_overlay.h"
#include "engine/text/string_table.h"
#include "engine/windows/window_manager.h"

namespace OV51 {

void TBootstrapper::AssembleServices() {
    mWindowManager = CreateWindowManager();
    mAssetManager = CreateAssetManager();
    mStringTable = CreateStringTable();
    mPlatformData = CreatePlatformData();
    mPlatform = CreatePlatform();
    SetGameStateDirectories();
    CreateMetricsManager();
    ReadAnalyticsDescriptors();
    mSoundManager = CreateSoundManager();
    CreateRenderer();
}

// Copes with a set that was assembled only in part: the window manager is checked, and deleting a
// null platform does nothing. The window manager hears of the shutdown first, while the other
// services are still there.
void TBootstrapper::DestroyServices() {
    if (mWindowManager) mWindowManager->BeginShutdown();
    TGameState::Delete();
    DestroyPlatform();
    mWindowManager = nullptr;
    mAssetManager = nullptr;
    mStringTable = nullptr;
    mPlatformData = nullptr;
    mPlatform = nullptr;
    mSoundManager = nullptr;
}

bool TBootstrapper::CreateDisplay() {
    return TDisplay::CreateInstance();
}
void TBootstrapper::DestroyDisplay() {
    TDisplay::DestroyInstance();
}

void TBootstrapper::PauseAllSounds(bool pause) {
    TSoundManager* sounds = TSoundManager::GetInstance();
    // Without a sound manager there is nothing to do. While the system holds the pause, a call
    // with false does not lift it either.
    if (sounds && !sounds->IsSystemPaused()) sounds->PauseAllSounds(pause, -1);
}

void TBootstrapper::FreeCaches() {
    TRawMemoryCache::FreeMemory();
    TCachedTextGraphic::ReleaseCaches();
    // The script may not be there yet, or no longer. LUA_GCCOLLECT runs a full collection cycle,
    // so the call takes longer the more the scripts hold.
    if (TScript* script = mPlatform ? mPlatform->GetScript() : nullptr)
        lua_gc(script->GetState(), LUA_GCCOLLECT, 0);
}

TWindowManager* TBootstrapper::CreateWindowManager() {
    return new TWindowManager;
}
TAssetManager* TBootstrapper::CreateAssetManager() {
    return new TAssetManager;
}
TStringTable* TBootstrapper::CreateStringTable() {
    return new TStringTable;
}
TPlatformData* TBootstrapper::CreatePlatformData() {
    return new TPlatformData(mWindowManager, mAssetManager, mStringTable);
}
TPlatform* TBootstrapper::CreatePlatform() {
    return new TPlatform(mPlatformData);
}

void TBootstrapper::SetGameStateDirectories() {
    TGameState* states = TGameState::GetInstance();
    // Game states are optional here: without an instance the two directories are simply not
    // published.
    if (!states) return;
    states->SetState("commondatadir", mPlatformData->mCommonDir);
    states->SetState("userdatadir", mPlatformData->mUserDir);
}

void TBootstrapper::CreateMetricsManager() {
    mPlatformData->mMetricsManager =
        new TMetricsManager(TPlatform::GetConfig("metricsfile", "user:metrics.dat"));
}

void TBootstrapper::ReadAnalyticsDescriptors() {
    const str     file = "analyticsevents.xml";
    TiXmlDocument document;
    // A file that is absent, unreadable or without a root element means no analytics, not an
    // error. The same goes for a missing or empty "gameid" below: no handler is registered.
    if (!TFile::Exists(file) || !LoadXml(&document, file) || !document.RootElement()) return;
    const TiXmlElement* root = document.RootElement();
    const TiXmlElement* game = root->FirstChildElement("gameid");
    if (!game || !game->GetText()) return;

    auto* handler = new TAnalyticsGameStateHandler(game->GetText());
    // The handler is registered first and filled afterwards through the same pointer, so
    // registration must leave it alive. It is not deleted here.
    TGameState::RegisterHandler(handler);
    for (const TiXmlElement* event = root->FirstChildElement("event"); event;
         event = event->NextSiblingElement("event")) {
        std::vector<str> parameters;
        for (const TiXmlElement* parameter = event->FirstChildElement("parameter"); parameter;
             parameter = parameter->NextSiblingElement("parameter")) {
            const str name = XmlAttribute(parameter, "name");
            // Parameters without a name are left out and the rest keep their order: an event
            // "level" with the parameters "world", one unnamed and "score" is described as "level"
            // with {"world", "score"}.
            if (!name.empty()) parameters.push_back(name);
        }
        const str name = XmlAttribute(event, "name");
        if (!name.empty()) handler->AddAnalyticsEventDescriptor(name, parameters);
    }
}

TSoundManager* TBootstrapper::CreateSoundManager() {
    return new TSoundManager;
}
void TBootstrapper::CreateRenderer() {
    TStatisticsOverlay::Install(); // makes the renderer
}
void TBootstrapper::DestroyPlatform() {
    delete mPlatform;
}

} // namespace OV51
