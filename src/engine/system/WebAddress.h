#pragma once

#include <string>

// An http or https address, taken apart. It converts to false if the text is anything else, such as the
// address of a file or no address at all.
struct WebAddress {
    explicit WebAddress(const std::string& text, const std::string& page = "");  // as a link on that page

    std::string url, host;  // the whole address; its host in lower case
    explicit operator bool() const { return !url.empty(); }
};
