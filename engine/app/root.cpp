// The root object: the rest of start-up once the first services stand, and their end.

#include "engine/app/cheat_mode.h"
#include "engine/app/exit_statistics.h"
#include "engine/app/swipe_window.h"
#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/network/status_file_handler.h"
#include "engine/platform/game_routines.h"
#include "engine/render/animated_texture.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/script/game_state.h"
#include "engine/script/script_code.h"
#include "engine/sound/ima4_data_source.h"
#include "engine/sound/ogg_data_source.h"
#include "engine/sound/sound_manager.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/mvec_font.h"
#include "engine/text/string_table.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

#include <utility>

namespace OV51 {

namespace {

void ReadCommandLine(const str& commandLine) {
    const std::string line = commandLine.to_string();
    const std::string url = "-url=";
    if (const size_t at = line.find(url); at != std::string::npos) {
        const size_t start = at + url.size();
        // The address runs up to the next space. When none follows, find gives npos and the length
        // exceeds what is left, so substr takes the rest: "-url=abc --stringtest" gives "abc", and
        // so does "-url=abc".
        TPlatform::SetConfig(TPlatform::kDownloadURL, line.substr(start, line.find(' ', start) - start));
    }
    if (line.find("--stringtest") != std::string::npos) TPlatform::SetConfig("stringtest", "1");
}

void SeedFromSystem(TRandom* random) {
    uint32_t words[12];
    // Three GUIDs of 128 bits fill the twelve words, at 0, 4 and 8.
    for (int i = 0; i < 12; i += 4) qkGenerateGUID(words + i);
    random->SeedArray(words, 12);
}

void LoadStrings(TPlatformData* data) {
    // Merging goes on even when the base table fails to load; the window manager is then just not
    // told to use the table.
    if (data->mStringTable->LoadStringTable("strings.xml")) data->mWindowManager->EnableStringTable(true);
    for (const char* folder : {"user:", "common:"}) {
        for (str name; TFile::GetNextFile(folder, &name, false);) {
            // Drops the folder prefix: "user:strings_a.xml" becomes "strings_a.xml". A name
            // without a colon stays whole, since npos + 1 is 0.
            const std::string file = name.to_string().substr(name.to_string().find(':') + 1);
            if (file.starts_with("string") && file.find(".xml") != std::string::npos)
                data->mStringTable->MergeStringTable(folder + str(file));
        }
    }
}

} // namespace

TPlatform::TPlatform(TPlatformData* data)
    : mData(nullptr) {
    CheckForCheatMode();
    mPlatform = this;
    SetConfig("memorymax", "536870912");
    SetConfig(kVirtualVRAM, "54525952");
    ReadCommandLine(data->mRoutines->commandLine);
    // mData stays null up to here although mPlatform already points at this object, so nothing
    // called above may count on the data.
    mData = data;
    SeedFromSystem(&data->mRandom);

    auto* script = new TWindowScript(nullptr);
    data->mScript = script;
    data->mWindowManager->AttachWindowScript(script);
    TSwipeWindow::Register();

    SetConfig(kComputerId, qkGetComputerId());
    TFile::SetUserDataDirs(data->mUserDir, data->mCommonDir, data->mDesktopDir, data->mCacheDir);
    // The directories must be set first, because the server's last answer lies in a "user:" file.
    if (IsPostMetricsEnabled(false)) TGameState::RegisterHandler(new TStatusFileHandler);

    // Asset types and sound sources are registered ahead of the scan and of data->Init(), so that
    // either finds them known.
    RegisterTextureAssets();
    RegisterAnimationAssets();
    RegisterScriptAssets();
    RegisterSoundAssets();
    TOggDataSource::Register();
    TIma4DataSource::Register();
    TFile::ScanForResources();
    data->Init();
    TTextGraphic::SetPreferredLanguage(TPlatformData::GetPreferredLocalization());
    LoadStrings(data);

    const str product = data->GetProductName();
    qkWriteDbg(str::getFormatted("%s, version %s.", product, data->GetVersion()));
    SetConfig(kGameName, product);
    SetConfig(kGameVersion, data->GetVersion());
    data->mAssetManager->Idle();
    if (IsEnabled(kLegacyTextureDrawFlipAroundImageCenter)) TTexture::SetLegacyFlip();
}

TPlatform::~TPlatform() {
    // The pointer is cleared before the manager's destructor runs, so code that looks at mData
    // meanwhile finds null instead of a half-destroyed object.
    delete std::exchange(mData->mWindowManager, nullptr);
    mData->mScript = nullptr; // the first task to go, while others still ask for it
    mData->mTaskList.DestroyAll();
    TQkMiniVecDraw::DestroyInstance();
    TFontData::DestroyInstance();
    TRenderer::ShutDown();
    delete TSoundManager::GetInstance();
    mPlatform = nullptr;
    delete mData->mStringTable;
    delete mData->mAssetManager;
    delete mData;
    // Configuration and file system go last, since the metrics still need both; mData is already
    // deleted and must not be used here.
    if (IsPostMetricsEnabled(true)) PostMetrics();
    TConfig::Clear();
    TFile::ShutDownFileSystem();
}

} // namespace OV51
