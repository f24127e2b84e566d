/*
 * Brings a set of promotional archives from a server into the live assets folder, one state at a
 * time. Start asks for the manifest; repeated calls of Update then compare it with what is there,
 * fetch the archives that are needed one after another and have them unpacked into a staging
 * folder. There the run waits until CommitFiles swaps staging for live by renaming, after which
 * leftovers are deleted. Hashing, unpacking and deleting run in a TWork thread.
 */
#include "game/online/manifest_downloader.h"

#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/core/thread.h"
#include "engine/files/file.h"
#include "engine/network/http_transfer.h"
#include "engine/storage/md5.h"

#include <filesystem>
#include <set>

using namespace OV51;
namespace fs = std::filesystem;

static constexpr long kManifestSize = 1 << 20;

// Runs one step of the owner on its own thread. The step works on the owner's members, so Update
// leaves them alone until HasEnded is true.
class TManifestDownloader::TWork : public TThread {
public:
    using TStep = bool (TManifestDownloader::*)(const std::atomic<bool>&);

    TWork(TManifestDownloader* owner, TStep step)
        : mOwner(owner)
        , mStep(step) {
        StartTask(kLow);
    }
    ~TWork() override { KillThreadAndWait(); }

    bool HasEnded() const { return mEnded; }
    bool IsGood() const { return mGood; } // once it has ended

private:
    void Task(const std::atomic<bool>& stop) override {
        // An interrupted step counts as failed, whatever it returned. mGood is an ordinary bool,
        // so it has to be written before the atomic mEnded tells the other thread that it can be
        // read.
        mGood = (mOwner->*mStep)(stop) && !stop;
        mEnded = true;
    }

    TManifestDownloader* mOwner;
    TStep                mStep;
    bool                 mGood = false;
    std::atomic<bool>    mEnded{false};
};

TManifestDownloader::TManifestDownloader(const str& manifestUrl, const str& rootFolder)
    : mManifestUrl(IsSafeForSecrets(manifestUrl) ? manifestUrl : str())
    , mRoot(rootFolder) {
    if (!manifestUrl.empty() && mManifestUrl.empty())
        qkWriteDbg("Promotional content is fetched over https only, not from " + manifestUrl);
    if (mManifestUrl.empty()) return;
    // The program ended in the middle of a swap.
    if (!TFile::DirectoryExists(AssetsFolder()) && TFile::DirectoryExists(ObsoleteFolder()))
        TFile::Rename(ObsoleteFolder(), AssetsFolder());
    if (TFile::Exists(ManifestFile())) ScanFiles();
}

TManifestDownloader::~TManifestDownloader() = default;

bool TManifestDownloader::Start() {
    // Stops a running step and waits for it. A staged set that was not committed is given up too,
    // but its archives stay in the download folder for the next comparison.
    mWork.reset();
    mState = kIdle;
    if (mManifestUrl.empty()) return false;
    Request(mManifestUrl, str(), TSimpleHttp::kAnswerMs, kManifestSize);
    mState = kWaitingForManifest;
    return true;
}

// Returns true while a run goes on, and also for a staged set, which waits for CommitFiles or
// Start. False means that the run is over, whether it succeeded or not.
bool TManifestDownloader::Update() {
    if (mWork && !mWork->HasEnded()) return true;
    const bool good = mWork && mWork->IsGood();
    mWork.reset();
    switch (mState) {
    case kWaitingForManifest:
        if (!HasArrived()) break;
        mManifestText = str(mHttp.GetContents(), size_t(mHttp.GetBytesReceived()));
        Work(kProcessingManifest, &TManifestDownloader::ProcessManifest);
        break;
    case kProcessingManifest:
        mState = kIdle;
        if (good) GetNextFile();
        break;
    case kWaitingForFile:
        if (!HasArrived()) break;
        mFilesToFetch.erase(mFilesToFetch.begin());
        GetNextFile();
        break;
    case kStaging:
        mState = good ? kStaged : kIdle;
        break;
    case kCulling:
        mState = kIdle;
        break;
    case kIdle:
    case kStaged:
        break;
    }
    return mState != kIdle;
}

void TManifestDownloader::Request(const str& url, const str& path, int timeLimit, long sizeLimit) {
    mHttp.Init(url, false, path);
    mHttp.SetTimeLimit(timeLimit);
    mHttp.SetSizeLimit(sizeLimit);
    mHttp.SetFollowRedirects(url.to_string().starts_with("https:")); // these stay with https
    mHttp.DoRequest();
}

// False means still running or failed. A failure sets kIdle itself, so Update only has to leave
// the switch.
bool TManifestDownloader::HasArrived() {
    if (mHttp.GetStatus() == TSimpleHttp::kRunning) return false;
    if (mHttp.GetResponseCode() == 200) return true;
    mState = kIdle;
    return false;
}

void TManifestDownloader::GetNextFile() {
    if (mFilesToFetch.empty()) return Work(kStaging, &TManifestDownloader::StageFiles);
    const auto& [url, file] = *mFilesToFetch.begin();
    Request(url, DownloadFolder() + file, 0, 0);
    mState = kWaitingForFile;
}

