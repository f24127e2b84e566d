#pragma once

#include "engine/core/str.h"

namespace OV51 {

// The engine's cipher. For now nothing deciphers.
class TEncrypt {
public:
    explicit TEncrypt(const str&) {}

    str DecryptStr(const str&) const { return str(); }
};

} // namespace OV51
