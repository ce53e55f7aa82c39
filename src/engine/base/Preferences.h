#pragma once

#include <string>

struct Preferences {  // texts that survive any end of the game
    static bool has(const std::string& key);
    static std::string get(const std::string& key);
    static void set(const std::string& key, const std::string& text), clear();
    static void flush();  // on the disk when it returns, or Error
};
