#pragma once

#include <stdexcept>

struct Error : std::runtime_error {
    using runtime_error::runtime_error;
};
// Throws for a null reference. `function` is the caller's __PRETTY_FUNCTION__, which names the type.
[[noreturn]] void failNull(const char* function);
