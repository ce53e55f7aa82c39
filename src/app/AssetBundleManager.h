#pragma once

#include <string>

#include "app/AssetBundleName.h"
#include "engine/base/Map.h"

struct BundleManifest;

// Knows which bundles are open. The files in an open bundle are found by their names, like the app's own.
// AssetDownload fetches those that are missing.
class AssetBundleManager {
public:
    static AssetBundleManager& Instance();
    static std::string GetAssetBundleName(AssetBundleName name);  // "profile_icon"

    bool IsLoaded(AssetBundleName name) const {
        return name == AssetBundleName::INTERNAL || IsLoaded(GetAssetBundleName(name));
    }
    bool IsLoaded(const std::string& bundleName) const { return loadedAssetBundles.has(bundleName); }
    std::string HashOf(const std::string& bundleName) const { return loadedAssetBundles.get(bundleName); }
    bool LoadAssetBundleFromCache(const std::string& bundleName, const std::string& hash);

    void UnloadAssetBundle(const std::string& bundleName);
    void UnloadBundles();
    void UnloadManifest() { bundleManifest = nullptr; }
    void UnloadBundlesAndManifest();
    static void ClearAll();  // closes all bundles and deletes whatever was downloaded
    static void SetAllAssetsLoaded(bool value);
    static bool AreAllAssetsLoaded();

    Ref<BundleManifest> bundleManifest;  // null until a download has fetched it

private:
    Map<std::string, std::string> loadedAssetBundles;  // their hashes, by bundle name
};
