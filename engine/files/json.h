#pragma once

#include "engine/core/str.h"

#include <json/json.h>

#include <optional>

namespace OV51 {

// False when the text is no JSON, or nested deeper than the parser follows. Comments are allowed.
bool ParseJson(Json::Value* document, const str& text);

// What stands under a key, for documents of any shape: the library's own access throws where it finds another type.
const Json::Value* JsonMember(const Json::Value& value,
                              const char*        key); // null: absent, or the value is no object
std::optional<str> JsonText(const Json::Value& value, const char* key); // nothing: no text stands there

} // namespace OV51
