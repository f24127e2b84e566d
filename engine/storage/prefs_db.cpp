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
    static TValue Float(float value) { return {kFloat, str(), std::bit_cast<uint32_t>(value)}; }
    int           AsInt() const { return int(bits); }
    float         AsFloat() const { return std::bit_cast<float>(bits); }
    bool          operator==(const TValue& other) const {
                 return type == other.type && bits == other.bits && text == other.text;
    }

    std::string ToBytes() const {
        if (type == kText) return text.to_string();
        return {char(bits), char(bits >> 8), char(bits >> 16), char(bits >> 24)};
    }
    static TValue FromBytes(EType type, const std::string& bytes) {
        if (type == kText) return {type, bytes, 0};
        uint32_t bits = 0;
        for (size_t i = bytes.size(); i-- > 0;) bits = bits << 8 | uint8_t(bytes[i]);
        return {type, str(), bits};
    }

    EType    type = kErased;
    str      text;
    uint32_t bits = 0;
    bool     pending = false;
};

int ToInt(float value) { // the nearest there is, also for what no int can hold
    return value >= 2147483648.0f    ? INT32_MAX
           : value >= -2147483648.0f ? int(value)
           : value < 0               ? INT32_MIN
                                     : 0;
}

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
    std::vector<TValues::value_type*> pending;
};

// What a value is sealed along with, so that it opens in its own row only
std::string Place(int64_t user, int type, const std::string& key) {
    return std::to_string(user) + ':' + std::to_string(type) + ':' + key;
}

constexpr int         kVersion = 1;
constexpr const char* kCheck = "check"; // a known value, which tells a wrong key from damaged rows
constexpr const char* kAside = ".bad";  // behind the name of a file that could not be read
constexpr const char* kCopy = ".copy";  // and of what the last good start has read

// A log beside the file, synced with every commit: a save costs one sync and survives a power cut.
constexpr const char* kBegin = "PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL; BEGIN IMMEDIATE";

} // namespace

struct TPrefsDB::TData {
    enum EOutcome { kGood, kDamaged, kForeign, kOutOfReach }; // foreign: sealed with another key

    void     Open();
    EOutcome Read(const str& name);
    EOutcome Load();
    bool     MakeTables();
    str      SetAside();
    void     PutBack(const str& name);
    bool     TakeBack();
    EOutcome ReadCopy();
    void     KeepCopy();
    bool     Renew();
    bool     WritePending();
    void     ForgetPending();

    TUser* Find(int user) {
        if (user == -1) return &global;
        return user >= 0 && size_t(user) < users.size() ? &users[size_t(user)] : nullptr;
    }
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
    std::vector<int64_t>     deletedUsers;
    bool                     usersChanged = false;
    bool                     writable = false;
    ETrouble                 trouble = kNoTrouble;
    bool                     saveFailed = false; // the latest one
    int64_t                  nextId = 0;
};

TPrefsDB::TPrefsDB(const str& file)
    : mData(std::make_unique<TData>()) {
    mData->file = file;
    mData->sealer = MakeInstallSealer("preferences");
    mData->Open();
}

TPrefsDB::~TPrefsDB() {
    Save();
}

void TPrefsDB::TData::Open() {
    trouble = kNotSaving;
    if (!sealer->HasKey()) return; // reported; what is in the file waits for its key
    TFile first; // made by the engine's files, it is for its owner only, and so is what SQLite puts beside it
    writable = first.Open(file, kFileAppend);
    first.Close();

    EOutcome outcome = Read(file);
    if (writable && outcome == kOutOfReach) { // on a full disk a file can be read, but not by who may write
        writable = false;
        Read(file);
    }
    if (!writable) {
        database.Close();
        qkWriteDbg(str::getFormatted("%s cannot be written; nothing will be saved.", file));
        return;
    }
    trouble = kNoTrouble;
    if (outcome == kForeign) {
        database.Close();
        const str name = SetAside();
        if (!name.empty() && !TakeBack()) {
            qkWriteDbg(
                str::getFormatted("%s has another key. It is now %s, and a new one is started.", file, name));
            trouble = kStartedAnew;
        }
        outcome = name.empty() ? kOutOfReach : Read(file);
    }
    if (outcome == kDamaged && users.empty()) outcome = ReadCopy();
    if (outcome == kDamaged && Renew()) outcome = kGood;
    if (outcome == kGood) {
        if (!users.empty()) KeepCopy();
        return;
    }
    qkWriteDbg(str::getFormatted("%s does not open (%s); nothing will be saved.", file, database.GetError()));
    trouble = kNotSaving;
    database.Close();
}

