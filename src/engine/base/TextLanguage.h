#pragma once

#include <string>

// The language of the game's texts: en, ja or zh_tw. Fonts depend on it, since Japanese and Chinese write
// the same characters differently.
extern std::string textLanguage;
