#pragma once

#include <string>
#include <vector>

namespace OV51 {

// Starts one of the desktop's programs, found as a shell finds it, and doesn't wait for it. False: there is none.
bool StartProgram(std::vector<std::string> words);
bool HasProgram(const std::string& name);

} // namespace OV51
