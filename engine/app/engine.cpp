/*
 * Brings up the whole engine by constructing one object and ends it by destroying that object. The
 * member order in the class does most of the work: mGround prepares configuration and files right
 * after mData, the services follow, and the constructor's body runs when all of them exist. It
 * seeds the random numbers, loads the strings, and publishes name, version and directories. On the
 * way out the windows are told first, then the members end in reverse, so mGround can still post
 * the metrics after the services are gone.
 */
#include "engine/app/engine.h"

#include "engine/app/cheat_mode.h"
#include "engine/app/exit_statistics.h"
#include "engine/app/swipe_window.h"
#include "engine/core/config.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/models/container_file.h"
#include "engine/network/analytics_game_state_handler.h"
#include "engine/network/status_file_handler.h"
#include "engine/render/animated_texture.h"
#include "engine/render/display.h"
#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/texture.h"
#include "engine/script/script_code.h"
#include "engine/sound/ima4_data_source.h"
#include "engine/sound/ogg_data_source.h"
#include "engine/text/cached_text_graphic.h"
#include "engine/text/statistics_overlay.h"
#include "engine/windows/window_script.h"

namespace OV51 {

namespace {

void ReadCommandLine(const str& commandLine) {
    const std::string line = commandLine.to_string();
    const std::string url = "-url=";
    if (const size_t at = line.find(url); at != std::string::npos) {
        const size_t start = at + url.size();
        // The address runs to the next blank: in "-url=abc --stringtest" the value starts at 5,
        // the blank is at 8, and 3 characters are taken. With no blank the count becomes huge and
        // substr stops at the end of the line.
        TPlatform::SetConfig(TPlatform::kDownloadURL, line.substr(start, line.find(' ', start) - start));
    }
    if (line.find("--stringtest") != std::string::npos) TPlatform::SetConfig("stringtest", "1");
}

void SeedFromSystem(TRandom* random) {
    uint32_t words[12];
    // Three calls, at words 0, 4 and 8, fill the twelve words with one 128-bit GUID each.
    for (int i = 0; i < 12; i += 4) qkGenerateGUID(words + i);
    random->SeedArray(words, 12);
}

} // namespace

TEngine::TGround::TGround(const str& commandLine, TPlatformData* data) {
    CheckForCheatMode();
    TPlatform::SetConfig("memorymax", "536870912");
    TPlatform::SetConfig(TPlatform::kVirtualVRAM, "54525952");
    // The check above ran before this id was set; the observer from WatchCheatMode checks again
    // when it changes.
    TPlatform::SetConfig(TPlatform::kComputerId, qkGetComputerId());
    ReadCommandLine(commandLine);

    TFile::SetUserDataDirs(data->mUserDir, data->mCommonDir, data->mDesktopDir, data->mCacheDir);
    RegisterTextureAssets();
    RegisterAnimationAssets();
    RegisterModelAssets();
    RegisterScriptAssets();
    RegisterSoundAssets();
    TOggDataSource::Register();
    TIma4DataSource::Register();
    // Directories, asset types and sound sources are all registered by now. Keep new registrations
    // above the scan.
    TFile::ScanForResources();
    data->Init();
}

TEngine::TGround::~TGround() {
    // Posting reads the configuration and "user:metrics.txt", so it must come before both are shut
    // down. It may hold up the exit while its requests run.
    if (IsPostMetricsEnabled(true)) PostMetrics();
    TConfig::Clear();
    TFile::ShutDownFileSystem();
}

TEngine::TEngine(const str& commandLine)
    : mGround(commandLine, &mData) {
    SeedFromSystem(&mData.mRandom);
    TSwipeWindow::Register();
    TStatisticsOverlay::Install();
    LoadStrings();

    const str product = mData.GetProductName();
    qkWriteDbg(str::getFormatted("%s, version %s.", product, mData.GetVersion()));
    // Name and version are also read at the very end, when the post settings are fetched and the
    // metrics are sent.
    TPlatform::SetConfig(TPlatform::kGameName, product);
    TPlatform::SetConfig(TPlatform::kGameVersion, mData.GetVersion());
    if (TPlatform::IsEnabled(TPlatform::kLegacyTextureDrawFlipAroundImageCenter)) TTexture::SetLegacyFlip();

    // False means that only the answer stored by an earlier run decides, so start-up does not wait
    // for the network.
    if (IsPostMetricsEnabled(false)) TGameState::RegisterHandler(new TStatusFileHandler);
    mStates.SetState("commondatadir", mData.mCommonDir);
    mStates.SetState("userdatadir", mData.mUserDir);
    ReadAnalyticsDescriptors();
}

TEngine::~TEngine() {
    mWindows.BeginShutdown(); // screens use everything
}

// Runs as the initializer of mScript, in the middle of construction. It uses mData and mWindows,
// so both must stay declared above that member.
TWindowScript* TEngine::MakeScript() {
    auto* script = new TWindowScript(nullptr);
    mData.mScript = script;
    mWindows.AttachWindowScript(script);
    return script;
}

void TEngine::LoadStrings() {
    TTextGraphic::SetPreferredLanguage(TPlatformData::GetPreferredLocalization());
    mData.mStringTable = &mStrings;
    // The table is enabled only when the main file loads, but the extra files below are merged
    // either way.
    if (mStrings.LoadStringTable("strings.xml")) mWindows.EnableStringTable(true);
    for (const char* folder : {"user:", "common:"}) {
        for (str name; TFile::GetNextFile(folder, &name, false);) {
            // Cuts off the folder: "user:strings_de.xml" has its colon at 4, which leaves
            // "strings_de.xml". A name without a colon stays whole, since npos + 1 is 0. The
            // folder is put back for the merge.
            const std::string file = name.to_string().substr(name.to_string().find(':') + 1);
            if (file.starts_with("string") && file.find(".xml") != std::string::npos)
                mStrings.MergeStringTable(folder + str(file));
        }
    }
}

void TEngine::ReadAnalyticsDescriptors() {
    const str     file = "analyticsevents.xml";
    TiXmlDocument document;
    if (!TFile::Exists(file) || !LoadXml(&document, file) || !document.RootElement()) return;
    const TiXmlElement* root = document.RootElement();
    const TiXmlElement* game = root->FirstChildElement("gameid");
    if (!game || !game->GetText()) return;

    auto* handler = new TAnalyticsGameStateHandler(game->GetText());
    // Needs mStates to exist, which is why the constructor's body calls this and no earlier member
    // does. Without a game id no handler is made.
    TGameState::RegisterHandler(handler);
    for (const TiXmlElement* event = root->FirstChildElement("event"); event;
         event = event->NextSiblingElement("event")) {
        std::vector<str> parameters;
        for (const TiXmlElement* parameter = event->FirstChildElement("parameter"); parameter;
             parameter = parameter->NextSiblingElement("parameter")) {
            const str name = XmlAttribute(parameter, "name");
            if (!name.empty()) parameters.push_back(name);
        }
        const str name = XmlAttribute(event, "name");
        if (!name.empty()) handler->AddAnalyticsEventDescriptor(name, parameters);
    }
}

void TEngine::PauseAllSounds(bool pause) {
    if (!mSounds.IsSystemPaused()) mSounds.PauseAllSounds(pause, -1);
}

void TEngine::FreeCaches() {
    // The scratch memory is reached through the current GL state cache, so the context scope has
    // to be open before it is asked for.
    const TGLContextScope context;
    TGlStateCache::Current()->mScratch.FreeMemory();
    TCachedTextGraphic::ReleaseCaches();
    lua_gc(mScript->GetState(), LUA_GCCOLLECT, 0);
}

} // namespace OV51
