#include "tests/support/folders.h"

std::string TestsFolder() {
    return TESTS_FOLDER;
}
std::string BundleFolder() {
    return BUNDLE_FOLDER;
}
