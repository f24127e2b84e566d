#pragma once

#include <string>

// Where the tests' own files lie, and the bundle that the build has made. Only folders.cpp is compiled with these
// paths, so that the compiler cache knows all other tests in another checkout.
std::string TestsFolder();
std::string BundleFolder();
