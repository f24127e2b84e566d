/*
 * Stores UTF-8 text in a counted record that copies share until one of them is edited. Callers
 * give positions in code points while the storage works in bytes; GetBfromU translates and
 * remembers its last place, which keeps a walk through neighbouring positions cheap. Edits that
 * change the size go through Splice, which gets an unshared record from _reserve, moves the bytes
 * and then renews or drops the cached facts. A null record stands for the empty text, so its
 * absence is checked before the record is used.
 */
#include "engine/core/str.h"

#include "engine/core/utf8.h"

#include <algorithm>
#include <atomic>
#include <climits>
#include <cstdint>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <utility>
#include <vector>

namespace OV51 {

// The text and what is known about it. Readers fill in the caches, several threads at a time maybe, so each is
// one atomic word that is right on its own.
struct TStringData {
    // The room includes the closing NUL and must be at least 1: three bytes of text need 4.
    explicit TStringData(int room)
        : mText(new char[size_t(room)])
        , mCapacity(room) {
        mText[0] = 0;
    }

    int  Length();                // code points
    int  GetBfromU(int index);    // byte offset of a code point; the end for one behind it
    void Forget(int fromOffset) { // the text changed from here on
        mLength.store(-1, std::memory_order_relaxed);
        mWellFormed.store(false, std::memory_order_relaxed);
        // A cursor at or before the change still points at the same character. After an edit at
        // byte 10, one at byte 4 stays and one at byte 20 goes back to the start.
        if (int(uint32_t(mCursor.load(std::memory_order_relaxed))) > fromOffset) SetCursor(0, 0);
    }
    void SetCursor(int index, int offset) {
        // Index 3 at byte 5 becomes 0x0000000300000005. Packed like this, a reader cannot pair one
        // thread's index with another's offset.
        mCursor.store(uint64_t(uint32_t(index)) << 32 | uint32_t(offset), std::memory_order_relaxed);
    }

