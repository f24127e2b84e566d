// The game beside a server of its own, which hands out the promotional content of tests/bundle/promo: the strips and the
// list of other games can be seen and used. What it fetches is shown from the second time on that the title opens.

#include "engine/app/exec.h"
#include "engine/core/platform.h"
#include "engine/platform/bundle.h"
#include "game/entry.h"
#include "tests/support/folders.h"
#include "tests/support/promotion_server.h"

using namespace OV51;

int main(int argc, char** argv) {
    if (!TBundle::Choose(argc, argv)) return 1;
    qkOVInit();
    OrvandelInit();
    TPromotionServer server;
    server.PutFolder(TestsFolder() + "/bundle/promo");
    TPlatform::SetConfig("promo_manifest_url", server.Address() + "/manifest.json");
    TPlatform::SetConfig("prodserver", server.Address() + "/");
    return VelmoraExec(argc, argv, [] { return std::make_unique<TQuillaGame>(); });
}
