#pragma once

#include <string>

// Key-value store on the player's device. Changes are kept in memory until `flush` writes them atomically: a
// crash can't damage what was flushed before.
struct Preferences {
    // Reads the preferences in this folder. Before it is called, `flush` writes nothing.
    static void open(const std::string& folder);
    // Whether `open` found a damaged file. The entries before the damage were kept.
    static bool wereDamaged();
    static std::string folder();  // the one given to `open`; the player's other files lie there, too
    static bool has(const std::string& key);
    static std::string get(const std::string& key);  // empty if there is none
    static void set(const std::string& key, const std::string& text);
    static void remove(const std::string& key);
    static void clear();
    // Writes all changes to the disk, if there are any. Returns false if that fails, for example on a full
    // disk: the old file then stays, and the next flush tries again.
    static bool flush();
};
