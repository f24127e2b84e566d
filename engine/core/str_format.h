#pragma once

#include "engine/core/str.h"

namespace OV51::qkStrFormat {

// One argument of str::getFormatted, holding its value with the type that decides how it is converted.
class TFormatArg {
public:
    enum EKind { kSigned, kUnsigned, kFloating, kText, kPointer };

    template <class T> TFormatArg(const T& value) {
        if constexpr (std::is_convertible_v<const T&, str> && !std::is_arithmetic_v<T> && !std::is_enum_v<T>)
            Set(str(value));
        else if constexpr (std::is_enum_v<T>)
            SetSigned(static_cast<long long>(value));
        else if constexpr (std::is_floating_point_v<T>)
            SetFloating(value);
        else if constexpr (std::is_pointer_v<T>)
            SetPointer(reinterpret_cast<const volatile void*>(value));
        else if constexpr (std::is_unsigned_v<T>)
            SetUnsigned(value);
        else
            SetSigned(value);
    }

    EKind              Kind() const { return mKind; }
    long long          Signed() const { return mSigned; }
    unsigned long long Unsigned() const { return mUnsigned; }
    double             Floating() const { return mFloating; }
    const str&         Text() const { return mText; }

private:
    void Set(str text) { mKind = kText, mText = std::move(text); }
    void SetSigned(long long value) { mKind = kSigned, mSigned = value; }
    void SetUnsigned(unsigned long long value) { mKind = kUnsigned, mUnsigned = value; }
    void SetFloating(double value) { mKind = kFloating, mFloating = value; }
    void SetPointer(const volatile void* value) {
        mKind = kPointer, mUnsigned = reinterpret_cast<unsigned long long>(value);
    }

    EKind mKind = kSigned;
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

template <class... Args> str str::getFormatted(const str& format, const Args&... args) {
    if constexpr (sizeof...(Args) == 0) {
        return qkStrFormat::Format(format, nullptr, 0);
    } else {
        const qkStrFormat::TFormatArg list[] = {qkStrFormat::TFormatArg(args)...};
        return qkStrFormat::Format(format, list, int(sizeof...(Args)));
    }
}

} // namespace OV51
