#pragma once

#include "engine/core/str.h"
#include "engine/storage/sealer.h"

namespace OV51 {

// Enciphers short texts under a key that both ends know. The cipher text is Base64, so it can stand in a file or
// on a command line.
class TEncrypt {
public:
    explicit TEncrypt(const str& key);

    str EncryptStr(const str& plain) const;
    str DecryptStr(const str& cipher) const; // empty when nothing deciphers

private:
    TSealer mSealer;
};

} // namespace OV51
