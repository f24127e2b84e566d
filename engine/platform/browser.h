#pragma once

#include "engine/core/str.h"

namespace OV51 {

// Hands an address to the player's browser or mail program; only http, https and mailto. False when it is none
// of these or nothing could be started.
bool OpenInBrowser(const str& url);

str EscapeUrl(const str& url); // percent-escapes what may not stand in an address; escapes in it stay
} // namespace OV51
