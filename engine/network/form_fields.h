#pragma once

#include "engine/core/str.h"

#include <utility>
#include <vector>

namespace OV51 {

// The fields of an HTML form, sent in their order.
using TFormFields = std::vector<std::pair<str, str>>;

std::string           EncodeForm(const TFormFields& fields); // as a body or behind an address's "?"
constexpr const char* kFormType = "application/x-www-form-urlencoded; charset=utf-8";

} // namespace OV51
