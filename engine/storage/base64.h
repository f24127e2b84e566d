#pragma once

#include <string>

namespace OV51 {

// Bytes as text in the standard alphabet, closed with "=".
std::string EncodeBase64(const std::string& bytes);
bool DecodeBase64(const std::string& text, std::string* bytes); // false when anything else stands in it

} // namespace OV51
