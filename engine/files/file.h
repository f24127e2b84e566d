#pragma once

#include "engine/core/str.h"

#include <functional>
#include <memory>

namespace OV51 {

class TFileData;

enum _eFileMode { kFileRead = 0, kFileWrite = 1, kFileAppend = 2, kFileReadWrite = 3 };
enum _eFileSeek { kSeekCurrent = 0, kSeekStart = 1, kSeekEnd = 2 };

// One open file, found by its virtual name:
//   "sounds/a.ogg"     what the resource scans registered: bundle, archives, localisation, downloads
//   "user:" "cache:"   the player's writable folders ("common:" and "desktop:" likewise)
//   "::path"           outside all that, read as it stands
//   "buffer:"          a text buffer in memory; GetBase and Size give what was written
// Any thread may open files; one handle belongs to one thread. Nothing here reports errors but by its result.
class TFile {
public:
    TFile();
    ~TFile();
    TFile(TFile&&) noexcept;
    TFile& operator=(TFile&&) noexcept;

    bool          Open(const str& name, _eFileMode mode = kFileRead);
    bool          Close(); // false when what was written did not all reach the disk
    bool          IsValid() const { return mData != nullptr; }
    unsigned long Read(void* buffer, unsigned long count);
    unsigned long Write(const void* data, unsigned long count);
    void          Seek(long offset, _eFileSeek origin);
    long          Size() const;
    long          Tell() const;
    bool          AtEOF() const;
    void          Unget(); // steps back over the byte read last
    const void*   GetBase() const;

    // The whole file as bytes; false when it does not open or is longer than the limit.
    static bool ReadAll(const str& name, str* bytes, long limit = 256L << 20);
    // Replaces the file only once everything is written, so that a crash or a full disk leaves the old one.
    static bool ReplaceAll(const str& name, const void* data, unsigned long count);

    // Names
    static str  TranslateResource(const str& name, bool forReading); // a real path, or empty
    static bool Exists(const str& name);
    static bool DirectoryExists(const str& name);
    static bool IsPlayersName(const str& name); // "user:" and "cache:", where files come and go
    static bool GetNextFile(const str& folder, str* name, bool recursive); // begin with an empty name
    static bool DeleteFile(const str& name);
    static bool DeleteFolder(const str& folder);
    static bool Rename(const str& from, const str& to);
    // All of it, or all files whose new names are wanted; else an answer of false
    static bool Unzip(const str& zipName, const str& destPrefix,
                      const std::function<bool(const str& name)>& wanted = nullptr);

    // The resource map
    static void SetUserDataDirs(const str& user, const str& common, const str& desktop, const str& cache);
    static void ScanForResources();
    static void ScanFolderForResources(const str& folder, const str& prefix); // later scans win
    static void ProcessAssetMap(const str& folder);
    static void AddMemoryFile(const str& name, const void* data, unsigned size); // null data forgets the name
    static bool InternalAddFileMask(const char* text, bool add);
    static bool FileAllowed(const str& name);
    static void ShutDownFileSystem();

private:
    std::unique_ptr<TFileData> mData;
};

} // namespace OV51
