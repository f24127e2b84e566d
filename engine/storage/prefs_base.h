#pragma once

#include "engine/core/str.h"

namespace OV51 {

// Where services that know nothing of players' profiles keep a few texts. User -1 addresses the values that all
// players share.
class TPrefsBase {
public:
    virtual ~TPrefsBase() = default;

    virtual str  GetStr(const str& key, const str& fallback, int user) = 0;
    virtual void SetStr(const str& key, const str& value, int user, bool saveNow = false) = 0;
};

} // namespace OV51
