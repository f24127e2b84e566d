#include "engine/render/gles/raw_memory_cache.h"

namespace OV51 {

void TRawMemoryCache::FreeMemory() {
    if (!mLocked) std::vector<uint8_t>().swap(mBytes);
}

uint8_t* TRawMemoryCache::LockCache(size_t size) {
    mLocked = true;
    if (mBytes.size() < size) mBytes.resize(size); // to shrink it would mean to clear it again
    return mBytes.data();
}

void TRawMemoryCache::UnlockCache() {
    constexpr size_t kKept = 16 << 20; // the few larger pictures would take it up for nothing
    mLocked = false;
    if (mBytes.size() > kKept) FreeMemory();
}

} // namespace OV51