TPrefsDB::TData::EOutcome TPrefsDB::TData::Read(const str& name) {
    const auto failure = [this] { return database.IsDamaged() ? kDamaged : kOutOfReach; };
    global = TUser();
    users.clear();
    nextId = 0;
    const str path = TFile::TranslateResource(name, true);
    if (!(writable ? database.Open(path) && database.Run(kBegin) : database.OpenForReading(path)))
        return failure();
    int64_t version = 0;
    {
        TQuery query(database, "PRAGMA user_version");
        if (query.Next()) version = query.Int(0);
        if (query.Failed()) return failure();
    }
    if (version == 0) {
        if (!writable || !(name == file)) return kOutOfReach;
        return MakeTables() && database.Run("COMMIT") ? kGood : failure();
    }
    if (version != kVersion) return kForeign;
    const EOutcome outcome = Load();
    return outcome != kGood || !writable || database.Run("COMMIT") ? outcome : failure();
}

bool TPrefsDB::TData::MakeTables() {
    if (!database.Run("CREATE TABLE meta(name TEXT PRIMARY KEY, value BLOB);"
                      "CREATE TABLE profile(id INTEGER PRIMARY KEY, pos INTEGER NOT NULL UNIQUE);"
                      "CREATE TABLE pref(profile INTEGER NOT NULL, key TEXT NOT NULL, type INTEGER NOT NULL,"
                      " value BLOB NOT NULL, PRIMARY KEY(profile, key)) WITHOUT ROWID;"
                      "PRAGMA user_version = 1"))
        return false;
    const std::string sealed = sealer->Seal(kCheck, kCheck);
    return !sealed.empty() &&
           TQuery(database, "INSERT INTO meta VALUES(?, ?)").BindText(kCheck).BindBytes(sealed).Run();
}

// Of a damaged file, all that can still be read
TPrefsDB::TData::EOutcome TPrefsDB::TData::Load() {
    bool       isDamaged = false, isOutOfReach = false;
    const auto end = [&](const TQuery& query) {
        if (query.Failed()) (database.IsDamaged() ? isDamaged : isOutOfReach) = true;
    };

    std::string       plain;
    const std::string name = kCheck;
    TQuery            check(database, "SELECT value FROM meta WHERE name = ?");
    const bool        checks = check.BindText(name).Next() && sealer->Open(check.Bytes(0), kCheck, &plain);
    end(check);

    TQuery                              profiles(database, "SELECT id FROM profile ORDER BY pos");
    std::unordered_map<int64_t, size_t> places;
    while (profiles.Next()) {
        TUser user;
        user.id = profiles.Int(0);
        if (user.id < 0 || !places.emplace(user.id, users.size()).second) continue;
        nextId = std::max(nextId, user.id + 1);
        users.push_back(std::move(user));
    }
    end(profiles);

    bool   opens = false;
    TQuery values(database, "SELECT profile, key, type, value FROM pref");
    while (values.Next()) {
        const int64_t     id = values.Int(0);
        const std::string key = values.Bytes(1);
        const int         type = int(values.Int(2));
        const auto        place = places.find(id);
        if ((id != global.id && place == places.end()) || type < TValue::kText || type > TValue::kFloat)
            continue;
        // What was tampered with reads as absent; the rest is sound.
        if (!sealer->Open(values.Bytes(3), Place(id, type, key), &plain)) continue;
        opens = true;
        TUser& user = id == global.id ? global : users[place->second];
        user.values[key] = TValue::FromBytes(TValue::EType(type), plain);
    }
    end(values);

    TQuery sound(database, "PRAGMA quick_check(1)");
    isDamaged = (sound.Next() && sound.Bytes(0) != "ok") || isDamaged;
    end(sound);

    if (isOutOfReach) return kOutOfReach;
    return isDamaged || (opens && !checks) ? kDamaged : checks ? kGood : kForeign;
}

