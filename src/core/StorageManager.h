#pragma once

#include <string>

// Texts that the device keeps for the game, packed and encrypted.
struct StorageManager {
    static constexpr const char* playerPrefsKey = "localsavedata";

    static void Save(const std::string& key, const std::string& text);
    static bool HasKey(const std::string& key = playerPrefsKey);
    static void DeleteAll();  // everything that the game keeps on the device

    static std::string Encode(const std::string& text);
    static std::string Decode(const std::string& stored);  // Error when it is damaged
};
