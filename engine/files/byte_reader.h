#pragma once

#include <cstdint>
#include <cstring>

namespace OV51 {

// Reads a file's bytes from memory and cannot run past their end: what lies beyond reads as 0, and from then on
// Ok() is false. So a format reads all its fields first and asks once. Numbers are little-endian.
class TByteReader {
public:
    TByteReader(const void* bytes, size_t count)
        : mNext(static_cast<const uint8_t*>(bytes))
        , mLeft(count) {}

    uint8_t  U8() { return Number<uint8_t>(); }
    uint16_t U16() { return Number<uint16_t>(); }
    uint32_t U32() { return Number<uint32_t>(); }
    int16_t  S16() { return int16_t(U16()); }
    int32_t  S32() { return int32_t(U32()); }
    float    Float() {
           const uint32_t bits = U32();
           float          value;
           memcpy(&value, &bits, sizeof value);
           return value;
    }

    // The next bytes as they lie there; null when there are not as many.
    const uint8_t* Bytes(size_t count) {
        if (count > mLeft) {
            mOk = false;
            mLeft = 0;
            return nullptr;
        }
        const uint8_t* bytes = mNext;
        mNext += count;
        mLeft -= count;
        return bytes;
    }
    void Skip(size_t count) { Bytes(count); }

    size_t Left() const { return mLeft; }
    bool   Ok() const { return mOk; }

private:
    template <class T>
    T Number() {
        T value = 0;
        if (const uint8_t* bytes = Bytes(sizeof(T)))
            for (size_t i = 0; i < sizeof(T); ++i) value = T(value | T(bytes[i]) << (8 * i));
        return value;
    }

    const uint8_t* mNext;
    size_t         mLeft;
    bool           mOk = true;
};

} // namespace OV51
