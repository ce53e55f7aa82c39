// What the sanitizers read at the start of every program that is built with them.
extern "C" {

// Without this, the leak checker guesses how much memory libraries keep for each thread, and crashes at the
// program's end where it guesses wrong. It finds leaks all the same.
const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

// Libraries' own leaks.
const char* __lsan_default_suppressions() {
    return "leak:libasound\nleak:libdbus\nleak:libEGL_mesa\nleak:libfontconfig\nleak:libgallium\n";
}
const char* __lsan_default_options() { return "print_suppressions=0"; }
}
