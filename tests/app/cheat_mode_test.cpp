/*
 * Checks that cheat mode is on only while the stored code, deciphered with the current key, gives
 * this computer's id, and that a change of any of the three settings is enough to decide it anew.
 */
#include "engine/app/cheat_mode.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/storage/encrypt.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(CheatMode, NeedsThisComputersCodeUnderTheGamesKey) {
    TConfig::Clear();
    // Watching starts first, so the SetConfig calls below need no further check.
    WatchCheatMode();
    CheckForCheatMode();
    EXPECT_EQ(TPlatform::GetConfig("cheatcode", "absent"), "");
    EXPECT_EQ(TPlatform::GetConfig(TPlatform::kCheatMode, "absent"), "0");

    TPlatform::SetConfig("cheatcode", TEncrypt("the game's key").EncryptStr("@ABC"));
    TPlatform::SetConfig(TPlatform::kEncryptionKey,
                         "another key"); // deciphers to nothing, which is no computer's id
    EXPECT_FALSE(TPlatform::IsEnabled(TPlatform::kCheatMode));
    // The key fits now, but the test has set no computer id yet.
    TPlatform::SetConfig(TPlatform::kEncryptionKey, "the game's key");
    EXPECT_FALSE(TPlatform::IsEnabled(TPlatform::kCheatMode));
    TPlatform::SetConfig(TPlatform::kComputerId, "@ABC");
    EXPECT_TRUE(TPlatform::IsEnabled(TPlatform::kCheatMode));
    TPlatform::SetConfig(TPlatform::kComputerId, "@ABD");
    EXPECT_FALSE(TPlatform::IsEnabled(TPlatform::kCheatMode));
    TConfig::Clear();
}
