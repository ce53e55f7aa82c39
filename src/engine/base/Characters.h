#pragma once

#include <string>

// These functions see UTF-8 texts as characters instead of bytes. Each byte that isn't valid UTF-8 counts as
// a character.

// Where a character begins, in bytes; the text's length if there are fewer characters.
std::size_t byteOf(const std::string& text, int character);
int characterCount(const std::string& text);
char32_t characterAt(const std::string& text, std::size_t& byte);  // and moves `byte` on to the next one
std::string halfWidth(const std::string& text);  // "１２Ａ", as Japanese keyboards write it, is "12A"
