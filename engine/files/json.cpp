#include "engine/files/json.h"

#include <memory>

namespace OV51 {

bool ParseJson(Json::Value* document, const str& text) {
    try {
        const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
        const char*                             begin = text.get_utf8();
        return reader->parse(begin, begin + text.bytes(), document, nullptr);
    } catch (const Json::Exception&) { // nested too deeply
        return false;
    }
}

} // namespace OV51
