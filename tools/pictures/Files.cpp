#include "Files.h"

#include <unistd.h>

#include <atomic>
#include <cstdint>
#include <cstdio>
#include <fstream>
#include <stdexcept>

std::string readFile(const std::filesystem::path& file) {
    std::ifstream input(file, std::ios::binary);
    if (!input) throw std::runtime_error(file.string() + ": can't be opened");
    std::string content(std::filesystem::file_size(file), '\0');
    input.read(content.data(), std::streamsize(content.size()));
    if (!input) throw std::runtime_error(file.string() + ": can't be read");
    return content;
}

void writeIfDifferent(const std::filesystem::path& file, const std::string& content) {
    if (std::filesystem::exists(file) && readFile(file) == content) return;
    // Written to a temporary file first: other programs never find half a file, even if this one is stopped.
    static std::atomic<int> count = 0;  // two threads may be writing the same file
    const auto aside = file.string() + "." + std::to_string(getpid()) + "-" + std::to_string(++count);
    std::ofstream output(aside, std::ios::binary);
    output << content;
    output.close();
    if (!output) throw std::runtime_error(aside + ": can't be written");
    std::filesystem::rename(aside, file);
}

// The hash function FNV-1a.
std::string fingerprint(const std::string& content) {
    uint64_t hash = 0xcbf29ce484222325;
    for (const char letter : content) hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    char digits[17];
    std::snprintf(digits, sizeof digits, "%016llx", static_cast<unsigned long long>(hash));
    return digits;
}
