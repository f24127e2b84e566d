#include "engine/core/str_format.h"

#include "engine/core/utf8.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <cstring>

namespace OV51::qkStrFormat {
namespace {

enum EClass { kTextClass, kCharacterClass, kIntegerClass, kFloatingClass };

// A format may come from a translation, so nobody may ask for gigabytes of blanks.
constexpr int kWidest = 1023;

// One conversion, taken apart. What printf is given is built from these pieces only, never from the format.
struct TSpec {
    char flags[6] = "";
    int  width = 0;
    int  precision = -1;
    char letter = 's';
    bool sound = true; // false: ordinary text stands between the percent sign and the letter
};

// The state of one formatting run; positions are bytes.
struct TFormatInfo {
    size_t      scan = 0;
    int         argument = 1; // that the current conversion takes, from 1
    int         next = 1;
    std::string spec; // from the percent sign to the letter
    std::string result;
};

int ReadNumber(const char*& p) {
    int value = 0;
    for (; *p >= '0' && *p <= '9'; ++p) value = std::min(value * 10 + (*p - '0'), kWidest);
    return value;
}

TSpec ParseSpec(const std::string& text) {
    TSpec       spec;
    const char* p = text.c_str() + 1;
    const char* last = text.c_str() + text.size() - 1;
    size_t      flags = 0;
    for (; *p && std::strchr("-+ #0", *p); ++p)
        if (!std::strchr(spec.flags, *p)) spec.flags[flags++] = *p;
    spec.width = ReadNumber(p);
    if (*p == '.') spec.precision = ReadNumber(++p);
    while (p < last && std::strchr("*hlLqjztw", *p)) ++p;
    spec.letter = *last;
    spec.sound = p == last;
    return spec;
}

EClass ClassOf(char letter) {
    if (letter == 's') return kTextClass;
    if (letter == 'c') return kCharacterClass;
    return std::strchr("efgEG", letter) ? kFloatingClass : kIntegerClass;
}

str Print(const TSpec& spec, const char* length, auto value) {
    char       format[32];
    const int  precision = std::max(spec.precision, 0);
    const char dot[] = {spec.precision >= 0 ? '.' : '\0', '\0'};
    std::snprintf(format, sizeof format, "%%%s*%s%s%s%c", spec.flags, dot, spec.precision >= 0 ? "*" : "",
                  length, spec.letter);
    const auto print = [&](char* out, size_t room) {
        return spec.precision >= 0 ? std::snprintf(out, room, format, spec.width, precision, value)
                                   : std::snprintf(out, room, format, spec.width, value);
    };
    // A double has up to 309 digits before its point.
    char      text[2 * kWidest + 400];
    const int size = print(text, sizeof text);
    return size > 0 ? str(text, unsigned(std::min<int>(size, sizeof text - 1))) : str();
}

str PrintText(const TSpec& spec, const str& text) {
    int size = text.bytes();
    if (spec.precision >= 0 && spec.precision < size) {
        size = spec.precision;
        while (size > 0 && (text.get_utf8()[size] & 0xC0) == 0x80) --size; // never half a character
    }
    const str cut = size < text.bytes() ? str(text.get_utf8(), unsigned(size)) : text;
    if (spec.width <= size) return cut;
    const str padding = str::dupchar(unsigned(spec.width - size), ' ');
    return std::strchr(spec.flags, '-') ? cut + padding : padding + cut;
}

long long Truncate(double value, double lowest, double highest) {
    return std::isnan(value) ? 0 : static_cast<long long>(std::clamp(value, lowest, highest));
}

str HandleInteger(const TSpec& spec, const TFormatArg& arg) {
    if (spec.letter == 'n') return str(); // it would write to memory
    long long value = 0;
    bool      wide = false;
    switch (arg.Kind()) {
    case TFormatArg::kSigned:
    case TFormatArg::kUnsigned:
        value = arg.Signed();
        wide = arg.IsWide();
        break;
    case TFormatArg::kPointer:
        value = arg.Signed();
        wide = true;
        break;
    case TFormatArg::kFloating:
        value = Truncate(arg.Floating(), INT_MIN, INT_MAX);
        break;
    case TFormatArg::kText:
        value = arg.Text().to_int();
        break;
    }
    if (spec.letter == 'p') return Print(spec, "", reinterpret_cast<void*>(value));
    if (spec.letter == 'd' || spec.letter == 'i') return Print(spec, "ll", wide ? value : int32_t(value));
    return Print(spec, "ll", wide ? static_cast<unsigned long long>(value) : uint32_t(value));
}

str HandleFloating(const TSpec& spec, const TFormatArg& arg) {
    switch (arg.Kind()) {
    case TFormatArg::kSigned:
        return Print(spec, "", double(arg.Signed()));
    case TFormatArg::kUnsigned:
    case TFormatArg::kPointer:
        return Print(spec, "", double(arg.Unsigned()));
    case TFormatArg::kFloating:
        return Print(spec, "", arg.Floating());
    case TFormatArg::kText:
        break;
    }
    return Print(spec, "", arg.Text().to_double());
}

str HandleCharacter(const TFormatArg& arg) {
    switch (arg.Kind()) {
    case TFormatArg::kSigned:
    case TFormatArg::kUnsigned:
        return str(int(arg.Signed()));
    case TFormatArg::kFloating:
        return str(int(Truncate(arg.Floating(), 0, INT_MAX)));
    case TFormatArg::kPointer:
        return str('#');
    case TFormatArg::kText:
        break;
    }
    return str(int(arg.Text()[0]));
}

str HandleText(const TSpec& spec, const TFormatArg& arg) {
    switch (arg.Kind()) {
    case TFormatArg::kSigned:
        return PrintText(spec, str::getFormattedUnsafe("%lld", arg.Signed()));
    case TFormatArg::kUnsigned:
        return PrintText(spec, str::getFormattedUnsafe("%llu", arg.Unsigned()));
    case TFormatArg::kFloating:
        return PrintText(spec, str::getFormattedUnsafe("%f", arg.Floating()));
    case TFormatArg::kPointer:
        return PrintText(spec,
                         arg.Unsigned() ? str::getFormattedUnsafe("[%llx]", arg.Unsigned()) : str("[null]"));
    case TFormatArg::kText:
        break;
    }
    return PrintText(spec, arg.Text());
}

str HandleType(const TFormatInfo& info, const TFormatArg& arg) {
    const TSpec spec = ParseSpec(info.spec);
    if (!spec.sound) return str(info.spec);
    switch (ClassOf(spec.letter)) {
    case kCharacterClass:
        return HandleCharacter(arg);
    case kIntegerClass:
        return HandleInteger(spec, arg);
    case kFloatingClass:
        return HandleFloating(spec, arg);
    case kTextClass:
        break;
    }
    return HandleText(spec, arg);
}

// Appends format[from, to) with each doubled percent sign as one.
void AppendLiteral(std::string& result, const std::string& format, size_t from, size_t to) {
    for (size_t i = from; i < to; ++i) {
        result += format[i];
        if (format[i] == '%' && i + 1 < to && format[i + 1] == '%') ++i;
    }
}

// Finds the next conversion and gives where it starts and ends; npos when there is none.
size_t FindFormat(TFormatInfo& info, const std::string& format, size_t& end) {
    size_t start = format.find('%', info.scan);
    while (start != std::string::npos && format[start + 1] == '%') start = format.find('%', start + 2);
    if (start == std::string::npos) return start;

    info.argument = -1;
    if (qk_utf8::is_digit(static_cast<unsigned char>(format[start + 1])) && format[start + 2] == '%') {
        info.argument = format[start + 1] - '0';
        info.spec = "%s";
        end = start + 3;
        return start;
    }
    // The letter is wanted wherever it stands, so a lone percent sign takes one from the words behind it.
    const size_t letter = format.find_first_of("cdieEfgGosuxXpn", start);
    if (letter == std::string::npos) return letter;
    info.spec = format.substr(start, letter + 1 - start);
    end = letter + 1;
    return start;
}

bool ProcessFormat(TFormatInfo& info, const std::string& format) {
    size_t       end = 0;
    const size_t start = FindFormat(info, format, end);
    if (start == std::string::npos) {
        AppendLiteral(info.result, format, info.scan, format.size());
        return false;
    }
    AppendLiteral(info.result, format, info.scan, start);
    if (info.argument == -1) info.argument = info.next++;
    info.scan = end;
    return true;
}

} // namespace

str Format(const str& format, const TFormatArg* args, int count) {
    const std::string text = format.to_string();
    TFormatInfo       info;
    if (!count) {
        AppendLiteral(info.result, text, 0, text.size());
        return info.result;
    }
    while (ProcessFormat(info, text)) {
        const bool known = info.argument >= 1 && info.argument <= count;
        const str  value = HandleType(info, args[known ? info.argument - 1 : 0]);
        info.result.append(value.get_utf8(), size_t(value.bytes()));
    }
    return info.result;
}

} // namespace OV51::qkStrFormat

namespace OV51 {

str str::getFormattedUnsafe(const char* format, ...) {
    va_list args;
    va_start(args, format);
    str result = getFormattedUnsafeV(format, args);
    va_end(args);
    return result;
}

str str::getFormattedUnsafeV(const char* format, va_list args) {
    va_list again; // the first run uses the list up
    va_copy(again, args);
    char        buffer[1024];
    const int   size = std::vsnprintf(buffer, sizeof buffer, format, args);
    std::string text;
    if (size >= int(sizeof buffer)) {
        text.resize(size_t(size));
        std::vsnprintf(text.data(), text.size() + 1, format, again);
    } else if (size > 0) {
        text.assign(buffer, size_t(size));
    }
    va_end(again);
    return text;
}

} // namespace OV51
