#pragma once

#include <string>

// Pictures, fonts, animations, assets and templates of a built content folder, for all that follows. What
// belongs to bundles is either there or shows once it has been downloaded.
void openContent(const std::string& folder, bool bundlesAreThere);
