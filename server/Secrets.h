#pragma once

#include <string>

// Things that nobody can guess, and their traces, by which one recognises them without keeping them.
struct Secrets {
    static std::string randomBytes(int count);
    static std::string randomText(int length);  // of letters and digits
    static std::string trace(const std::string& secret);
};
