#include "engine/storage/prefs_db.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/storage/database.h"
#include "engine/storage/install_key.h"

#include <bit>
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

} // namespace

struct TPrefsDB::TData {
    enum EOutcome { kGood, kDamaged, kOutOfReach };

    void     Open();
    EOutcome TryOpen(const str& path);
    EOutcome Failure() const { return database.IsDamaged() ? kDamaged : kOutOfReach; }
    bool     MakeTables();
    bool     KeyFits();
    bool     Load();
    bool     SetAside();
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
    if (!sealer->HasKey()) return; // reported; what is in the file waits for its key
    const str path = TFile::TranslateResource(file, false);
    TFile first; // made by the engine's files, it is for its owner only, and so is what SQLite puts beside it
    if (!first.Open(file, kFileAppend)) {
        qkWriteDbg(str::getFormatted("%s cannot be written; nothing will be saved.", file));
        return;
    }
    first.Close();

    EOutcome outcome = TryOpen(path);
    if (outcome == kDamaged && SetAside()) outcome = TryOpen(path);
    if (outcome == kGood) return;
    qkWriteDbg(str::getFormatted("%s does not open (%s); nothing will be saved.", file, database.GetError()));
    database.Close();
}

TPrefsDB::TData::EOutcome TPrefsDB::TData::TryOpen(const str& path) {
    global = TUser();
    users.clear();
    nextId = 0;
    // A log beside the file, synced with every commit: a save costs one sync and survives a power cut.
    if (!database.Open(path) ||
        !database.Run("PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL; BEGIN IMMEDIATE"))
        return Failure();
    int64_t version = 0;
    {
        TQuery query(database, "PRAGMA user_version");
        if (query.Next()) version = query.Int(0);
        if (query.Failed()) return Failure();
    }
    if (version == 0 && !MakeTables()) return Failure();
    if (version != 0 && (version != kVersion || !KeyFits())) return kDamaged;
    return Load() && database.Run("COMMIT") ? kGood : Failure();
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

bool TPrefsDB::TData::KeyFits() {
    TQuery            query(database, "SELECT value FROM meta WHERE name = ?");
    std::string       plain;
    const std::string name = kCheck;
    return query.BindText(name).Next() && sealer->Open(query.Bytes(0), kCheck, &plain) && plain == kCheck;
}

bool TPrefsDB::TData::Load() {
    TQuery                              profiles(database, "SELECT id FROM profile ORDER BY pos");
    std::unordered_map<int64_t, size_t> places;
    while (profiles.Next()) {
        TUser user;
        user.id = profiles.Int(0);
        nextId = std::max(nextId, user.id + 1);
        places[user.id] = users.size();
        users.push_back(std::move(user));
    }

    TQuery      values(database, "SELECT profile, key, type, value FROM pref");
    std::string plain;
    while (values.Next()) {
        const int64_t     id = values.Int(0);
        const std::string key = values.Bytes(1);
        const int         type = int(values.Int(2));
        const auto        place = places.find(id);
        if ((id != global.id && place == places.end()) || type < TValue::kText || type > TValue::kFloat)
            continue;
        // What was tampered with reads as absent; the rest is sound.
        if (!sealer->Open(values.Bytes(3), Place(id, type, key), &plain)) continue;
        TUser& user = id == global.id ? global : users[place->second];
        user.values[key] = TValue::FromBytes(TValue::EType(type), plain);
    }
    return !profiles.Failed() && !values.Failed();
}

// What cannot be read is kept: somebody may still have the key.
bool TPrefsDB::TData::SetAside() {
    database.Close();
    const str stem = file + ".bad" + TPlatform::FormatTime("%Y%m%d%H%M%S");
    str       name = stem;
    for (int i = 2; TFile::Exists(name); ++i) name = str::getFormatted("%s-%d", stem, i);
    if (TFile::Exists(file + "-wal")) TFile::Rename(file + "-wal", name + "-wal");
    TFile::DeleteFile(file + "-shm");
    const bool moved = TFile::Rename(file, name);
    qkWriteDbg(str::getFormatted(moved ? "%s cannot be read. It is now %s, and a new one is started."
                                       : "%s cannot be read, nor renamed to %s.",
                                 file, name));
    return moved;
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
    if (saved) {
        data.ForgetPending();
    } else {
        qkWriteDbg(str::getFormatted("%s was not saved: %s", data.file, data.database.GetError()));
        if (data.database.IsOpen()) data.database.Run("ROLLBACK");
    }
    return saved;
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
