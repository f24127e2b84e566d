/*
 * Passes requests on to whoever answers them: configuration to TConfig, some services to their
 * singletons, the rest to the TPlatformData given at construction. That data is borrowed and has
 * to outlive this object, whose destructor still empties its task list.
 */
#include "engine/core/platform.h"

#include "engine/core/config.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"

#include <ctime>

namespace OV51 {

TPlatform::TPlatform(TPlatformData* data)
    : mData(data) {}

TPlatform::~TPlatform() {
    mData->mScript = nullptr; // the first task to go, while others still ask for it
    // Done in the body because the Singleton base, destroyed afterwards, is what sets the instance
    // to null.
    mData->mTaskList.DestroyAll();
}

// Configuration

void TPlatform::SetConfig(const str& key, const str& value) {
    TConfig::Set(key, value);
}

str TPlatform::GetConfig(const str& key, const str& fallback) {
    return TConfig::Get(key, fallback);
}

bool TPlatform::IsEnabled(const str& key) {
    // Text that does not begin with a number, such as "yes", reads as 0 and counts as off; "1" and
    // "-1" count as on.
    return TConfig::Get(key, str()).to_int() != 0;
}

// Services

TWindowManager* TPlatform::GetWindowManager() const {
    return Singleton<TWindowManager>::GetInstance();
}

TAssetManager* TPlatform::GetAssetManager() const {
    return Singleton<TAssetManager>::GetInstance();
}

TStringTable* TPlatform::GetStringTable() const {
    return mData->mStringTable;
}

TMetricsManager* TPlatform::GetMetricsManager() const {
    return Singleton<TMetricsManager>::GetInstance();
}

TScript* TPlatform::GetScript() const {
    return mData->mScript;
}

TTaskList* TPlatform::GetTaskList() const {
    return &mData->mTaskList;
}

bool TPlatform::AdoptTask(TTask* task) {
    return mData->mTaskList.AdoptTask(task);
}

bool TPlatform::OrphanTask(TTask* task) {
    return mData->mTaskList.OrphanTask(task);
}

// Time and chance

uint32_t TPlatform::GetTime() {
    return qkGetMilliseconds();
}

void TPlatform::Sleep(uint32_t ms) {
    qkSleep(ms);
}

uint32_t TPlatform::Rand() {
    // Rand, RandRange and RandFloat draw from this one generator, so a call to one shifts what the
    // others give next.
    return mData->mRandom.Rand32();
}

int TPlatform::RandRange(int low, int high) {
    return mData->mRandom.RandRange(low, high);
}

float TPlatform::RandFloat() {
    return mData->mRandom.RandFloat();
}

void TPlatform::GenerateGUID(uint32_t out[4]) {
    qkGenerateGUID(out);
}

str TPlatform::FormatTime(const str& format) {
    const std::time_t now = std::time(nullptr);
    std::tm           local{};
    localtime_r(&now, &local);
    char text[64]; // what does not fit leaves it undefined, with a length of 0
    // With a length of 0 the constructor returns before it reads the buffer.
    return str(text, std::strftime(text, sizeof text, format.get_utf8(), &local));
}

} // namespace OV51
