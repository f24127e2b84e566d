/*
 * Passes web and mail addresses to xdg-open and percent-escapes text for use in them.
 */
#include "engine/platform/browser.h"

#include "engine/platform/program.h"

namespace OV51 {

bool OpenInBrowser(const str& url) {
    const std::string address = url.to_string();
    // Without a colon, npos + 1 wraps to 0, so the scheme is empty and the address is refused.
    const std::string scheme = str(address.substr(0, address.find(':') + 1)).downcase().to_string();
    if (scheme != "http:" && scheme != "https:" && scheme != "mailto:") return false;
    return StartProgram({"xdg-open", address});
}

str EscapeUrl(const str& url) {
    const std::string allowed = "-._~:/?#[]@!$&'()*+,;=%";
    std::string       escaped;
    for (unsigned char c : url.to_string()) {
        if ((c < 128 && isalnum(c)) || allowed.find(char(c)) != std::string::npos) {
            escaped += char(c);
        } else {
            constexpr char kDigits[] = "0123456789ABCDEF";
            // Works byte by byte: a space becomes %20, and a UTF-8 é becomes %C3%A9.
            escaped += {'%', kDigits[c >> 4], kDigits[c & 15]};
        }
    }
    return escaped;
}

} // namespace OV51
