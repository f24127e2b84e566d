/*
 * Keeps typed values for numbered users in memory and, sealed one by one, in an SQLite file.
 * Opening reads the whole file; getters then answer from memory, while setters change it and list
 * the changed entries, which Save writes in one transaction. A file that is damaged or has another
 * key is renamed and replaced by a kept one, by what could be read of it, or by a new one. Callers
 * address users by position, but rows carry lasting ids, so a deletion shifts positions and moves
 * no values.
 */
#include "engine/storage/prefs_db.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/storage/database.h"
#include "engine/storage/install_key.h"

#include <bit>
#include <filesystem>
#include <string_view>
#include <unordered_map>

namespace OV51 {

namespace {

constexpr int kMostUsers = 1000; // a wild index must not fill the memory with profiles

struct TValue {
    enum EType { kText = 0, kInt = 1, kFloat = 2, kErased = 3 }; // the numbers stand in the file

    static TValue Int(int value) { return {kInt, str(), uint32_t(value)}; }
    // The bits are kept as they are, so a float comes back exactly, and equality compares bits: a
    // NaN equals itself, while 0 and -0 differ.
    static TValue Float(float value) { return {kFloat, str(), std::bit_cast<uint32_t>(value)}; }
    int           AsInt() const { return int(bits); }
    float         AsFloat() const { return std::bit_cast<float>(bits); }
    // The pending mark is left out, as it says nothing about the value.
    bool          operator==(const TValue& other) const {
                 return type == other.type && bits == other.bits && text == other.text;
    }

    // Lowest byte first, whatever the machine's own order: 258 becomes 2, 1, 0, 0.
    std::string ToBytes() const {
        if (type == kText) return text.to_string();
        return {char(bits), char(bits >> 8), char(bits >> 16), char(bits >> 24)};
    }
    static TValue FromBytes(EType type, const std::string& bytes) {
        if (type == kText) return {type, bytes, 0};
        uint32_t bits = 0;
        // From the last byte to the first, which undoes ToBytes: 0, 0, 1, then 1 * 256 + 2 = 258.
        // Without the cast a negative char would set all the higher bits.
        for (size_t i = bytes.size(); i-- > 0;) bits = bits << 8 | uint8_t(bytes[i]);
        return {type, str(), bits};
    }

    // A default value is an erased one; Erase and the new entries in Write rely on that.
    EType    type = kErased;
    str      text;
    uint32_t bits = 0;
    bool     pending = false;
};

// Converting a float beyond the range of int is undefined, hence the bounds. 2147483648 is 2^31,
// the first float too large; the one before it, 2147483520, still fits. A NaN fails each
// comparison and gives 0.
int ToInt(float value) { // the nearest there is, also for what no int can hold
    return value >= 2147483648.0f    ? INT32_MAX
           : value >= -2147483648.0f ? int(value)
           : value < 0               ? INT32_MIN
                                     : 0;
}

// Lets the map be searched with a string_view, without building a std::string for each lookup; the
// transparent std::equal_to in TValues is needed for it as well.
struct TByBytes {
    using is_transparent = void;
    size_t operator()(std::string_view key) const { return std::hash<std::string_view>()(key); }
};
std::string_view View(const str& text) {
    return {text.get_utf8(), size_t(text.bytes())};
}

struct TUser {
    using TValues = std::unordered_map<std::string, TValue, TByBytes, std::equal_to<>>;

