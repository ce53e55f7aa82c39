#pragma once

#include <stdexcept>

struct Error : std::runtime_error {
    using runtime_error::runtime_error;
};
[[noreturn]] void failNull(const char* function);  // finds in it which type was none
