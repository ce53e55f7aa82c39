#include "engine/base/StackTrace.h"

#if __has_include(<execinfo.h>)
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#include <cstdint>
#include <cstdio>
#include <cstdlib>

// A function's name where the program still knows it, otherwise its place in the file for addr2line.
static std::string nameOf(void* address) {
    Dl_info info{};
    if (!dladdr(address, &info) || !info.dli_fname) return "?";
    if (info.dli_sname) {
        int problem = 0;
        char* readable = abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &problem);
        std::string name = readable ? readable : info.dli_sname;
        std::free(readable);
        return name;
    }
    char place[32];
    auto offset =
        reinterpret_cast<std::uintptr_t>(address) - reinterpret_cast<std::uintptr_t>(info.dli_fbase);
    std::snprintf(place, sizeof place, "+0x%zx", std::size_t(offset));
    std::string file = info.dli_fname;
    return file.substr(file.find_last_of('/') + 1) + place;
}

std::string stackTrace() {
    void* addresses[64];
    int count = backtrace(addresses, 64);
    std::string text;
    for (int i = 2; i < count; ++i) text += nameOf(addresses[i]) + "\n";  // without this function and log()
    return text;
}
#else
std::string stackTrace() { return ""; }
#endif
