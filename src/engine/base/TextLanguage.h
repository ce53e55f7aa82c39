#pragma once

#include <string>

// The language of the game's texts: en, ja or zh_tw. The same character looks different in each.
extern std::string textLanguage;
