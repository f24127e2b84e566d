#pragma once

#include "tools/synthesiser/mixer.h"

#include <string>

namespace Synthesiser {

void WriteVorbisFile(const std::string& fileName, const TStereo& sound); // whole, or an exception and no file

} // namespace Synthesiser
