#include "engine/network/metrics_manager.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/files/json.h"
#include "engine/script/bind.h"

#include <sstream>

namespace OV51 {

constexpr size_t kMostRecords = 1000;

TMetricsManager::TMetricsManager(const str& fileName)
    : mFileName(fileName)
    , mLua(TPlatform::GetInstance()->GetScript()) {
    str stored;
    if (TFile::Exists(mFileName)) TFile::ReadAll(mFileName, &stored);
    std::istringstream lines(stored.to_string());
    Json::Value        parsed; // only to see that it can be: a damaged record would spoil the whole message
    for (std::string line; mRecords.size() < kMostRecords && std::getline(lines, line);)
        if (ParseJson(&parsed, line)) mRecords.emplace_back(line);

    mLua.Member("RecordMetric", this, &TMetricsManager::RecordMetric);
    mLua.Member("FlushMetrics", this, &TMetricsManager::FlushMetrics);
    mLua.Member("PostMetrics", this, &TMetricsManager::PostMetrics);
}

TMetricsManager::~TMetricsManager() {
    FlushMetrics();
}

void TMetricsManager::Idle() {
    if (mUploading > 0) {
        if (mHttp.GetStatus() == TSimpleHttp::kRunning) return;
        const bool taken = mHttp.GetStatus() == TSimpleHttp::kFinished && mHttp.GetResponseCode() < 400;
        if (taken)
            mRecords.erase(mRecords.begin(), mRecords.begin() + long(mUploading));
        else
            qkWriteDbg("The metrics were not taken; they stay for the next upload.");
        mUploading = 0;
    }
    if (!std::exchange(mRequested, false) || mRecords.empty()) return;
    const str url = TPlatform::GetConfig("metricsurl");
    if (url.empty()) return;
    mHttp.Init(url, true);
    mHttp.SetTimeLimit(TSimpleHttp::kAnswerMs);
    mHttp.SetBody(MakeMessage(), "application/json");
    mHttp.DoRequest();
    mUploading = mRecords.size();
}

void TMetricsManager::RecordMetric(TLuaTable* record) {
    if (!record) return;
    mRecords.push_back(record->JsonStringify());
    if (mRecords.size() <= kMostRecords) return;
    mRecords.pop_front();
    if (mUploading > 0) --mUploading;
}

void TMetricsManager::FlushMetrics() {
    std::string lines;
    for (const str& record : mRecords) lines += record.to_string() + '\n';
    if (lines.empty() && !TFile::Exists(mFileName)) return;
    if (!TFile::ReplaceAll(mFileName, lines.data(), lines.size()))
        qkWriteDbg(str::getFormatted("%s cannot be written.", mFileName));
}

void TMetricsManager::PostMetrics() {
    mRequested = true;
}

str TMetricsManager::MakeMessage() const {
    std::string message = "{";
    for (const char* key :
         {TPlatform::kComputerId, TPlatform::kGameVersion, TPlatform::kDeviceModel,
          TPlatform::kDeviceSystemName, TPlatform::kDeviceSystemVersion, TPlatform::kDeviceName})
        message += Json::valueToQuotedString(key) + ":" +
                   Json::valueToQuotedString(TPlatform::GetConfig(key).get_utf8()) + ",";
    message += "\"records\":[";
    for (size_t i = 0; i < mRecords.size(); ++i) message += (i ? "," : "") + mRecords[i].to_string();
    return message + "]}";
}

} // namespace OV51
