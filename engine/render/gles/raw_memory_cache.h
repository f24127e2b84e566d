#pragma once

#include <cstdint>
#include <vector>

namespace OV51 {

// The scratch buffer in which pixels are converted on their way to and from GL. One user at a time.
class TRawMemoryCache {
public:
    void FreeMemory(); // on a memory warning; a locked buffer stays

    uint8_t* LockCache(size_t size); // valid until UnlockCache
    void     UnlockCache();

private:
    std::vector<uint8_t> mBytes;
    bool                 mLocked = false;
};

} // namespace OV51
