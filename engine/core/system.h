#pragma once

#include "engine/core/str.h"

#include <cstdint>

namespace OV51 {

void qkWriteDbg(const str& line); // the one way to report anything: a line on standard error

void qkSetThreadId(); // gives the calling thread the next small id; the main thread comes first and is 0
int  qkThreadId();

void qkGenerateGUID(uint32_t out[4]);
str  qkGenerateGUIDStr(); // 32 lower-case hexadecimal digits
str  qkGetComputerId();   // 16 characters, the same for the life of the installation

// The computer id is made from 8 random bytes that the platform stores once per installation.
using TFingerprintSource = bool (*)(uint8_t out[8]);
void qkSetFingerprintSource(TFingerprintSource source);

uint32_t qkGetMilliseconds(); // monotonic, from the first call on
void     qkSleep(uint32_t ms);

// Tests put a clock of their own under everything that asks for the time; null brings the real one back.
void qkSetTimeSource(uint32_t (*source)());

} // namespace OV51
