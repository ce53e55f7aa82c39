#pragma once

#include <string>

// The address of a web page, taken apart. Whatever else stands in a text from outside (files, programs,
// nonsense) makes one that is false.
struct WebAddress {
    explicit WebAddress(const std::string& text, const std::string& page = "");  // as a link on that page

    std::string url, host;  // whole; in small letters
    explicit operator bool() const { return !url.empty(); }
};