    int64_t id = -1; // stays when other profiles are deleted, so that no values have to move
    TValues values;
    // Points to the map's own nodes, which stay where they are when it rehashes. An entry must not
    // be erased from the map while it is listed here.
    std::vector<TValues::value_type*> pending;
};

// What a value is sealed along with, so that it opens in its own row only
std::string Place(int64_t user, int type, const std::string& key) {
    // Key "volume" of user 7, kept as an int, gives "7:1:volume". A change of any of the three
    // columns keeps the value from opening.
    return std::to_string(user) + ':' + std::to_string(type) + ':' + key;
}

// Has to agree with the user_version that MakeTables sets. 0 is not free for use: SQLite gives it
// for a new file.
constexpr int         kVersion = 1;
constexpr const char* kCheck = "check"; // a known value, which tells a wrong key from damaged rows
constexpr const char* kAside = ".bad";  // behind the name of a file that could not be read
constexpr const char* kCopy = ".copy";  // and of the players as the last good start or end has known them

// A log beside the file, synced with every commit: a save costs one sync and survives a power cut.
constexpr const char* kBegin = "PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL; BEGIN IMMEDIATE";
// The copy is drafted beside its place and has no need of one.
constexpr const char* kBeginDraft = "PRAGMA journal_mode=OFF; PRAGMA synchronous=FULL; BEGIN IMMEDIATE";

constexpr const char* kSelectCheck = "SELECT value FROM meta WHERE name = 'check'";

// Only whether the value opens counts; its text is not compared.
bool Checks(TQuery& selectCheck, const TSealer& sealer) {
    std::string plain;
    return selectCheck.Next() && sealer.Open(selectCheck.Bytes(0), kCheck, &plain);
}

// TFile::Exists takes what may not be written for missing.
bool IsThere(const str& name) {
    std::error_code ignored;
    return std::filesystem::exists(TFile::TranslateResource(name, false).to_string(), ignored);
}

} // namespace

struct TPrefsDB::TData {
    enum EOutcome { kGood, kDamaged, kForeign, kOutOfReach }; // foreign: sealed with another key

    void             Open();
    EOutcome         Read(const str& name);
    EOutcome         Load();
    EOutcome         Replace(EOutcome outcome);
    std::vector<str> FilesAside() const;
    bool             IsKeyOfAFile(const TSealer& key) const;
    str              SetAside(const str& name);
    void             PutInPlace(const str& name);
    bool             KeepCopy();
    void             KeepPlayers();
    bool             Renew();
    bool             MakeTables(TDatabase& to);
    bool             Write(TDatabase& to, bool all);
    void             ForgetPending();

    // Gives null for a user who is not there, so reading adds nobody.
    TUser* Find(int user) {
        if (user == -1) return &global;
        return user >= 0 && size_t(user) < users.size() ? &users[size_t(user)] : nullptr;
    }
    // An erased entry stays in the map until its row has been deleted by a save; until then it
    // counts as missing here.
    const TValue* Read(const str& key, int user) {
        const TUser* owner = Find(user);
        if (!owner) return nullptr;
        const auto found = owner->values.find(View(key));
        return found == owner->values.end() || found->second.type == TValue::kErased ? nullptr
                                                                                     : &found->second;
    }
    void Write(const str& key, TValue value, int user);
    void AddUser() {
        users.emplace_back().id = nextId++;
        usersChanged = true;
    }

