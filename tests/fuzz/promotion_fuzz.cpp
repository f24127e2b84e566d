#include "game/online/more_games_content.h"
#include "game/online/promotional_manifest.h"

// The manifest and the more-games content: both come from a server.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    const OV51::str   text(reinterpret_cast<const char*>(data), size);
    TMoreGamesContent content;
    content.Parse(text);
    TPromotionalManifest().Parse(text);
    return 0;
}
