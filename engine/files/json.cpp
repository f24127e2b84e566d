/*
 * Parses text with JsonCpp and looks up members without letting a wrong type throw.
 */
#include "engine/files/json.h"

#include <cstring>
#include <memory>

namespace OV51 {

bool ParseJson(Json::Value* document, const str& text) {
    try {
        const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
        const char*                             begin = text.get_utf8();
        // The end comes from the byte count, and the null means that no error text is wanted.
        return reader->parse(begin, begin + text.bytes(), document, nullptr);
    } catch (const Json::Exception&) { // nested too deeply
        return false;
    }
}

const Json::Value* JsonMember(const Json::Value& value, const char* key) {
    return value.isObject() ? value.find(key, key + strlen(key)) : nullptr;
}

std::optional<str> JsonText(const Json::Value& value, const char* key) {
    const Json::Value* text = JsonMember(value, key);
    // An empty text is still an answer; a number under the key is not, as nothing is converted.
    return text && text->isString() ? std::optional<str>(text->asString()) : std::nullopt;
}

} // namespace OV51