// What cannot be read is kept, for somebody may still have the key. Gives its new name, or an empty one.
str TPrefsDB::TData::SetAside() {
    database.Close();
    const str stem = file + kAside + TPlatform::FormatTime("%Y%m%d%H%M%S");
    str       name = stem;
    for (int i = 2; TFile::Exists(name); ++i) name = str::getFormatted("%s-%d", stem, i);
    if (TFile::Exists(file + "-wal")) TFile::Rename(file + "-wal", name + "-wal");
    TFile::DeleteFile(file + "-shm");
    if (TFile::Rename(file, name)) return name;
    qkWriteDbg(str::getFormatted("%s cannot be read, nor renamed to %s.", file, name));
    return str();
}

void TPrefsDB::TData::PutBack(const str& name) {
    database.Close();
    for (const char* part : {"-wal", "-shm", ""}) {
        TFile::DeleteFile(file + part);
        if (TFile::Exists(name + part)) TFile::Rename(name + part, file + part);
    }
}

// The latest of the files set aside that this key opens, sound and whole
bool TPrefsDB::TData::TakeBack() {
    namespace fs = std::filesystem;
    const fs::path           path = TFile::TranslateResource(file, false).to_string();
    const std::string        start = path.filename().string() + kAside;
    std::vector<std::string> names;
    std::error_code          error;
    for (const fs::directory_entry& entry : fs::directory_iterator(path.parent_path(), error))
        if (const std::string name = entry.path().filename().string();
            name.starts_with(start) && !name.ends_with("-wal") && !name.ends_with("-shm"))
            names.push_back(file.to_string() + name.substr(start.size() - strlen(kAside)));
    std::sort(names.rbegin(), names.rend());
    for (const std::string& name : names) {
        if (Read(name) != kGood) continue;
        PutBack(name);
        qkWriteDbg(str::getFormatted("%s is back from %s.", file, str(name)));
        return true;
    }
    database.Close();
    return false;
}

// Where no player can be read, the last good start knows them: what it has kept takes the place of the file.
TPrefsDB::TData::EOutcome TPrefsDB::TData::ReadCopy() {
    if (!TFile::Exists(file + kCopy)) return kDamaged;
    const str name = SetAside();
    if (name.empty()) return kDamaged;
    const bool isGood = Read(file + kCopy) == kGood;
    PutBack(isGood ? file + kCopy : name);
    const EOutcome outcome = Read(file);
    if (!isGood) return outcome;
    qkWriteDbg(str::getFormatted("%s was damaged. It is now %s, and its copy is back.", file, name));
    trouble = kStartedAnew;
    return outcome;
}

void TPrefsDB::TData::KeepCopy() {
    const str copy = file + kCopy, draft = copy + ".new";
    TFile     first; // as in Open
    if (!first.Open(draft, kFileWrite)) return;
    first.Close();
    const std::string path = TFile::TranslateResource(draft, false).to_string();
    if (!TQuery(database, "VACUUM INTO ?").BindText(path).Run() || !TFile::Rename(draft, copy))
        TFile::DeleteFile(draft); // there is no room; the older one stays
}

// A new file with all that is in memory takes the place of a damaged one.
bool TPrefsDB::TData::Renew() {
    const str name = SetAside();
    if (name.empty()) return false;
    const auto keep = [](TUser& user) {
        user.pending.clear();
        for (auto& entry : user.values) {
            entry.second.pending = true;
            user.pending.push_back(&entry);
        }
    };
    keep(global);
    std::for_each(users.begin(), users.end(), keep);
    usersChanged = true;
    TFile().Open(file, kFileAppend);
    if (!database.Open(TFile::TranslateResource(file, false)) || !database.Run(kBegin) || !MakeTables() ||
        !WritePending() || !database.Run("COMMIT")) {
        PutBack(name);
        return false;
    }
    ForgetPending();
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
    TUser& owner = *Find(user);
    auto&  entry = *owner.values.try_emplace(key.to_string()).first;
    value.pending = entry.second.pending;
    if (entry.second == value) return;
    entry.second = std::move(value);
    if (std::exchange(entry.second.pending, true)) return;
    owner.pending.push_back(&entry);
}

