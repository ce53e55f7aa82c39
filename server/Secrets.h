#pragma once

#include <string>

// Random secrets, and their hashes, by which the server recognises secrets that it doesn't store.
struct Secrets {
    static std::string randomBytes(int count);
    static std::string randomText(int length);  // of capital letters and digits
    static std::string hash(const std::string& secret);
};
