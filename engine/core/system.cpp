#include "engine/core/system.h"

#include <atomic>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <random>
#include <thread>

namespace OV51 {
namespace {

std::atomic<int>   gNextThreadId{0};
thread_local int   tThreadId = 0;
TFingerprintSource gFingerprintSource = nullptr;
uint32_t (*gTimeSource)() = nullptr;

bool GetHardwareFingerprint(uint8_t out[8]) {
    return gFingerprintSource && gFingerprintSource(out);
}

} // namespace

void qkWriteDbg(const str& line) {
    const str whole = line + '\n'; // in one piece, so that threads do not mix their lines
    std::fwrite(whole.get_utf8(), 1, size_t(whole.bytes()), stderr);
    std::fflush(stderr);
}

void qkSetThreadId() {
    tThreadId = gNextThreadId++;
}

int qkThreadId() {
    return tThreadId;
}

void qkGenerateGUID(uint32_t out[4]) {
    uint8_t fingerprint[8] = {};
    GetHardwareFingerprint(fingerprint);
    for (int word = 0; word < 2; ++word) {
        out[word] = 0;
        for (int i = 0; i < 4; ++i) out[word] = out[word] << 8 | fingerprint[word * 4 + i];
    }
    out[2] = uint32_t(std::time(nullptr));
    out[3] = std::random_device()();
}

str qkGenerateGUIDStr() {
    uint32_t guid[4];
    qkGenerateGUID(guid);
    return str::getFormatted("%08x%08x%08x%08x", guid[0], guid[1], guid[2], guid[3]);
}

str qkGetComputerId() {
    uint8_t bytes[8];
    if (!GetHardwareFingerprint(bytes)) return str();
    // Two characters of five bits for each byte and the one behind it: capital letters and the signs around them.
    str result;
    for (int i = 0; i < 8; ++i) {
        const int pair = bytes[i] << 8 | bytes[(i + 1) % 8];
        result += '@' + (pair >> 11);
        result += '@' + (pair >> 6 & 31);
    }
    return result;
}

void qkSetFingerprintSource(TFingerprintSource source) {
    gFingerprintSource = source;
}

uint32_t qkGetMilliseconds() {
    using namespace std::chrono;
    if (gTimeSource) return gTimeSource();
    static const auto start = steady_clock::now();
    return uint32_t(duration_cast<milliseconds>(steady_clock::now() - start).count());
}

void qkSleep(uint32_t ms) {
    std::this_thread::sleep_for(std::chrono::milliseconds(ms));
}

void qkSetTimeSource(uint32_t (*source)()) {
    gTimeSource = source;
}

} // namespace OV51
