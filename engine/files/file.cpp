/*
 * Opens files by engine name and hides where their bytes lie. Open translates the name to a
 * location, whose first character picks the backend: a flat file, memory or the disk. The other
 * members pass their calls on to that backend and give harmless results when nothing is open. The
 * static functions work on whole files and folders; those that change the disk accept only names
 * that may be written, and tell the resource map when a path may have gone.
 */
#include "engine/files/file.h"

#include "engine/files/disk.h"
#include "engine/files/disk_file_data.h"
#include "engine/files/flat_file.h"
#include "engine/files/memory_file.h"
#include "engine/files/resource_map.h"
#include "engine/files/string_file_data.h"

namespace OV51 {

TFile::TFile() = default;
TFile::~TFile() {
    // A failure found here is lost, so a writer that needs to know calls Close itself.
    Close();
}
TFile::TFile(TFile&&) noexcept = default;
TFile& TFile::operator=(TFile&&) noexcept = default;

// What the bundle and the downloads registered is never written to.
static bool IsWritableName(const str& name) {
    return BeginsWith(name, "::") || !PlayersPath(name).empty();
}

static void ForgetLost(const str& path) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);
    resources.ForgetLost(path);
}

bool TFile::Open(const str& name, _eFileMode mode) {
    Close();
    // A buffer in memory has no location, so it skips translation and the check for writable
    // names.
    if (name == "buffer:") {
        mData = std::make_unique<TStringFileData>();
        return mData->Open(name, mode);
    }
    if (mode != kFileRead && !IsWritableName(name)) return false;
    const str  location = TranslateResource(name, mode == kFileRead);
    const bool onDisk = location[0] != '@' && location[0] != '&';
    // Flat files and memory files can only be read through here.
    if (location.empty() || (mode != kFileRead && !onDisk)) return false;

    std::unique_ptr<TFileData> data;
    if (location[0] == '@')
        data = std::make_unique<TFlatFile>();
    else if (location[0] == '&')
        data = std::make_unique<TMemoryFile>();
    else
        data = std::make_unique<TDiskFileData>();

    // The result is not needed: if a folder is still missing, opening the file fails next.
    if (mode != kFileRead) DiskMakeFoldersFor(location);
    if (data->Open(location, mode))
        mData = std::move(data);
    else if (mode != kFileRead)
        ForgetLost(location); // translating it for writing remembered it
    return IsValid();
}

bool TFile::Close() {
    // Closing when nothing is open counts as success.
    const bool good = !mData || mData->Close();
    mData.reset();
    return good;
}

unsigned long TFile::Read(void* buffer, unsigned long count) {
    return mData ? mData->Read(buffer, count) : 0;
}
unsigned long TFile::Write(const void* data, unsigned long count) {
    return mData ? mData->Write(data, count) : 0;
}
long TFile::Size() const {
    return mData ? mData->Size() : 0;
}
long TFile::Tell() const {
    // Gives -1 with no file open, so that it differs from the start of a file, which is 0.
    return mData ? mData->Tell() : -1;
}
bool TFile::AtEOF() const {
    return !mData || mData->AtEOF();
}
const void* TFile::GetBase() const {
    return mData ? mData->GetBase() : nullptr;
}

void TFile::Seek(long offset, _eFileSeek origin) {
    if (mData) mData->Seek(offset, origin);
}

void TFile::Unget() {
    if (mData) mData->Unget();
}

bool TFile::ReadAll(const str& name, str* bytes, long limit) {
    TFile file;
    // A file of exactly limit bytes still passes. On failure here the caller's string stays
    // untouched.
    if (!file.Open(name) || file.Size() > limit) return false;
    std::vector<char>   buffer(size_t(file.Size()));
    const unsigned long read = file.Read(buffer.data(), buffer.size());
    bytes->assign(buffer.data(), read);
    // A short read returns false, though the string then holds the bytes that did arrive.
    return read == buffer.size();
}

bool TFile::ReplaceAll(const str& name, const void* data, unsigned long count) {
    const str path = IsWritableName(name) ? TranslateResource(name, false) : str();
    if (path.empty() || path[0] == '@' || path[0] == '&') return false;

    // The new contents go to a file beside the old one, in the same folder, so that the rename
    // stays within one file system and replaces the old file in a single step. Until then the old
    // contents remain whole.
    const str     beside = path + ".new";
    TDiskFileData file;
    bool          good = DiskMakeFoldersFor(path) && file.Open(beside, kFileWrite);
    // Sync must come before the rename; otherwise a power cut could leave the new name with
    // incomplete contents.
    good = good && file.Write(data, count) == count && file.Sync();
    // Close stands first so that it runs even after a failure, and its own result counts too.
    good = file.Close() && good && rename(beside.get_utf8(), path.get_utf8()) == 0;
    if (good) return true;
    DiskRemoveFile(beside);
    ForgetLost(path);
    return false;
}

bool TFile::DeleteFile(const str& name) {
    TResourceMap& resources = TResourceMap::Get();
    // Held from translation to the end, so that the map cannot change between finding the path and
    // forgetting it.
    TLock         lock(resources.gResourceMapMutex);

    const str path = TranslateResource(name, true);
    if (path.empty() || path[0] == '@') return false;
    // A memory file exists only as its entry in the map, so erasing that is the whole deletion.
    if (path[0] == '&') return resources.mResourceMap.erase(name) > 0;
    if (!IsPlayersName(name) || !DiskRemoveFile(path)) return false;
    resources.ForgetLost(path);
    return true;
}

// A folder's path as the map's entries below it begin; and a link is then taken for itself, not for its target.
static str WithoutSlash(const str& path) {
    std::string bare = path.to_string();
    while (bare.size() > 1 && bare.back() == '/') bare.pop_back();
    // The root "/" keeps its slash, while "saves//" becomes "saves".
    return bare;
}

bool TFile::DeleteFolder(const str& folder) {
    if (!IsPlayersName(folder)) return false;
    const str path = WithoutSlash(TranslateResource(folder, true));
    if (path.empty()) return false;
    const bool gone = DiskRemoveTree(path);
    // Done even when the removal failed, since part of the tree may be gone by then.
    ForgetLost(path);
    return gone;
}

bool TFile::Rename(const str& from, const str& to) {
    if (!IsPlayersName(from) || !IsPlayersName(to)) return false;
    const str source = WithoutSlash(TranslateResource(from, false)),
              target = WithoutSlash(TranslateResource(to, false));
    if (source.empty() || target.empty()) return false;
    // The system call moves folders as well as files, and replaces a file that already stands at
    // the target.
    const bool renamed = rename(source.get_utf8(), target.get_utf8()) == 0;
    // Both paths are checked whatever the outcome: after success the source is gone, after failure
    // the target may never have existed.
    ForgetLost(source);
    ForgetLost(target);
    return renamed;
}

} // namespace OV51
