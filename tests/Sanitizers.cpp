// What the sanitizers read at the start of every program that is built with them.
extern "C" {

// The leak checker would guess how long the memory is that libraries keep for each thread, and crash at the
// program's end where it guesses wrong. It finds what that memory holds without this.
const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

// Libraries' own leaks.
const char* __lsan_default_suppressions() { return "leak:libfontconfig\n"; }
const char* __lsan_default_options() { return "print_suppressions=0"; }
}
