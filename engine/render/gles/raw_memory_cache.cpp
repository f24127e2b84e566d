#include "engine/render/gles/raw_memory_cache.h"

namespace OV51 {

static std::shared_ptr<TRawMemoryCache> sCache;

std::shared_ptr<TRawMemoryCache> TRawMemoryCache::GetInstance() {
    if (!sCache) sCache = std::make_shared<TRawMemoryCache>();
    return sCache;
}

void TRawMemoryCache::FreeMemory() {
    if (sCache && !sCache->mLocked) sCache.reset();
}

uint8_t* TRawMemoryCache::LockCache(size_t size) {
    mLocked = true;
    if (mBytes.size() < size) mBytes.resize(size); // to shrink it would mean to clear it again
    return mBytes.data();
}

} // namespace OV51
