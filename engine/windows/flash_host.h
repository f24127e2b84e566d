#pragma once

#include "engine/core/str.h"

namespace OV51 {

// Where screens would play their movies. This platform has no player, so none ever starts.
class TFlashHost {
public:
    explicit TFlashHost(const str&) {}

    void Start(bool, bool, bool) {}
    void Stop() {}
    bool IsPlaying() const { return false; }
    bool IsReady() const { return false; }
    void SetVariable(const str&, const str&) {}
    str  GetVariable(const str&, const str& fallback) const { return fallback; }
};

} // namespace OV51