    std::atomic<int>        mUseCount{1};
    std::unique_ptr<char[]> mText;
    int                     mBytes = 0;
    int                     mCapacity;
    std::atomic<int>        mLength{-1};        // -1: not counted yet
    std::atomic<bool>       mWellFormed{false}; // known to be free of broken sequences
    std::atomic<uint64_t>   mCursor{0};         // a code point's index (high half) and its byte offset
};

namespace {

constexpr char kEmpty[] = "";

bool IsContinuation(char c) {
    return (c & 0xC0) == 0x80;
}

// A sequence cut short by the end of the text is one step, and no step passes the closing NUL.
const char* NextChar(const char* p) {
    for (int left = qk_utf8::sizeof_utf8_char(p); left > 0 && *p; --left) ++p;
    return p;
}

// Only A to Z change. Bytes of longer sequences pass untouched, so the size stays the same, and
// ignoring case does not reach accented letters.
char Lower(char c) {
    return c >= 'A' && c <= 'Z' ? char(c + ('a' - 'A')) : c;
}

int CompareBytes(const char* a, const char* b, int count, bool ignoreCase) {
    if (!ignoreCase) return std::memcmp(a, b, size_t(count));
    for (int i = 0; i < count; ++i) {
        // Compared as unsigned, as memcmp does, or bytes from 0x80 up could sort before the ASCII
        // letters where char is signed.
        const int difference =
            static_cast<unsigned char>(Lower(a[i])) - static_cast<unsigned char>(Lower(b[i]));
        if (difference) return difference;
    }
    return 0;
}

std::vector<unsigned> SortedCodePoints(const str& set) {
    std::vector<unsigned> result;
    for (const char* p = set.get_utf8(); *p; p = NextChar(p)) result.push_back(qk_utf8::to_utf32(p));
    std::sort(result.begin(), result.end());
    return result;
}

// Finds the first position whose membership in the set equals wanted. In "  ab" with a set of one
// space, true gives 0 and false gives 2. A start at or behind the end gives -1.
int FindInSet(const str& text, const str& set, int start, bool wanted) {
    const std::vector<unsigned> codePoints = SortedCodePoints(set);
    const int                   length = text.length_u();
    int                         i = text.absolutepos(start);
    if (i >= length) return -1;
    for (const char* p = text.GetPfromU(i); i < length; ++i, p = NextChar(p))
        if (std::binary_search(codePoints.begin(), codePoints.end(), qk_utf8::to_utf32(p)) == wanted)
            return i;
    return -1;
}

} // namespace

int TStringData::Length() {
    int length = mLength.load(std::memory_order_relaxed);
    if (length >= 0) return length;
    length = 0;
    bool wellFormed = true;
    for (const char* p = mText.get(); *p; ++length) {
        const char* next = NextChar(p);
        // Broken means a stray continuation byte, a sequence cut short, or one with a foreign byte
        // inside. GetBfromU needs to know, because stepping backwards over continuation bytes
        // matches the forward steps only in a well-formed text.
        wellFormed = wellFormed && !IsContinuation(*p) && next - p == qk_utf8::sizeof_utf8_char(p) &&
                     std::all_of(p + 1, next, IsContinuation);
        p = next;
    }
    // A thread that sees the new length but still the old flag takes the text for broken, which
    // costs it a shortcut and not a right answer.
    mWellFormed.store(wellFormed, std::memory_order_relaxed);
    mLength.store(length, std::memory_order_relaxed);
    return length;
}

int TStringData::GetBfromU(int index) {
    const int length = Length();
    if (index <= 0) return 0;
    if (length == mBytes) return std::min(index, mBytes); // one byte each
    if (index >= length) return mBytes;

    const uint64_t cursor = mCursor.load(std::memory_order_relaxed);
    int            i = int(cursor >> 32);
    const char*    p = mText.get() + uint32_t(cursor);
    // Walks back only when that is shorter than starting over. From a cursor at 100, index 80
    // takes 20 steps back, while index 40 starts at the front and takes 40.
    if (index < i && (index <= i / 2 || !mWellFormed.load(std::memory_order_relaxed))) {
        i = 0;
        p = mText.get();
    }
    for (; i < index; ++i) p = NextChar(p);
    for (; i > index; --i) {
        --p;
        while (IsContinuation(*p)) --p;
    }
    SetCursor(index, int(p - mText.get()));
    return int(p - mText.get());
}

// Construction and assignment

str::str(const char* text)
    : str(text ? text : kEmpty, text ? std::strlen(text) : 0) {}

str::str(const char* text, unsigned long count) {
    // An empty text gets no record, and the pointer is not read.
    if (!count) return;
    mData = new TStringData(int(count) + 1);
    std::memcpy(mData->mText.get(), text, count);
    mData->mText[count] = 0;
    mData->mBytes = int(count);
}

str::str(int codePoint) {
    *this += codePoint;
}

str::str(const str& other)
    : mData(other.mData) {
    // Relaxed is enough to add a reference, since the other text holds one already. Giving one up
    // in RemoveRef needs acquire and release, so that whoever deletes the record comes after
    // everyone else's use of it.
    if (mData) mData->mUseCount.fetch_add(1, std::memory_order_relaxed);
}

str& str::operator=(const str& other) {
    // The copy takes its reference before the old record is let go, which keeps assigning a text
    // to itself harmless.
    str copy(other);
    std::swap(mData, copy.mData);
    return *this;
}

str& str::operator=(str&& other) noexcept {
    std::swap(mData, other.mData);
    return *this;
}

str& str::operator=(const char* text) {
    return *this = str(text);
}

void str::assign(const char* text, unsigned long count) {
    *this = str(text, count);
}

str str::dupchar(unsigned count, char c) {
    // A zero character would end the text at once while its bytes were still counted, so it gives
    // the empty text.
    return c ? str(std::string(count, c)) : str();
}

void str::RemoveRef() {
    if (mData && mData->mUseCount.fetch_sub(1, std::memory_order_acq_rel) == 1) delete mData;
    mData = nullptr;
}

// Afterwards the record exists, belongs to this text alone and has the room asked for, NUL
// included. A smaller request does not shorten the text, so 0 merely ends the sharing. Pointers
// from get_utf8 may be stale after it.
void str::_reserve(unsigned capacity) {
    if (mData && mData->mUseCount.load(std::memory_order_acquire) == 1 && mData->mCapacity >= int(capacity))
        return;
    auto* record = new TStringData(std::max(int(capacity), bytes() + 1));
    if (mData) {
        std::memcpy(record->mText.get(), mData->mText.get(), size_t(mData->mBytes) + 1);
        record->mBytes = mData->mBytes;
        record->mWellFormed.store(mData->mWellFormed.load(std::memory_order_relaxed),
                                  std::memory_order_relaxed);
        record->mLength.store(mData->mLength.load(std::memory_order_relaxed), std::memory_order_relaxed);
    }
    RemoveRef();
    mData = record;
}

// Queries

int str::length_u() const {
    return mData ? mData->Length() : 0;
}

int str::bytes() const {
    return mData ? mData->mBytes : 0;
}

bool str::empty() const {
    // Looks at the first byte, because a record may have been reserved and hold no text yet.
    return !mData || !mData->mText[0];
}

const char* str::get_utf8() const {
    return mData ? mData->mText.get() : kEmpty;
}

bool str::is_ascii() const {
    const char* text = get_utf8();
    return std::none_of(text, text + bytes(), [](char c) { return (c & 0x80) != 0; });
}

unsigned str::operator[](int pos) const {
    pos = absolutepos(pos);
    return pos < length_u() ? qk_utf8::to_utf32(GetPfromU(pos)) : 0;
}

const char* str::GetPfromU(int pos) const {
    return get_utf8() + (mData ? mData->GetBfromU(pos) : 0);
}

int str::absolutepos(int pos) const {
    // Negative positions count from the end: in a text of 3, -1 is 2 and -5 stops at 0. Positions
    // behind the end come back unchanged, so callers compare them with the length.
    return pos < 0 ? std::max(pos + length_u(), 0) : pos;
}

int str::absolutestart(int pos, StrFlag flags) const {
    // Backwards in an empty text this gives -1, which ends Scan before its first step.
    if (pos == kDefaultPosition) return flags.Has(kReverse) ? length_u() - 1 : 0;
    return std::min(absolutepos(pos), length_u());
}

// Comparison

int str::compare(const str& other, StrFlag flags) const {
    if (mData == other.mData) return 0;
    const int common = std::min(bytes(), other.bytes());
    const int order = CompareBytes(get_utf8(), other.get_utf8(), common, flags.Has(kIgnoreCase));
    // When the common part is equal the shorter text comes first: "ab" against "abc" gives -1.
    return order ? order : bytes() - other.bytes();
}

bool str::operator==(const str& other) const {
    return bytes() == other.bytes() && compare(other) == 0;
}

// Edits

bool str::IsWellFormed() const {
    // Length() is called for its side effect: counting is what sets the flag.
    return !mData || (mData->Length() >= 0 && mData->mWellFormed.load(std::memory_order_relaxed));
}

// Replaces the bytes from..to, which hold count code points, with value. When value is this very
// text it must be a separate str: its reference makes _reserve move this text to a new record, and
// the old bytes stay readable.
void str::Splice(int from, int to, int count, const str& value) {
    const int  added = value.bytes(), size = bytes() - (to - from) + added;
    const bool counted = mData && mData->mWellFormed.load(std::memory_order_relaxed);
    // Worked out before the bytes move, while the old count still holds. -1 leaves the counting to
    // the next Length().
    const int  length = counted && value.IsWellFormed() ? length_u() - count + value.length_u() : -1;
    // The capacity includes the NUL, so an equal size is already too big: 20 bytes in a room of 20
    // ask for 20 + 10 + 1 = 31.
    const bool grows = mData && size >= mData->mCapacity;
    _reserve(unsigned(grows ? size + size / 2 : size) +
             1); // room to spare, or a text built by letters is slow

    char* text = mData->mText.get();
    // The tail moves first, or the new bytes could overwrite it. The extra byte carries the
    // closing NUL along.
    std::memmove(text + from + added, text + to, size_t(mData->mBytes - to) + 1);
    std::memcpy(text + from, value.get_utf8(), size_t(added));
    mData->mBytes = size;
    // Has to come before the new count is stored, since it resets both count and flag.
    mData->Forget(from);
    if (length >= 0) { // whole characters came and went, so the count can follow
        mData->mLength.store(length, std::memory_order_relaxed);
        mData->mWellFormed.store(true, std::memory_order_relaxed);
    }
}

str str::operator+(const str& tail) const {
    str result(*this);
    result += tail;
    return result;
}

str str::operator+(int codePoint) const {
    str result(*this);
    result += codePoint;
    return result;
}

str operator+(const char* head, const str& tail) {
    return str(head) + tail;
}

str& str::operator+=(const str& tail) {
    if (!tail.mData) return *this;
    if (!mData) return *this = tail;
    Splice(bytes(), bytes(), 0, str(tail)); // a copy, since a text may be added to itself
    return *this;
}

str& str::operator+=(int codePoint) {
    char      text[4];
    // Code point 0 adds nothing, as a NUL would end the text.
    const int size = codePoint ? qk_utf8::to_utf8(unsigned(codePoint), text) : 0;
    return size ? *this += str(text, unsigned(size)) : *this;
}

void str::reserve(unsigned capacity) {
    _reserve(capacity);
}

str& str::insert(int pos, str value) {
    // With either side empty the position does not matter, and += can share the record.
    if (!mData || !value.mData) return *this += value;
    const int offset = mData->GetBfromU(absolutepos(pos));
    Splice(offset, offset, 0, value);
    return *this;
}

str& str::erase(int pos, int count) {
    const int length = length_u();
    pos = absolutepos(pos);
    if (pos >= length) return *this;
    // A negative count reaches to the end. Comparing with what is left also avoids overflow in pos
    // + count. On "abcd", position -2 and count 1 leave "abd".
    if (count < 0 || count > length - pos) count = length - pos;
    const int from = mData->GetBfromU(pos), to = mData->GetBfromU(pos + count);
    Splice(from, to, count, str());
    return *this;
}

str str::substr(int start, int count) const {
    const int length = length_u();
    start = absolutepos(start);
    // Only -1 means "to the end"; 0 and other negative counts give an empty text.
    if (start >= length || (count < 1 && count != -1)) return str();
    if (count == -1 || count > length - start) count = length - start;
    const int from = mData->GetBfromU(start), to = mData->GetBfromU(start + count);
    return str(get_utf8() + from, unsigned(to - from));
}

str& str::replace(const str& sought, str with, StrFlag flags, int start) {
    const str what(sought);         // it may be this very text
    if (what.empty()) return *this; // it would match everywhere and for ever
    const int removed = what.length_u(), added = with.length_u();
    for (int last = INT_MAX; !empty();) {
        const int pos = find(what, flags, start);
        if (pos < 0) break;
        // Behind a match (kAfterMatch) there may be less left than the sought text is long.
        const int count = std::min(removed, length_u() - pos);
        const int from = mData->GetBfromU(pos), to = mData->GetBfromU(pos + count);
        Splice(from, to, count, with);
        if (!flags.Has(kAll)) break;
        // Going backwards, places behind the matches may bring the same one again.
        if (flags.Has(kReverse) && (pos == 0 || pos >= std::exchange(last, pos))) break;
        // Going on behind the inserted text keeps a replacement that contains the sought text from
        // being replaced again: "a" to "aa" ends. Backwards, position 0 has already left the loop,
        // because -1 would mean the last character.
        start = flags.Has(kReverse) ? pos - 1 : pos + added;
    }
    return *this;
}

str& str::downcase() {
    if (empty()) return *this;
    // Ends the sharing before writing in place. The cached count and cursor stay valid, since no
    // byte is added or moved.
    _reserve(0);
    std::transform(mData->mText.get(), mData->mText.get() + mData->mBytes, mData->mText.get(), Lower);
    return *this;
}

// Searches

template <class Match>
int str::Scan(int start, StrFlag flags, int end, int matchLength, Match match) const {
    // Visits one code point after another from an absolute start and asks match about each. With
    // kAfterMatch, a match of 2 at position 3 gives 5; with kAtStart only the first place is
    // tried.
    const bool reverse = flags.Has(kReverse);
    for (int i = start; i >= 0 && i < end; i += reverse ? -1 : 1) {
        const char* p = GetPfromU(i);
        if (qk_utf8::to_utf32(p) == 0) break;
        if (match(p)) return flags.Has(kAfterMatch) ? i + matchLength : i;
        if (flags.Has(kAtStart)) break;
    }
    return -1;
}

int str::find(int codePoint, StrFlag flags, int start) const {
    const int length = length_u();
    start = absolutestart(start, flags);
    if (start >= length && flags.Has(kReverse)) start = length - 1;
    const bool fold = flags.Has(kIgnoreCase);
    // Folds ASCII only, in line with Lower.
    const auto folded = [fold](unsigned c) { return fold && c < 0x80 ? qk_utf8::to_lower(c) : c; };
    return Scan(start, flags, length, 1, [&, wanted = folded(unsigned(codePoint))](const char* p) {
        return folded(qk_utf8::to_utf32(p)) == wanted;
    });
}

int str::find(const str& text, StrFlag flags, int start) const {
    const int length = length_u(), count = text.length_u(), size = text.bytes();
    start = absolutestart(start, flags);
    if (start >= length) {
        if (!flags.Has(kReverse)) return -1;
        start = length - 1;
    }
    // Forwards, the last place tried is where the text still fits: 3 in 10 gives an end of 8, so 7
    // is the last. Backwards the start may lie nearer the end, and the byte check in the match
    // turns such places down.
    const int   end = flags.Has(kReverse) ? length : length + 1 - count;
    const char* textEnd = get_utf8() + bytes();
    return Scan(start, flags, end, count, [&](const char* p) {
        return textEnd - p >= size && CompareBytes(p, text.get_utf8(), size, flags.Has(kIgnoreCase)) == 0;
    });
}

int str::find_first_of(const str& set, int start) const {
    return FindInSet(*this, set, start, true);
}

int str::find_first_not_of(const str& set, int start) const {
    return FindInSet(*this, set, start, false);
}

// Numbers

int str::to_int(int pos) const {
    // Reads "level12" from position 5 as 12. Text without a number gives 0, and values beyond int
    // stop at its limits.
    return int(std::clamp<long>(std::strtol(GetPfromU(absolutepos(pos)), nullptr, 10), INT_MIN, INT_MAX));
}

unsigned long str::to_uint(int pos, eRadix radix) const {
    return std::strtoul(GetPfromU(absolutepos(pos)), nullptr, radix);
}

float str::to_float(int pos) const {
    return float(to_double(pos));
}

double str::to_double(int pos) const {
    // Reading stops at the first character that does not fit, so "1.5x" gives 1.5.
    return std::strtod(GetPfromU(absolutepos(pos)), nullptr);
}

} // namespace OV51
