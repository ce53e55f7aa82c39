#pragma once

#include <string>

#include "engine/base/Map.h"

// The first file of a download: which bundles there are, with the MD5 digest of each. A bundle whose digest
// differs from the one that the game has is new.
struct BundleManifest {
    static constexpr int KIND = 1;  // ServerAsset::kind of the manifest

    Map<std::string, std::string> bundles;  // by file name: "deco.ab"
};
