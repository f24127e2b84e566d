/*
 * Joins form fields into one percent-encoded string: a = "x y" and an empty b give "a=x%20y&b=".
 */
#include "engine/network/form_fields.h"

#include <curl/curl.h>

namespace OV51 {

std::string EncodeForm(const TFormFields& fields) {
    const auto escape = [](const str& text) {
        // The length is passed along because curl measures the text itself when given 0.
        char* escaped = text.empty() ? nullptr : curl_easy_escape(nullptr, text.get_utf8(), text.bytes());
        const std::string result = escaped ? escaped : "";
        curl_free(escaped);
        return result;
    };
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + escape(name) + "=" + escape(value);
    return form;
}

} // namespace OV51
