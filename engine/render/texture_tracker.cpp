/*
 * Gives all callers one shared tracker, built on the first call.
 */
#include "engine/render/texture_tracker.h"

namespace OV51 {

TTextureTracker* TTextureTracker::GetInstance() {
    static TNullTextureTracker tracker;
    return &tracker;
}

} // namespace OV51
