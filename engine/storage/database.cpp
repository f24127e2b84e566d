/*
 * Wraps an SQLite connection and its prepared statements. Opening, preparing and stepping pass
 * their result through Check, which keeps the code and text of a failure for IsDamaged and
 * GetError. A TQuery reports to the database it was made from and must not outlive it.
 */
#include "engine/storage/database.h"

#include <sqlite3.h>

namespace OV51 {

// The handle is kept after a failed opening too: SQLite usually delivers one, from which Check
// reads the reason, and the next Close frees it.
bool TDatabase::Connect(const str& path, int flags) {
    Close();
    mFailure = SQLITE_OK;
    constexpr int kWaitForOthersMs = 2000;
    const bool    good = Check(sqlite3_open_v2(path.get_utf8(), &mHandle, flags, nullptr));
    if (good) sqlite3_busy_timeout(mHandle, kWaitForOthersMs);
    return good;
}

bool TDatabase::Open(const str& path) {
    return Connect(path, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE);
}

bool TDatabase::OpenForReading(const str& path) {
    const char* const kRead = "SELECT 1 FROM sqlite_master";
    // Opening alone does not read the file; the small query does, and so brings out what is wrong
    // with it.
    if (Connect(path, SQLITE_OPEN_READONLY) && Run(kRead)) return true;
    // Its log cannot be opened in a folder that lets nobody write, but then no other program changes the file.
    std::string address = "file:";
    for (const char c : path.to_string()) {
        // These would end or alter the path in an address: "a#b" becomes "a%23b".
        if (c == '%' || c == '?' || c == '#')
            address += str::getFormatted("%%%02x", int(c)).to_string();
        else
            address += c;
    }
    return Connect(address + "?immutable=1", SQLITE_OPEN_READONLY | SQLITE_OPEN_URI) && Run(kRead);
}

// Queries must be gone before, as sqlite3_close refuses while a statement is left.
void TDatabase::Close() {
    sqlite3_close(mHandle);
    mHandle = nullptr;
}

bool TDatabase::Check(int result) {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return true;
    mFailure = mHandle ? sqlite3_extended_errcode(mHandle) : result;
    mReason = mHandle ? sqlite3_errmsg(mHandle) : sqlite3_errstr(result);
    return false;
}

bool TDatabase::Run(const char* sql) {
    return Check(sqlite3_exec(mHandle, sql, nullptr, nullptr, nullptr));
}

bool TDatabase::IsDamaged() const {
    // The low byte is the general code: 1544 is SQLITE_READONLY (8) with a detail above it, so it
    // reaches that case but fails the comparison there.
    switch (mFailure & 0xff) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
    case SQLITE_ERROR: // the statements are sound, so the tables are not
        return true;
    case SQLITE_READONLY: // so says the file's own header; the surroundings have codes of their own
        return mFailure == SQLITE_READONLY;
    default:
        return false;
    }
}

str TDatabase::GetError() const {
    return mFailure ? mReason : "it is not open";
}

// mStatement is declared ahead of mFailed, so its null is set before the preparation writes the
// pointer; in the other order the pointer would be wiped out.
TQuery::TQuery(TDatabase& database, const char* sql)
    : mDatabase(database)
    , mFailed(!database.Check(sqlite3_prepare_v2(database.mHandle, sql, -1, &mStatement, nullptr))) {}

TQuery::~TQuery() {
    sqlite3_finalize(mStatement);
}

TQuery& TQuery::Bind(int64_t value) {
    sqlite3_bind_int64(mStatement, ++mBound, value);
    return *this;
}
TQuery& TQuery::BindText(const std::string& value) {
    sqlite3_bind_text(mStatement, ++mBound, value.data(), int(value.size()), SQLITE_STATIC);
    return *this;
}
TQuery& TQuery::BindBytes(const std::string& value) {
    sqlite3_bind_blob(mStatement, ++mBound, value.data(), int(value.size()), SQLITE_STATIC);
    return *this;
}

bool TQuery::Next() {
    if (mFailed) return false;
    const int result = sqlite3_step(mStatement);
    mFailed = !mDatabase.Check(result);
    return result == SQLITE_ROW;
}

bool TQuery::Run() {
    Next();
    sqlite3_reset(mStatement);
    // The old values stay bound after a reset; counting from zero again lets the next ones replace
    // them.
    mBound = 0;
    return !mFailed;
}

int64_t TQuery::Int(int column) const {
    return sqlite3_column_int64(mStatement, column);
}
std::string TQuery::Bytes(int column) const {
    const void* bytes = sqlite3_column_blob(mStatement, column); // first: it may convert the value
    const int   count = sqlite3_column_bytes(mStatement, column);
    return bytes ? std::string(static_cast<const char*>(bytes), size_t(count)) : std::string();
}

} // namespace OV51
