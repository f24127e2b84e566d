#pragma once

namespace OV51 {

bool IsNetworkReachable(); // an interface besides the machine's own knows a way out; asks nobody there

} // namespace OV51
