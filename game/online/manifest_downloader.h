#pragma once

#include "engine/network/simple_http.h"
#include "game/online/promotional_manifest.h"

#include <map>
#include <memory>

// Keeps the promotional content as a server's manifest wants it: fetches the archives that are new, checks and unpacks
// them beside the live content, and swaps the two when the game says so. Whatever goes wrong on the way leaves the live
// content alone, and the next start tries again. Owned by TPromotionalNetwork, which calls Update each frame; archives
// are read on a thread of their own.
class TManifestDownloader {
public:
    enum EState {
        kIdle,
        kWaitingForManifest,
        kProcessingManifest,
        kWaitingForFile = 4,
        kStaging,
        kStaged, // until CommitFiles
        kCulling = 9,
    };

    // Without a safe address, https or this machine's own, it stays idle and there is no content.
    TManifestDownloader(const OV51::str& manifestUrl, const OV51::str& rootFolder);
    ~TManifestDownloader();

    bool   Start();       // asks for the manifest, whatever was under way
    bool   Update();      // true while something is under way
    bool   CommitFiles(); // what is staged goes live; false when there is nothing
    EState GetState() const { return mState; }

private:
    class TWork;

    OV51::str ManifestFile() const { return mRoot + "manifest.json"; }
    OV51::str DownloadFolder() const { return mRoot + "download/"; }
    OV51::str StagingFolder() const { return mRoot + "staging/"; }
    OV51::str ObsoleteFolder() const { return mRoot + "obsolete/"; }
    OV51::str AssetsFolder() const { return mRoot + "assets/"; }

    void Request(const OV51::str& url, const OV51::str& path, int timeLimit, long sizeLimit);
    bool HasArrived(); // and turns idle when nothing will
    void GetNextFile();
    void ScanFiles();

    // On the thread; false ends the attempt.
    void Work(EState state, bool (TManifestDownloader::*step)(const std::atomic<bool>& stop));
    bool ProcessManifest(const std::atomic<bool>&);
    bool StageFiles(const std::atomic<bool>& stop);
    bool CullFiles(const std::atomic<bool>& stop);
    void CullDownloads(const std::atomic<bool>& stop);

    OV51::str                      mManifestUrl, mRoot;
    EState                         mState = kIdle;
    OV51::TSimpleHttp              mHttp;
    OV51::str                      mManifestText;
    TPromotionalManifest           mManifest;
    std::map<OV51::str, OV51::str> mFilesToFetch; // address -> path in the download folder
    std::unique_ptr<TWork>         mWork;         // last: it uses the others until its end
};
