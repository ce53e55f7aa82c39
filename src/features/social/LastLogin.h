#pragma once

#include <cstdint>
#include <string>

// How long ago a player was last seen: "within a day", "3d ago".
std::string lastLoginText(std::int64_t lastLoginDate);
