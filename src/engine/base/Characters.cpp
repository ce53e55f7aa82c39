#include "engine/base/Characters.h"

char32_t characterAt(const std::string& text, std::size_t& byte) {
    unsigned char first = static_cast<unsigned char>(text[byte]);
    int more = first >= 0xf8 ? 0 : first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
    char32_t character = more ? first & (0x3f >> more) : first;
    std::size_t at = byte + 1;
    for (int i = 0; i < more; ++i, ++at) {
        if (at >= text.size() || (text[at] & 0xc0) != 0x80) {
            ++byte;
            return first;
        }
        character = character << 6 | (static_cast<unsigned char>(text[at]) & 0x3f);
    }
    byte = at;
    return character;
}

int characterCount(const std::string& text) {
    int count = 0;
    for (std::size_t byte = 0; byte < text.size(); ++count) characterAt(text, byte);
    return count;
}

std::size_t byteOf(const std::string& text, int character) {
    std::size_t byte = 0;
    while (character-- > 0 && byte < text.size()) characterAt(text, byte);
    return byte;
}

std::string halfWidth(const std::string& text) {
    constexpr char32_t FIRST = 0xff01, LAST = 0xff5e;  // the full-width forms of ! to ~
    std::string narrow;
    for (std::size_t byte = 0; byte < text.size();) {
        std::size_t from = byte;
        char32_t character = characterAt(text, byte);
        if (character >= FIRST && character <= LAST)
            narrow += char(character - FIRST + '!');
        else
            narrow += text.substr(from, byte - from);
    }
    return narrow;
}
