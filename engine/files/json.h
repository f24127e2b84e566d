#pragma once

#include "engine/core/str.h"

#include <json/json.h>

namespace OV51 {

// False when the text is no JSON, or nested deeper than the parser follows. Comments are allowed.
bool ParseJson(Json::Value* document, const str& text);

} // namespace OV51