    str                      file;
    TDatabase                database;
    std::unique_ptr<TSealer> sealer;
    TUser                    global;
    std::vector<TUser>       users;
    // The ids whose rows the next save removes.
    std::vector<int64_t>     deletedUsers;
    bool                     usersChanged = false;
    bool                     writable = false;
    ETrouble                 trouble = kNoTrouble;
    bool                     saveFailed = false; // the latest one
    // Load puts it above the greatest id it reads, so a new user does not share the rows of one
    // who is there.
    int64_t                  nextId = 0;
};

TPrefsDB::TPrefsDB(const str& file)
    : mData(std::make_unique<TData>()) {
    mData->file = file;
    // The file's name must be set before this: choosing between two keys may call IsKeyOfAFile,
    // which looks for files by that name.
    mData->sealer = MakeInstallSealer("preferences", [this](auto& key) { return mData->IsKeyOfAFile(key); });
    mData->Open();
}

TPrefsDB::~TPrefsDB() {
    // Save also succeeds when nothing was pending, even with no open database; hence the second
    // condition, without which the copy would be replaced from a file that did not open.
    if (Save() && mData->database.IsOpen()) mData->KeepPlayers();
}

void TPrefsDB::TData::Open() {
    // Set first, so that the early returns leave it so.
    trouble = kNotSaving;
    if (!sealer->HasKey()) return; // reported; what is in the file waits for its key
    writable = TFile().Open(file, kFileAppend);

    EOutcome outcome = Read(file);
    if (writable && outcome == kOutOfReach) { // on a full disk a file can be read, but not by who may write
        writable = false;
        outcome = Read(file);
    }
    if (!writable) {
        // Each Read empties the memory before it fills it. If the copy is no better, the file is
        // read once more to get back what it still gave.
        if (outcome != kGood && Read(file + kCopy) != kGood) Read(file);
        // From here on values live in memory only: with the database closed, Save fails whenever
        // something is pending.
        database.Close();
        qkWriteDbg(str::getFormatted("%s cannot be written; nothing will be saved.", file));
        return;
    }
    trouble = kNoTrouble;
    // A file out of reach is left alone, for it may well be readable next time.
    if (outcome == kForeign || outcome == kDamaged) outcome = Replace(outcome);
    if (outcome == kGood) return KeepPlayers();
    qkWriteDbg(str::getFormatted("%s does not open (%s); nothing will be saved.", file, database.GetError()));
    trouble = kNotSaving;
    database.Close();
}

TPrefsDB::TData::EOutcome TPrefsDB::TData::Read(const str& name) {
    const auto failure = [this] { return database.IsDamaged() ? kDamaged : kOutOfReach; };
    // What an earlier attempt has read must not mix with this one.
    global = TUser();
    users.clear();
    nextId = 0;
    // The copy is only ever read here; KeepCopy replaces it as a whole.
    const bool forWriting = writable && !(name == file + kCopy);
    // So made, it is for its owner only, and so is what SQLite puts beside it.
    if (forWriting) TFile().Open(name, kFileAppend);
    const str path = TFile::TranslateResource(name, false);
    if (!(forWriting ? database.Open(path) && database.Run(kBegin) : database.OpenForReading(path)))
        return failure();
    int64_t version = 0;
    {
        TQuery query(database, "PRAGMA user_version");
        if (query.Next()) version = query.Int(0);
        if (query.Failed()) return failure();
    }
    // SQLite reports version 0 for an empty file. That is a first start only if it is the main
    // file and no copy lies beside it.
    if (version == 0) {
        if (!(name == file) || IsThere(file + kCopy)) return kDamaged; // it was more than nothing once
        if (!writable) return kOutOfReach;
        return MakeTables(database) && database.Run("COMMIT") ? kGood : failure();
    }
    const EOutcome outcome = Load();
    // Judged after Load, so that memory holds what could be read in this case, too.
    if (outcome == kGood && version != kVersion) return kDamaged;
    return outcome != kGood || !forWriting || database.Run("COMMIT") ? outcome : failure();
}

// Runs inside the caller's transaction, so that tables, version and check value take effect
// together with its COMMIT.
bool TPrefsDB::TData::MakeTables(TDatabase& to) {
    if (!to.Run("CREATE TABLE meta(name TEXT PRIMARY KEY, value BLOB);"
                "CREATE TABLE profile(id INTEGER PRIMARY KEY, pos INTEGER NOT NULL UNIQUE);"
                "CREATE TABLE pref(profile INTEGER NOT NULL, key TEXT NOT NULL, type INTEGER NOT NULL,"
                " value BLOB NOT NULL, PRIMARY KEY(profile, key)) WITHOUT ROWID;"
                "PRAGMA user_version = 1"))
        return false;
    const std::string sealed = sealer->Seal(kCheck, kCheck);
    return !sealed.empty() &&
           TQuery(to, "INSERT INTO meta VALUES(?, ?)").BindText(kCheck).BindBytes(sealed).Run();
}

// Of a damaged file, all that can still be read
TPrefsDB::TData::EOutcome TPrefsDB::TData::Load() {
    bool       isDamaged = false, isOutOfReach = false;
    // To be called when a query has given its last row, since Next ends the loop in the same way
    // for a failure. Sets one of the two flags, by the kind of failure.
    const auto end = [&](const TQuery& query) {
        if (query.Failed()) (database.IsDamaged() ? isDamaged : isOutOfReach) = true;
    };

    TQuery     check(database, kSelectCheck);
    const bool checks = Checks(check, *sealer);
    end(check);

    bool                                isWhole = true;
    TQuery                              profiles(database, "SELECT id, pos FROM profile ORDER BY pos");
    std::unordered_map<int64_t, size_t> places;
    while (profiles.Next()) {
        TUser user;
        user.id = profiles.Int(0);
        // The positions should run 0, 1, 2. With 0, 2 a row is missing; the user at 2 is still
        // taken, as number 1, but the file counts as damaged.
        isWhole = isWhole && profiles.Int(1) == int64_t(users.size());
        // A negative id could be taken for the shared values' -1, and a second row with the same
        // id would split one user in two.
        if (user.id < 0 || !places.emplace(user.id, users.size()).second) continue;
        nextId = std::max(nextId, user.id + 1);
        users.push_back(std::move(user));
    }
    end(profiles);

    // One value that opens proves the key right, even where the check value is lost.
    bool        opens = false;
    std::string plain;
    TQuery      values(database, "SELECT profile, key, type, value FROM pref");
    while (values.Next()) {
        const int64_t     id = values.Int(0);
        const std::string key = values.Bytes(1);
        const int         type = int(values.Int(2));
        const auto        place = places.find(id);
        // A row counts only if its user is known, its type is one that is written, and it opens
        // for just this place.
        if ((id != global.id && place == places.end()) || type < TValue::kText || type > TValue::kFloat ||
            !sealer->Open(values.Bytes(3), Place(id, type, key), &plain)) {
            isWhole = false;
            continue;
        }
        opens = true;
        TUser& user = id == global.id ? global : users[place->second];
        user.values[key] = TValue::FromBytes(TValue::EType(type), plain);
    }
    end(values);

    // Gives "ok" or the first problem found. It also looks at pages that the queries above had no
    // need to read.
    TQuery sound(database, "PRAGMA quick_check(1)");
    isDamaged = (sound.Next() && sound.Bytes(0) != "ok") || isDamaged;
    end(sound);

    // The order matters: a file read only in part says nothing about its key, and the key is
    // blamed only if nothing opened in a file that is otherwise sound.
    if (isOutOfReach) return kOutOfReach;
    if (!checks && !opens && !isDamaged) return kForeign;
    return isDamaged || !checks || !isWhole ? kDamaged : kGood;
}

// What cannot be read makes way for what was kept: the copy or, where the key has changed, the latest of the files
// set aside that the key opens. It does so as a whole; the two are never mixed. Only where nothing was kept, what is
// left of a damaged file stays.
TPrefsDB::TData::EOutcome TPrefsDB::TData::Replace(EOutcome outcome) {
    const str copy = file + kCopy;
    str       kept;
    // The names come latest first, and the first good one ends the search.
    if (outcome == kForeign)
        for (const str& name : FilesAside())
            if (kept.empty() && Read(name) == kGood) kept = name;
    if (kept.empty() && Read(copy) == kGood) kept = copy;
    database.Close();

    if (kept.empty()) {
        // If the copy stayed, Read would take the new, empty file for a damaged one.
        if (IsThere(copy)) SetAside(copy); // it may have another key, too
        if (outcome == kDamaged) {
            // Looking at the copy has emptied the memory, so what is left of the file is read
            // again before Renew writes it out.
            outcome = Read(file);
            return outcome == kDamaged && Renew() ? kGood : outcome;
        }
    }
    const str name = SetAside(file);
    if (name.empty()) return kOutOfReach;
    if (!kept.empty()) PutInPlace(kept);
    qkWriteDbg(str::getFormatted("%s cannot be read. It is now %s, and %s takes its place.", file, name,
                                 kept.empty() ? str("a new one") : kept));
    // A file set aside earlier brings its values back whole; the copy may be older than what was
    // lost, and a new file is empty.
    if (kept.empty() || kept == copy) trouble = kStartedAnew;
    return Read(file);
}

std::vector<str> TPrefsDB::TData::FilesAside() const { // the latest first
    namespace fs = std::filesystem;
    const fs::path           path = TFile::TranslateResource(file, false).to_string();
    // For "user:hiscore.dat" the names start with "hiscore.dat.bad". Cutting off the first 15 - 4
    // = 11 characters leaves ".bad" and what follows, to be put behind the file's own name.
    const std::string        start = path.filename().string() + kAside;
    std::vector<std::string> names;
    std::error_code          error;
    for (const fs::directory_entry& entry : fs::directory_iterator(path.parent_path(), error))
        if (const std::string name = entry.path().filename().string();
            name.starts_with(start) && !name.ends_with("-wal") && !name.ends_with("-shm"))
            names.push_back(file.to_string() + name.substr(start.size() - strlen(kAside)));
    // The time in the names has a fixed width, so the order of the texts is that of the times, and
    // "-2" comes after the same name without it.
    std::sort(names.rbegin(), names.rend());
    return {names.begin(), names.end()};
}

// Uses a database of its own, for this runs while the constructor is still looking for the key and
// nothing has been opened.
bool TPrefsDB::TData::IsKeyOfAFile(const TSealer& key) const {
    std::vector<str> names = FilesAside();
    names.insert(names.end(), {file, file + kCopy});
    return std::any_of(names.begin(), names.end(), [&](const str& name) {
        TDatabase other;
        if (!IsThere(name) || !other.Open(TFile::TranslateResource(name, false))) return false;
        TQuery check(other, kSelectCheck);
        return Checks(check, key);
    });
}

// What cannot be read is kept, for somebody may still have the key. Gives its new name, or an empty one.
str TPrefsDB::TData::SetAside(const str& from) {
    // SQLite must have let go of the file before it is renamed.
    database.Close();
    const str stem = file + kAside + TPlatform::FormatTime("%Y%m%d%H%M%S");
    str       name = stem;
    for (int i = 2; IsThere(name); ++i) name = str::getFormatted("%s-%d", stem, i);
    // The log may hold commits that are not yet in the file, and SQLite finds it by name, so it
    // has to move along. The "-shm" file is only an index to the log and is rebuilt when needed.
    if (IsThere(from + "-wal")) TFile::Rename(from + "-wal", name + "-wal");
    TFile::DeleteFile(from + "-shm");
    if (TFile::Rename(from, name)) return name;
    qkWriteDbg(str::getFormatted("%s cannot be read, nor renamed to %s.", from, name));
    return str();
}

void TPrefsDB::TData::PutInPlace(const str& name) {
    // The file itself comes last, so that it does not stand in its new place without its log. Old
    // parts are deleted even where no new one follows: a log must not meet a file it was not
    // written for.
    for (const char* part : {"-wal", "-shm", ""}) {
        TFile::DeleteFile(file + part);
        if (IsThere(name + part)) TFile::Rename(name + part, file + part);
    }
}

// From memory, which was checked when it was read: what befalls the file meanwhile does not reach the copy.
bool TPrefsDB::TData::KeepCopy() {
    const str copy = file + kCopy, draft = copy + ".new";
    if (!TFile().Open(draft, kFileWrite)) return false; // as in Read
    TDatabase  to;
    const bool isWritten = to.Open(TFile::TranslateResource(draft, false)) && to.Run(kBeginDraft) &&
                           MakeTables(to) && Write(to, true) && to.Run("COMMIT");
    // The draft must be closed before the renaming, which puts it in the older copy's place in one
    // step.
    to.Close();
    if (isWritten && TFile::Rename(draft, copy)) return true;
    TFile::DeleteFile(draft); // there is no room; the older one stays
    return false;
}

void TPrefsDB::TData::KeepPlayers() {
    // An empty list does not replace a copy that has players in it. When the last one is deleted,
    // Save removes the copy itself.
    if (!users.empty()) KeepCopy();
}

// A new file with all that is in memory takes the place of a damaged one. Until it is there, it is the copy.
bool TPrefsDB::TData::Renew() {
    if (!KeepCopy()) return false;
    const str name = SetAside(file);
    if (name.empty()) return false;
    PutInPlace(file + kCopy);
    // The draft was written without a log; kBegin turns it on, and the empty transaction shows
    // that the file can be written.
    if (!database.Open(TFile::TranslateResource(file, false)) || !database.Run(kBegin) ||
        !database.Run("COMMIT"))
        return false;
    // The draft was made from all that is in memory, pending changes included.
    ForgetPending();
    // PutInPlace has used up the copy, so a new one is needed.
    KeepPlayers();
    qkWriteDbg(
        str::getFormatted("%s was damaged. It is now %s, and a new one has what could be read.", file, name));
    trouble = kStartedAnew;
    return true;
}

void TPrefsDB::TData::Write(const str& key, TValue value, int user) {
    if (user < -1 || user >= kMostUsers) {
        qkWriteDbg(str::getFormatted("TPrefsDB: there can be no user %d.", user));
        return;
    }
    while (user >= int(users.size())) AddUser();
    // Looked up only after users were added, for a growing vector moves them. With two users, a
    // value for user 4 first adds 2, 3 and 4.
    TUser& owner = *Find(user);
    auto&  entry = *owner.values.try_emplace(key.to_string()).first;
    value.pending = entry.second.pending;
    // Setting what is already there costs no write.
    if (entry.second == value) return;
    entry.second = std::move(value);
    // An entry is listed once, however often it changes before the next save.
    if (std::exchange(entry.second.pending, true)) return;
    owner.pending.push_back(&entry);
}

bool TPrefsDB::Save() {
    TData& data = *mData;
    bool   pending = data.usersChanged || !data.global.pending.empty();
    for (const TUser& user : data.users) pending = pending || !user.pending.empty();
    if (!pending) return true;

    // Noted now, since ForgetPending clears the list before it is asked for again.
    const bool forgets = data.database.IsOpen() && !data.deletedUsers.empty();
    // The copy goes before the last player does: he must not come back from it after a crash between the two.
    if (forgets && data.users.empty()) TFile::DeleteFile(data.file + kCopy);
    // All or nothing: the pending marks go only after the COMMIT, so what failed is tried again
    // with the next save.
    const bool saved = data.database.IsOpen() && data.database.Run("BEGIN IMMEDIATE") &&
                       data.Write(data.database, false) && data.database.Run("COMMIT");
    data.saveFailed = !saved;
    if (saved) {
        data.ForgetPending();
        if (forgets) data.KeepPlayers();
        return true;
    }
    // Taken before the ROLLBACK, which may put its own result in its place; the same goes for the
    // damage asked for below.
    const str reason = data.database.GetError();
    if (data.database.IsOpen()) {
        const bool isDamaged = data.database.IsDamaged();
        data.database.Run("ROLLBACK");
        // Renew writes from memory, so the changes that just failed are in the new file.
        if (isDamaged && data.Renew()) {
            data.saveFailed = false;
            return true;
        }
    }
    qkWriteDbg(str::getFormatted("%s was not saved: %s", data.file, reason));
    return false;
}

// What is pending, or everything into a new file
bool TPrefsDB::TData::Write(TDatabase& to, bool all) {
    if (all || usersChanged) {
        TQuery forget(to, "DELETE FROM pref WHERE profile = ?");
        for (const int64_t id : deletedUsers)
            if (!forget.Bind(id).Run()) return false;
        // Positions are unique, so rows are not renumbered one by one: when the first of three
        // users goes, the others move from 1 and 2 to 0 and 1, and could collide on the way.
        if (!to.Run("DELETE FROM profile")) return false;
        TQuery insert(to, "INSERT INTO profile VALUES(?, ?)");
        for (size_t i = 0; i < users.size(); ++i)
            if (!insert.Bind(users[i].id).Bind(int64_t(i)).Run()) return false;
    }

    TQuery     write(to, "INSERT OR REPLACE INTO pref VALUES(?, ?, ?, ?)");
    TQuery     erase(to, "DELETE FROM pref WHERE profile = ? AND key = ?");
    const auto writeUser = [&](TUser& user) {
        // A copy, as it is sorted or refilled here while the user's own list must outlast a failed
        // save.
        auto entries = user.pending;
        if (all) {
            entries.clear();
            for (auto& entry : user.values) entries.push_back(&entry);
        }
        // In the order of the table: the next row then lies beside the last.
        std::sort(entries.begin(), entries.end(), [](auto* a, auto* b) { return a->first < b->first; });
        for (const auto* entry : entries) {
            const auto& [key, value] = *entry;
            if (value.type == TValue::kErased) {
                if (!erase.Bind(user.id).BindText(key).Run()) return false;
                continue;
            }
            const std::string sealed = sealer->Seal(value.ToBytes(), Place(user.id, value.type, key));
            // An empty result of sealing counts as a failure and ends the whole write; the caller
            // does not commit then.
            if (sealed.empty() || !write.Bind(user.id).BindText(key).Bind(value.type).BindBytes(sealed).Run())
                return false;
        }
        return true;
    };
    return writeUser(global) && std::all_of(users.begin(), users.end(), writeUser);
}

// Call it only when the file has everything, for afterwards nothing tells what was still to be
// written.
void TPrefsDB::TData::ForgetPending() {
    const auto forget = [](TUser& user) {
        for (auto* entry : std::exchange(user.pending, {})) {
            entry->second.pending = false;
            // An erased entry leaves the map only now that its row is gone. The user's list was
            // emptied before, so no pointer to it remains there.
            if (entry->second.type == TValue::kErased) user.values.erase(user.values.find(entry->first));
        }
    };
    forget(global);
    for (TUser& user : users) forget(user);
    deletedUsers.clear();
    usersChanged = false;
}

str TPrefsDB::GetStr(const str& key, const str& fallback, int user) {
    const TValue* value = mData->Read(key, user);
    if (!value) return fallback;
    // A number is given as text: "%g" keeps six digits, so 1234567 stored as a float gives
    // "1.23457e+06".
    return value->type == TValue::kText  ? value->text
           : value->type == TValue::kInt ? str::getFormatted("%d", value->AsInt())
                                         : str::getFormatted("%g", value->AsFloat());
}

int TPrefsDB::GetInt(const str& key, int fallback, int user) {
    const TValue* value = mData->Read(key, user);
    if (!value) return fallback;
    // A float loses its fraction toward zero: 2.9 gives 2 and -2.9 gives -2.
    return value->type == TValue::kInt    ? value->AsInt()
           : value->type == TValue::kText ? value->text.to_int()
                                          : ToInt(value->AsFloat());
}

float TPrefsDB::GetFloat(const str& key, float fallback, int user) {
    const TValue* value = mData->Read(key, user);
    if (!value) return fallback;
    // An int beyond 2^24 may be rounded: 16777217 gives 16777216.
    return value->type == TValue::kFloat  ? value->AsFloat()
           : value->type == TValue::kText ? value->text.to_float()
                                          : float(value->AsInt());
}

void TPrefsDB::SetStr(const str& key, const str& value, int user, bool saveNow) {
    mData->Write(key, {TValue::kText, value}, user);
    // The result is dropped here; a caller learns of a failure through GetTrouble.
    if (saveNow) Save();
}
void TPrefsDB::SetInt(const str& key, int value, int user, bool saveNow) {
    mData->Write(key, TValue::Int(value), user);
    if (saveNow) Save();
}
void TPrefsDB::SetFloat(const str& key, float value, int user, bool saveNow) {
    mData->Write(key, TValue::Float(value), user);
    if (saveNow) Save();
}
void TPrefsDB::Erase(const str& key, int user) {
    // Without the check, erasing a value for a user who is not there would add him. The row goes
    // with the next save.
    if (mData->Read(key, user)) mData->Write(key, {}, user);
}

TPrefsDB::ETrouble TPrefsDB::GetTrouble() const {
    // A failed save outweighs what happened at opening; after a save that works, the earlier
    // trouble shows again.
    return mData->saveFailed ? kNotSaving : mData->trouble;
}

int TPrefsDB::GetUserCount() const {
    return int(mData->users.size());
}

int TPrefsDB::AddUser() {
    mData->AddUser();
    return GetUserCount() - 1;
}

void TPrefsDB::DeleteUser(int user) {
    if (user < 0 || user >= GetUserCount()) return;
    // Noted by id, since the position passes to the next user: after deleting 1 of 0 to 3, the
    // former 2 and 3 are 1 and 2. Positions that a caller has kept must be adjusted.
    mData->deletedUsers.push_back(mData->users[size_t(user)].id);
    mData->users.erase(mData->users.begin() + user);
    mData->usersChanged = true;
}

} // namespace OV51
