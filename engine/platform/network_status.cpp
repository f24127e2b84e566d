#include "engine/platform/network_status.h"

#include <fstream>
#include <sstream>
#include <string>

namespace OV51 {

// The kernel lists the routes of the interfaces that are up; the one to address 0 leads everywhere. Without one the
// second list, of the newer protocol, has it on "lo", where nothing gets out.
bool IsNetworkReachable() {
    std::ifstream routes("/proc/net/route"), longRoutes("/proc/net/ipv6_route");
    std::string   line, interface, destination, length;
    while (std::getline(routes, line))
        if (std::istringstream(line) >> interface >> destination && interface != "lo" &&
            destination == "00000000")
            return true;
    while (std::getline(longRoutes, line)) {
        interface = line.substr(line.find_last_of(' ') + 1);
        if (std::istringstream(line) >> destination >> length && interface != "lo" && length == "00" &&
            destination == std::string(32, '0'))
            return true;
    }
    return false;
}

} // namespace OV51
