#pragma once

#include <string>

// Files in one, as tar has it. The same files always give the same bytes.
class Archive {
public:
    void add(const std::string& name, const std::string& content);  // names have less than 100 letters
    std::string bytes() const;

private:
    std::string files_;
};
