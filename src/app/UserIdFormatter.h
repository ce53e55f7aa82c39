#pragma once

#include <string>

// How the ids of players are written: 123-456-789.
struct UserIdFormatter {
    std::string divider = "-";
    int numCharsPerBlock = 3;
    int maxCharacters = 9;  // every id has exactly so many digits

    std::string AddDividers(const std::string& text) const;
    std::string RemoveDividers(const std::string& text) const;
    static std::string DigitsOf(const std::string& text);  // whatever else the player has typed is dropped
};
