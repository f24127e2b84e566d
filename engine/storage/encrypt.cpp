#include "engine/storage/encrypt.h"

#include "engine/storage/base64.h"

namespace OV51 {

// No salt: what is enciphered on one machine is deciphered on another.
TEncrypt::TEncrypt(const str& key)
    : mSealer(key.to_string(), "", "text") {}

str TEncrypt::EncryptStr(const str& plain) const {
    return EncodeBase64(mSealer.Seal(plain.to_string(), ""));
}

str TEncrypt::DecryptStr(const str& cipher) const {
    std::string sealed, plain;
    const bool  opened = DecodeBase64(cipher.to_string(), &sealed) && mSealer.Open(sealed, "", &plain);
    return opened ? str(plain) : str();
}

} // namespace OV51
