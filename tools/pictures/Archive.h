#pragma once

#include <string>

// A tar archive in memory. The same files always give the same bytes.
class Archive {
public:
    void add(const std::string& name, const std::string& content);  // names are shorter than 100 bytes
    std::string bytes() const;

private:
    std::string files_;
};