void TManifestDownloader::Work(EState state, TWork::TStep step) {
    mState = state;
    mWork = std::make_unique<TWork>(this, step);
}

bool TManifestDownloader::ProcessManifest(const std::atomic<bool>&) {
    str live;
    // A manifest that is live already ends the run. The saved text counts only while the live
    // folder exists, so a lost folder is staged again.
    if (TFile::DirectoryExists(AssetsFolder()) && TFile::ReadAll(ManifestFile(), &live) &&
        live == mManifestText)
        return false;
    mManifest = TPromotionalManifest();
    if (!mManifest.Parse(mManifestText)) return false;
    mFilesToFetch.clear();
    for (const auto& archive : mManifest.archives)
        if (Md5OfFile(DownloadFolder() + archive.stored) != archive.checksum)
            mFilesToFetch[archive.url] = archive.stored;
    return true;
}

bool TManifestDownloader::StageFiles(const std::atomic<bool>& stop) {
    // Leftovers of an earlier run must not get into the new set, and CommitFiles needs the
    // obsolete name free for its rename.
    TFile::DeleteFolder(StagingFolder());
    TFile::DeleteFolder(ObsoleteFolder());
    // An empty set goes live like any other.
    std::error_code failed;
    fs::create_directories(TFile::TranslateResource(StagingFolder(), false).get_utf8(), failed);
    if (failed) return false;
    const auto wanted = [&](const str& name) {
        // The name starts with the staging folder; adding that many bytes to the pointer skips it,
        // so the check sees a path within the set.
        return !stop && IsPromotionalFile(name.get_utf8() + StagingFolder().bytes());
    };
    for (const auto& archive : mManifest.archives) {
        const str file = DownloadFolder() + archive.stored;
        // A finished download has not been checked until now. Deleting a bad one makes the next
        // ProcessManifest list it again.
        if (Md5OfFile(file) == archive.checksum &&
            TFile::Unzip(file, StagingFolder() + archive.GetFolder(), wanted))
            continue;
        TFile::DeleteFile(file); // to be fetched anew
        return false;
    }
    return true;
}

bool TManifestDownloader::CommitFiles() {
    if (mState != kStaged) return false;
    mState = kIdle;
    const bool replaces = TFile::DirectoryExists(AssetsFolder());
    // The old set is moved aside first, and back if the new one can't take its place. If the
    // program ends between the two renames, the constructor puts it back.
    if (replaces && !TFile::Rename(AssetsFolder(), ObsoleteFolder())) return false;
    const bool live = TFile::Rename(StagingFolder(), AssetsFolder());
    // Written after the swap: if the program ends before this, the old text still differs from the
    // new manifest, and the set is staged once more.
    if (live)
        TFile::ReplaceAll(ManifestFile(), mManifestText.get_utf8(), unsigned(mManifestText.bytes()));
    else if (replaces)
        TFile::Rename(ObsoleteFolder(), AssetsFolder());
    // What the old content covered is the bundle's again, in the player's language.
    TFile::ScanForResources();
    if (TPlatform* platform = TPlatform::GetInstance()) platform->GetData()->Init();
    ScanFiles();
    if (live) Work(kCulling, &TManifestDownloader::CullFiles);
    return live;
}

bool TManifestDownloader::CullFiles(const std::atomic<bool>& stop) {
    CullDownloads(stop);
    return TFile::DeleteFolder(ObsoleteFolder());
}

// Archives stay while the live manifest names them, so that the next one need not fetch them again.
void TManifestDownloader::CullDownloads(const std::atomic<bool>& stop) {
    const fs::path folder =
        fs::path(TFile::TranslateResource(DownloadFolder(), false).to_string()).parent_path();
    std::error_code failed;
    if (fs::is_symlink(folder, failed)) return; // to a place that may have other uses
    std::set<fs::path> named;
    for (const auto& archive : mManifest.archives)
        named.insert(fs::path(archive.stored.to_string()).lexically_normal());

    std::vector<fs::path> found; // each folder before what is in it
    for (fs::recursive_directory_iterator at(folder, failed), end; !failed && at != end; at.increment(failed))
        found.push_back(at->path().lexically_relative(folder));
    // Backwards, so that contents go before their folder: of x and x/a.zip, the archive is deleted
    // first, then x can be removed. A link to a folder isn't followed but treated as a file.
    for (auto path = found.rbegin(); path != found.rend() && !stop; ++path) {
        if (fs::is_directory(fs::symlink_status(folder / *path, failed)))
            fs::remove(folder / *path, failed); // when nothing is left in it
        else if (!named.contains(*path))
            TFile::DeleteFile(DownloadFolder() + str(path->string()));
    }
}

// Registers both subfolders under their own names, so that promo/ads/ads.json, for one, can come
// from the live set.
void TManifestDownloader::ScanFiles() {
    const str assets = TFile::TranslateResource(AssetsFolder(), false);
    for (const char* folder : {"promo", "enteremail"})
        TFile::ScanFolderForResources(assets + folder, str(folder) + "/");
}
