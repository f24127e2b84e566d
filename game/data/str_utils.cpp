/*
 * Cuts configuration texts into runs of number characters and turns them into vectors, points and
 * colours. NextNumber() moves its caller's pointer on by one run with each call. strToFloats()
 * gathers the runs into a list, from which the float conversions pick by index through At();
 * strToPoint() walks the text itself, because it reads whole numbers and has a fallback for each.
 */
#include "game/data/str_utils.h"

#include <cstring>

using namespace OV51;

namespace {

// The next number's text, at most as long as the buffer; false at the end.
bool NextNumber(const char** text, char (&number)[48]) {
    static constexpr char kCharacters[] = "+-0123456789.Ee";
    *text += strcspn(*text, kCharacters);
    const size_t length = strspn(*text, kCharacters);
    // A longer run is cut to 47 characters and the closing zero, yet the pointer passes all of it,
    // so its tail is not taken for another number.
    const size_t kept = std::min(length, sizeof number - 1);
    memcpy(number, *text, kept);
    number[kept] = 0;
    *text += length;
    return length > 0;
}

float At(const std::vector<float>& numbers, size_t i, float fallback = 0) {
    return i < numbers.size() ? numbers[i] : fallback;
}

} // namespace

std::vector<float> strUtils::strToFloats(const str& text) {
    std::vector<float> numbers;
    char               number[48];
    for (const char* next = text.get_utf8(); NextNumber(&next, number);)
        numbers.push_back(str(number).to_float());
    return numbers;
}

TVec2 strUtils::strToVec2(const str& text) {
    const auto numbers = strToFloats(text);
    return {At(numbers, 0), At(numbers, 1)};
}

TVec2 strUtils::strToFloatRange(const str& text) {
    return strToVec2(text);
}

static constexpr int kFarthest = 1000000; // pixels, of which some are added to others

TPoint strUtils::strToPoint(const str& text, const TPoint& fallback) {
    TPoint      point = fallback;
    char        number[48];
    const char* next = text.get_utf8();
    // "12" sets x and leaves y at its fallback; a text without numbers leaves both.
    for (int* value : {&point.x, &point.y})
        if (NextNumber(&next, number)) *value = std::clamp(str(number).to_int(), -kFarthest, kFarthest);
    return point;
}

TColor strUtils::strToColor(const str& text) {
    const auto numbers = strToFloats(text);
    // "255 128 0" gives 1, about 0.502 and 0, and the missing alpha becomes 255 / 255 = 1.
    return {At(numbers, 0) / 255, At(numbers, 1) / 255, At(numbers, 2) / 255, At(numbers, 3, 255) / 255};
}

bool strUtils::startWith(const str& text, const str& start) {
    return strncmp(text.get_utf8(), start.get_utf8(), size_t(start.bytes())) == 0;
}
