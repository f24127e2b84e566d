/*
 * Feeds each input to the picture reader whose sample equals the SAMPLE macro, looked up once and
 * kept for all runs.
 */
#include "tests/support/picture_readers.h"

#include <algorithm>
#include <string_view>

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static const auto* reader =
        std::find_if(std::begin(kPictureReaders), std::end(kPictureReaders),
                     [](const auto& candidate) { return candidate.sample == std::string_view(SAMPLE); });
    reader->read({data, data + size});
    return 0;
}
