#include <gtest/gtest.h>

// The leak checker guesses where loaded libraries keep their threads' data; when it guesses wrong it crashes at the
// end. The sanitizers ask for this function, other builds don't.
extern "C" const char* __asan_default_options();
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
