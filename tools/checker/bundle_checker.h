#pragma once

#include <string>
#include <vector>

// Names everything that the program would look for in a bundle and not find, one line each. It reads the whole bundle
// and the code, whose folder may be empty. What it looks for stands in rules.lua.
std::vector<std::string> CheckBundle(const std::string& bundle, const std::string& code,
                                     const std::string& rules = "");
