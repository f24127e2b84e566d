#pragma once

#include "engine/core/singleton.h"
#include "engine/network/simple_http.h"
#include "engine/script/lua_bindings.h"

#include <deque>

namespace OV51 {

class TLuaTable;

// Usage records that the scripts write, kept in a file until the service at the configuration's "metricsurl" has
// them. Without such an address nothing is ever sent. Scripts call RecordMetric(table), FlushMetrics() and
// PostMetrics(). Main thread only.
class TMetricsManager : public Singleton<TMetricsManager> {
public:
    explicit TMetricsManager(const str& fileName); // takes up the records of earlier runs
    ~TMetricsManager();                            // writes the file

    void Idle(); // once a frame: begins and ends uploads

    void RecordMetric(TLuaTable* record);
    void FlushMetrics(); // writes the file now
    void PostMetrics();  // asks for an upload

private:
    str MakeMessage() const;

    str             mFileName;
    std::deque<str> mRecords;       // each as JSON
    size_t          mUploading = 0; // so many of the first are on their way
    bool            mRequested = false;
    TSimpleHttp     mHttp;
    TLuaBindings    mLua;
};

} // namespace OV51
