#include "engine/storage/database.h"

#include <sqlite3.h>

namespace OV51 {

bool TDatabase::Open(const str& path) {
    Close();
    constexpr int kWaitForOthersMs = 2000;
    const int     flags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE;
    const bool    good = sqlite3_open_v2(path.get_utf8(), &mHandle, flags, nullptr) == SQLITE_OK;
    if (good) sqlite3_busy_timeout(mHandle, kWaitForOthersMs);
    return good;
}

void TDatabase::Close() {
    sqlite3_close(mHandle);
    mHandle = nullptr;
}

bool TDatabase::Run(const char* sql) {
    return sqlite3_exec(mHandle, sql, nullptr, nullptr, nullptr) == SQLITE_OK;
}

bool TDatabase::IsDamaged() const {
    const int code = sqlite3_errcode(mHandle);
    return code == SQLITE_CORRUPT || code == SQLITE_NOTADB;
}

str TDatabase::GetError() const {
    return mHandle ? sqlite3_errmsg(mHandle) : "it is not open";
}

TQuery::TQuery(TDatabase& database, const char* sql)
    : mFailed(sqlite3_prepare_v2(database.mHandle, sql, -1, &mStatement, nullptr) != SQLITE_OK) {}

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
    mFailed = result != SQLITE_ROW && result != SQLITE_DONE;
    return result == SQLITE_ROW;
}

bool TQuery::Run() {
    Next();
    if (!mFailed) sqlite3_reset(mStatement); // after a failure it would hide the reason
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
