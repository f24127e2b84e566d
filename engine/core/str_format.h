#pragma once

#include "engine/core/str.h"

namespace OV51::qkStrFormat {

// One argument of str::getFormatted, holding its value with the type that decides how it is converted.
//
// The conversions are printf's, but the argument decides: an int given to "%s" prints its digits, a text given
// to "%d" the number that it holds. Length letters mean nothing. Without an argument left the first one comes
// again.
class TFormatArg {
public:
    enum EKind { kSigned, kUnsigned, kFloating, kText, kPointer };

    template <class T>
    TFormatArg(const T& value) {
        if constexpr (std::is_convertible_v<const T&, str> && !std::is_arithmetic_v<T> && !std::is_enum_v<T>)
            Set(str(value));
        else if constexpr (std::is_enum_v<T>)
            SetSigned(static_cast<long long>(value), sizeof(T));
        else if constexpr (std::is_floating_point_v<T>)
            SetFloating(value);
        else if constexpr (std::is_pointer_v<T>)
            SetPointer(reinterpret_cast<const volatile void*>(value));
        else if constexpr (std::is_unsigned_v<T>)
            SetUnsigned(value, sizeof(T));
        else
            SetSigned(value, sizeof(T));
    }

    EKind              Kind() const { return mKind; }
    long long          Signed() const { return mSigned; }
    unsigned long long Unsigned() const { return mUnsigned; }
    bool               IsWide() const { return mWide; } // an integer of more than 32 bits
    double             Floating() const { return mFloating; }
    const str&         Text() const { return mText; }

private:
    void Set(str text) { mKind = kText, mText = std::move(text); }
    void SetSigned(long long value, size_t size) { mKind = kSigned, mSigned = value, mWide = size > 4; }
    void SetUnsigned(unsigned long long value, size_t size) {
        mKind = kUnsigned, mUnsigned = value, mWide = size > 4;
    }
    void SetFloating(double value) { mKind = kFloating, mFloating = value; }
    void SetPointer(const volatile void* value) {
        mKind = kPointer, mUnsigned = reinterpret_cast<unsigned long long>(value);
    }

    EKind mKind = kSigned;
    bool  mWide = false;
    union {
        long long          mSigned = 0;
        unsigned long long mUnsigned;
        double             mFloating;
    };
    str mText;
};

str Format(const str& format, const TFormatArg* args, int count);

} // namespace OV51::qkStrFormat

namespace OV51 {

template <class... Args>
str str::getFormatted(const str& format, const Args&... args) {
    if constexpr (sizeof...(Args) == 0) {
        return qkStrFormat::Format(format, nullptr, 0);
    } else {
        const qkStrFormat::TFormatArg list[] = {qkStrFormat::TFormatArg(args)...};
        return qkStrFormat::Format(format, list, int(sizeof...(Args)));
    }
}

} // namespace OV51
