/*
 * Takes text through encryption and Base64 and back, and feeds both decoders input they must
 * refuse.
 */
#include "engine/storage/base64.h"
#include "engine/storage/encrypt.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(Encrypt, OpensUnderItsKeyOnly) {
    const TEncrypt cipher("key");
    const str      code = cipher.EncryptStr("ABCDÉ");
    EXPECT_EQ(TEncrypt("key").DecryptStr(code), "ABCDÉ");
    EXPECT_NE(cipher.EncryptStr("ABCDÉ"), code); // a nonce of its own each time
    // A key that differs in one letter gives an empty string, the same answer as for damaged code.
    EXPECT_EQ(TEncrypt("kex").DecryptStr(code), "");
    // Empty, too short, not Base64, missing its beginning, and with something added at the end.
    for (const str& broken : {str(), str("AAAA"), str("no code"), code.substr(4), code + "AAAA"})
        EXPECT_EQ(cipher.DecryptStr(broken), "") << broken.get_utf8();
    EXPECT_EQ(TEncrypt("").DecryptStr(TEncrypt("").EncryptStr("open to all")), "");
}

TEST(Base64, FollowsTheStandard) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""},        {"f", "Zg=="},        {"fo", "Zm8="},
        {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {"\xff\xfe\xfd", "//79"}};
    for (const auto& [plain, text] : cases) {
        std::string decoded;
        EXPECT_EQ(EncodeBase64(plain), text);
        EXPECT_TRUE(DecodeBase64(text, &decoded));
        EXPECT_EQ(decoded, plain);
    }
    // Wrong padding, a space or text behind the padding makes decoding fail, and a failure must
    // leave the output as it was.
    std::string untouched = "x";
    for (const char* text : {"Zg=", "Z===", "Zm9 ", "=Zg=", "Zg==Zg=="})
        EXPECT_FALSE(DecodeBase64(text, &untouched)) << text;
    EXPECT_EQ(untouched, "x");
}
