#include "Archive.h"

#include <cstdio>
#include <stdexcept>

static constexpr size_t block = 512;

static void put(std::string& header, size_t at, const std::string& text) {
    header.replace(at, text.size(), text);
}
static std::string octal(size_t number, int digits) {
    char text[24];
    std::snprintf(text, sizeof text, "%0*zo", digits, number);
    return text;
}

void Archive::add(const std::string& name, const std::string& content) {
    if (name.size() >= 100) throw std::runtime_error("the name " + name + " is too long for an archive");
    std::string header(block, '\0');
    put(header, 0, name);
    put(header, 100, "0000644");  // access rights
    put(header, 108, "0000000");  // owner
    put(header, 116, "0000000");  // group
    put(header, 124, octal(content.size(), 11));
    put(header, 136, octal(0, 11));  // time of the last change
    put(header, 148, "        ");    // checksum, which counts as spaces while it is computed
    put(header, 156, "0");           // a plain file
    put(header, 257, std::string("ustar\0", 6) + "00");
    size_t sum = 0;
    for (const char each : header) sum += static_cast<unsigned char>(each);
    put(header, 148, octal(sum, 6) + std::string("\0 ", 2));
    files_ += header + content;
    files_.append((block - content.size() % block) % block, '\0');
}

std::string Archive::bytes() const { return files_ + std::string(2 * block, '\0'); }
