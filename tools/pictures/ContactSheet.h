#pragma once

#include <filesystem>
#include <vector>

#include "Painting.h"

// One picture that shows all paintings of a page with their names, for somebody to look at and judge.
void writeContactSheets(const std::vector<Painting>& paintings, const std::filesystem::path& folder);
