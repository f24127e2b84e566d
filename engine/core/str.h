#pragma once

#include <cstdarg>
#include <string>
#include <type_traits>

namespace OV51 {

struct TStringData;

// The text type of the engine and the game: UTF-8, shared by reference count and addressed by code point.
// A copy costs one atomic increment, so pass and keep it by value freely; whoever changes a text gets a
// record of its own first. Any number of threads may read texts that share a record.
//
// Positions count code points from 0; a negative one counts from the end. A search that finds nothing
// gives -1. An int given to a string is always one character, never a number: write str::getFormatted("%d", n).
class str {
public:
    enum EStrFlags : unsigned {
        kIgnoreCase = 1, // ASCII letters only
        kAll = 2,        // replace: every occurrence
        kReverse = 4,    // from the start position towards the beginning
        kAfterMatch = 8, // give the position behind the match
        kAtStart = 16,   // look at the start position only
    };
    class StrFlag {
    public:
        constexpr StrFlag(EStrFlags a = {}, EStrFlags b = {}, EStrFlags c = {}, EStrFlags d = {},
                          EStrFlags e = {})
            : mWord(unsigned(a) | b | c | d | e) {}
        constexpr StrFlag(unsigned, unsigned word)
            : mWord(word) {}
        constexpr bool Has(EStrFlags flag) const { return (mWord & flag) != 0; }

    private:
        unsigned mWord;
    };
    enum eRadix { kDecimal = 10, kHexadecimal = 16 };
    static constexpr int kDefaultPosition =
        -100000000; // the first code point, or the last when searching backwards

    str() = default;
    str(const char* text);
    str(const char* bytes, unsigned long count); // keeps NULs
    str(const std::string& text)
        : str(text.data(), text.size()) {}
    str(int codePoint);
    str(const str& other);
    str(str&& other) noexcept
        : mData(other.mData) {
        other.mData = nullptr;
    }
    ~str() { RemoveRef(); }

    str&       operator=(const str& other);
    str&       operator=(str&& other) noexcept;
    str&       operator=(const char* text);
    void       assign(const char* bytes, unsigned long count);
    static str dupchar(unsigned count, char c);

    // Queries
    int         length_u() const; // code points
    int         bytes() const;    // without the closing NUL
    bool        empty() const;
    const char* get_utf8() const; // never null; valid until the text changes
    const char* really_get_utf8() const { return get_utf8(); }
    bool        is_ascii() const;
    unsigned    operator[](int pos) const; // 0 at and past the end
    const char* GetPfromU(int pos) const;
    int         absolutepos(int pos) const;
    int         absolutestart(int pos, StrFlag flags) const;
    std::string to_string() const { return std::string(get_utf8(), size_t(bytes())); }

    // Comparison; operator< is the order of every map in the system
    int  compare(const str& other, StrFlag flags = {}) const;
    bool operator==(const str& other) const;
    bool operator<(const str& other) const { return compare(other) < 0; }

    // Edits
    str  operator+(const str& tail) const;
    str  operator+(int codePoint) const;
    str& operator+=(const str& tail);
    str& operator+=(int codePoint);
    str& append(const char* bytes, unsigned long count) { return *this += str(bytes, count); }
    void reserve(unsigned capacity);
    str& insert(int pos, str value);
    str& erase(int pos, int count = -1);
    str  substr(int start, int count = -1) const;
    str& replace(const str& what, str with, StrFlag flags = {}, int start = kDefaultPosition);
    str& downcase();

    // Searches
    int find(int codePoint, StrFlag flags = {}, int start = kDefaultPosition) const;
    int find(const str& text, StrFlag flags = {}, int start = kDefaultPosition) const;
    int find_first_of(const str& set, int start = 0) const;
    int find_first_not_of(const str& set, int start = 0) const;

    // Numbers: what the text holds from a position on, 0 when that is none
    int           to_int(int pos = 0) const;
    unsigned long to_uint(int pos = 0, eRadix radix = kDecimal) const;
    float         to_float(int pos = 0) const;
    double        to_double(int pos = 0) const;

    // Typed printf: each argument is converted to fit the conversion that it meets, so "%s" takes a number
    // and "%d" a text, and "%2%" picks the second argument. See str_format.h for the rules.
    template <class... Args>
    static str getFormatted(const str& format, const Args&... args);
    template <class... Args>
    str& format(const str& text, const Args&... args) {
        return *this = getFormatted(text, args...);
    }
    // Plain printf, for callers that pass their own argument list on.
    static str getFormattedUnsafe(const char* format, ...) __attribute__((format(printf, 1, 2)));
    static str getFormattedUnsafeV(const char* format, va_list args);

private:
    void _reserve(unsigned capacity); // a record of this string's own with room for the bytes and the NUL
    void RemoveRef();
    bool IsWellFormed() const;
    void Splice(int from, int to, int count,
                const str& value); // bytes [from, to), which hold count code points
    template <class Match>
    int Scan(int start, StrFlag flags, int end, int matchLength, Match match) const;

    TStringData* mData = nullptr;
};

str operator+(const char* head, const str& tail);

} // namespace OV51

#include "engine/core/str_format.h"
