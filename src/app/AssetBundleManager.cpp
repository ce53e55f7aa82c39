#include "app/AssetBundleManager.h"

#include "app/BundleCache.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/SessionData.h"
#include "engine/base/Fields.h"
#include "engine/base/Resources.h"
#include "engine/system/AtStart.h"

NAMES(AssetBundleName, INVALID, CARD, DECO, INTERNAL, PROFILE_ICON, PICNIC, DOCK, LOGIN_BONUS, CHARA_TALK,
      CHARA, SHOP, ITEM, SECRET_GARDEN, _TEST)

// When the player's data are reset, the bundles close, too.
static const AtStart forgetting([] {
    SaveDataManager::onReset.add([] { AssetBundleManager::Instance().UnloadBundlesAndManifest(); });
});

AssetBundleManager& AssetBundleManager::Instance() {
    static AssetBundleManager manager;
    return manager;
}

std::string AssetBundleManager::GetAssetBundleName(AssetBundleName name) {
    std::string text;
    for (const EnumName& each : typeOf<AssetBundleName>.names)
        if (each.value == int(name)) text = each.name;
    for (char& letter : text) letter = char(std::tolower(letter));
    return text;
}

bool AssetBundleManager::LoadAssetBundleFromCache(const std::string& bundleName, const std::string& hash) {
    if (!BundleCache::IsSound(bundleName, hash) ||
        !openBundle(bundleName, BundleCache::PathOf(bundleName, hash))) {
        BundleCache::Forget(bundleName);  // it will be fetched again
        return false;
    }
    loadedAssetBundles.set(bundleName, hash);
    return true;
}

void AssetBundleManager::UnloadAssetBundle(const std::string& bundleName) {
    if (loadedAssetBundles.remove(bundleName)) closeBundle(bundleName);
}

void AssetBundleManager::UnloadBundles() {
    while (loadedAssetBundles.size()) UnloadAssetBundle(std::string((*loadedAssetBundles.begin()).key));
}

void AssetBundleManager::UnloadBundlesAndManifest() {
    UnloadBundles();
    UnloadManifest();
}

void AssetBundleManager::ClearAll() {
    Instance().UnloadBundlesAndManifest();
    BundleCache::Clear();
    SetAllAssetsLoaded(false);
}

void AssetBundleManager::SetAllAssetsLoaded(bool value) {
    GameData::INSTANCE->sessionData->allAssetsLoaded = value;
}
bool AssetBundleManager::AreAllAssetsLoaded() { return GameData::INSTANCE->sessionData->allAssetsLoaded; }
