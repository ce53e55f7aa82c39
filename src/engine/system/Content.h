#pragma once

#include <string>

// Opens the pictures, fonts, animations, assets and templates of a built content folder. `bundlesAreThere`:
// it also has the pictures of the bundles, which players download.
void openContent(const std::string& folder, bool bundlesAreThere);
