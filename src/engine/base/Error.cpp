#include "engine/base/Error.h"

#include <string>

// Compilers say "… [T = TileData]" or "… [with T = TileData; …]".
void failNull(const char* function) {
    std::string type = function;
    if (std::size_t at = type.rfind("T = "); at != type.npos) {
        type.erase(0, at + 4);
        type.resize(type.find_first_of(";]"));
    }
    throw Error("used an empty reference to " + type);
}