bool TPrefsDB::Save() {
    TData& data = *mData;
    bool   pending = data.usersChanged || !data.global.pending.empty();
    for (const TUser& user : data.users) pending = pending || !user.pending.empty();
    if (!pending) return true;

    const bool saved = data.database.IsOpen() && data.database.Run("BEGIN IMMEDIATE") &&
                       data.WritePending() && data.database.Run("COMMIT");
    data.saveFailed = !saved;
    if (saved) {
        data.ForgetPending();
        return true;
    }
    const str reason = data.database.GetError();
    if (data.database.IsOpen()) {
        const bool isDamaged = data.database.IsDamaged();
        data.database.Run("ROLLBACK");
        if (isDamaged && data.Renew()) {
            data.saveFailed = false;
            return true;
        }
    }
    qkWriteDbg(str::getFormatted("%s was not saved: %s", data.file, reason));
    return false;
}

bool TPrefsDB::TData::WritePending() {
    if (usersChanged) {
        TQuery forget(database, "DELETE FROM pref WHERE profile = ?");
        for (const int64_t id : deletedUsers)
            if (!forget.Bind(id).Run()) return false;
        if (!database.Run("DELETE FROM profile")) return false;
        TQuery insert(database, "INSERT INTO profile VALUES(?, ?)");
        for (size_t i = 0; i < users.size(); ++i)
            if (!insert.Bind(users[i].id).Bind(int64_t(i)).Run()) return false;
    }

    TQuery     write(database, "INSERT OR REPLACE INTO pref VALUES(?, ?, ?, ?)");
    TQuery     erase(database, "DELETE FROM pref WHERE profile = ? AND key = ?");
    const auto writeUser = [&](TUser& user) {
        // In the order of the table: the next row then lies beside the last.
        std::sort(user.pending.begin(), user.pending.end(),
                  [](auto* a, auto* b) { return a->first < b->first; });
        for (const auto* entry : user.pending) {
            const auto& [key, value] = *entry;
            if (value.type == TValue::kErased) {
                if (!erase.Bind(user.id).BindText(key).Run()) return false;
                continue;
            }
            const std::string sealed = sealer->Seal(value.ToBytes(), Place(user.id, value.type, key));
            if (sealed.empty() || !write.Bind(user.id).BindText(key).Bind(value.type).BindBytes(sealed).Run())
                return false;
        }
        return true;
    };
    return writeUser(global) && std::all_of(users.begin(), users.end(), writeUser);
}

void TPrefsDB::TData::ForgetPending() {
    const auto forget = [](TUser& user) {
        for (auto* entry : std::exchange(user.pending, {})) {
            entry->second.pending = false;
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
    return value->type == TValue::kText  ? value->text
           : value->type == TValue::kInt ? str::getFormatted("%d", value->AsInt())
                                         : str::getFormatted("%g", value->AsFloat());
}

int TPrefsDB::GetInt(const str& key, int fallback, int user) {
    const TValue* value = mData->Read(key, user);
    if (!value) return fallback;
    return value->type == TValue::kInt    ? value->AsInt()
           : value->type == TValue::kText ? value->text.to_int()
                                          : ToInt(value->AsFloat());
}

float TPrefsDB::GetFloat(const str& key, float fallback, int user) {
    const TValue* value = mData->Read(key, user);
    if (!value) return fallback;
    return value->type == TValue::kFloat  ? value->AsFloat()
           : value->type == TValue::kText ? value->text.to_float()
                                          : float(value->AsInt());
}

void TPrefsDB::SetStr(const str& key, const str& value, int user, bool saveNow) {
    mData->Write(key, {TValue::kText, value}, user);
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
    if (mData->Read(key, user)) mData->Write(key, {}, user);
}

TPrefsDB::ETrouble TPrefsDB::GetTrouble() const {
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
    mData->deletedUsers.push_back(mData->users[size_t(user)].id);
    mData->users.erase(mData->users.begin() + user);
    mData->usersChanged = true;
}

} // namespace OV51
