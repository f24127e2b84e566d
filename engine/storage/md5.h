#pragma once

#include "engine/core/str.h"

namespace OV51 {

// The MD5 digest as 32 lower-case hexadecimal digits. It tells damage and change, and keeps no secret.
str Md5(const str& bytes);
str Md5OfFile(const str& name); // empty when it does not open

} // namespace OV51
