#pragma once

#include <filesystem>
#include <vector>

#include "Painting.h"

// Writes overviews of all paintings with their names, for designers to look at.
void writeContactSheets(const std::vector<Painting>& paintings, const std::filesystem::path& folder);
