#pragma once

#include <string>

// UTF-8 by characters instead of bytes. What is no UTF-8 counts byte by byte.
std::size_t byteOf(const std::string& text,
                   int character);  // where it begins; the text's length if behind it
int characterCount(const std::string& text);
char32_t characterAt(const std::string& text, std::size_t& byte);  // and moves on to the next one
std::string halfWidth(const std::string& text);  // "１２Ａ", as Japanese keyboards write it, is "12A"
