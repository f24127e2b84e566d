// What the leak checker asks of each program here.

// It guesses where loaded libraries keep their threads' data; when it guesses wrong it crashes at the end. The
// sanitizers ask for this function, other builds don't.
extern "C" const char* __asan_default_options();
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

// A graphics driver that is unloaded takes with it the names by which its leaks are told from ours.
extern "C" int dlclose(void*);
extern "C" int dlclose(void*) {
    return 0;
}
