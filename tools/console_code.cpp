// Prints the code that opens the developers' console on this computer: quilla --cheat=CODE
#include "engine/app/exec.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/platform/bundle.h"
#include "engine/storage/encrypt.h"

#include <cstdio>

using namespace OV51;

int main(int argc, char** argv) {
    if (!TBundle::Choose(argc, argv)) return 1;
    qkOVInit(); // the game's key stands in the bundle's settings
    const str key = TPlatform::GetConfig(TPlatform::kEncryptionKey);
    std::printf("%s\n", TEncrypt(key).EncryptStr(qkGetComputerId()).get_utf8());
}
