/*
 * Runs the bundle check from the command line; exits with 0 for no faults, 1 for some, 2 without a
 * bundle.
 */
#include "tools/checker/bundle_checker.h"

#include <cstdio>

int main(int argc, char** argv) {
    if (argc < 2) {
        printf(
            "check_bundle BUNDLE [CODE]: names what the program would look for in a bundle and not find\n");
        return 2;
    }
    const auto faults = CheckBundle(argv[1], argc > 2 ? argv[2] : "");
    for (const std::string& fault : faults) printf("%s\n", fault.c_str());
    return faults.empty() ? 0 : 1;
}
