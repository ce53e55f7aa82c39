#pragma once

#include <string>

// Texts that survive any end of the game, however sudden: on the disk is always either the state of the last
// flush or that of the one before.
struct Preferences {
    // Reads what is there. Before that, nothing is kept on the disk.
    static void open(const std::string& folder);
    static bool wereDamaged();    // when they were opened; whatever could be read of them is here
    static std::string folder();  // where they lie, and what else belongs to the player
    static bool has(const std::string& key);
    static std::string get(const std::string& key);  // empty if there is none
    static void set(const std::string& key, const std::string& text);
    static void remove(const std::string& key);
    static void clear();
    // Whether all is on the disk now. A full disk keeps what it had, and the next flush tries again; the game
    // goes on meanwhile. It costs nothing when nothing has changed.
    static bool flush();
};
