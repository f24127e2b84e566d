#pragma once

#include "engine/core/str.h"

#include <cstdint>

struct sqlite3;
struct sqlite3_stmt;

namespace OV51 {

// An SQLite file. Each statement answers with false when it fails; the reason is then under GetError.
class TDatabase {
public:
    TDatabase() = default;
    ~TDatabase() { Close(); }
    TDatabase(const TDatabase&) = delete;
    TDatabase& operator=(const TDatabase&) = delete;

    bool Open(const str& path);           // a real one
    bool OpenForReading(const str& path); // also where nothing can be written
    void Close();
    bool IsOpen() const { return mHandle != nullptr; }
    bool Run(const char* sql);

    bool IsDamaged() const; // the last failure lay in the file itself, not in its surroundings
    str  GetError() const;

private:
    friend class TQuery;
    bool Connect(const str& path, int flags);
    bool Check(int result);

    sqlite3* mHandle = nullptr;
    int      mFailure = 0; // the last one's code and reason: SQLite forgets them when a query ends
    str      mReason;
};

// One prepared statement. Values are bound from the first on; they must live until it has run.
class TQuery {
public:
    TQuery(TDatabase& database, const char* sql);
    ~TQuery();
    TQuery(const TQuery&) = delete;
    TQuery& operator=(const TQuery&) = delete;

    TQuery& Bind(int64_t value);
    TQuery& BindText(const std::string& value);
    TQuery& BindBytes(const std::string& value);

    bool Next(); // the next row; false at the end, and when it failed
    bool Run();  // for a statement without rows, which can then be bound anew
    bool Failed() const { return mFailed; }

    int64_t     Int(int column) const;
    std::string Bytes(int column) const;

private:
    TDatabase&    mDatabase;
    sqlite3_stmt* mStatement = nullptr;
    int           mBound = 0;
    bool          mFailed;
};

} // namespace OV51
