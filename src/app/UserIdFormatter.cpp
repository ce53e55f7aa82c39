#include "app/UserIdFormatter.h"

#include "engine/base/Fields.h"

FIELDS(UserIdFormatter, divider, numCharsPerBlock, maxCharacters)

std::string UserIdFormatter::AddDividers(const std::string& text) const {
    std::string divided;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (i && numCharsPerBlock > 0 && i % std::size_t(numCharsPerBlock) == 0) divided += divider;
        divided += text[i];
    }
    return divided;
}

std::string UserIdFormatter::RemoveDividers(const std::string& text) const {
    std::string plain = text;
    for (std::size_t at; !divider.empty() && (at = plain.find(divider)) != plain.npos;)
        plain.erase(at, divider.size());
    return plain;
}

std::string UserIdFormatter::DigitsOf(const std::string& text) {
    std::string digits;
    for (char each : text)
        if (each >= '0' && each <= '9') digits += each;
    return digits;
}
