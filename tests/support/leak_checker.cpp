#include <gtest/gtest.h>

#include <dlfcn.h>

// The leak checker guesses where loaded libraries keep their threads' data; when it guesses wrong it crashes at the
// end. The sanitizers ask for this function, other builds don't.
extern "C" const char* __asan_default_options();
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    // What the graphics driver keeps has the driver's name in the leak checker's list. Once it is unloaded it has none.
    dlopen("libEGL_mesa.so.0", RTLD_LAZY | RTLD_NODELETE);
    return RUN_ALL_TESTS();
}
