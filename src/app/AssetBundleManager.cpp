#include "app/AssetBundleManager.h"

#include <filesystem>

#include "app/BundleCache.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/SessionData.h"
#include "engine/base/Fields.h"
#include "engine/base/Resources.h"
#include "engine/system/AtStart.h"
#include "engine/system/Device.h"
#include "engine/system/Options.h"
#include "net/wire/BundleManifest.h"

NAMES(AssetBundleName, INVALID, CARD, DECO, INTERNAL, PROFILE_ICON, PICNIC, DOCK, LOGIN_BONUS, CHARA_TALK,
      CHARA, SHOP, ITEM, SECRET_GARDEN, _TEST)

// A new player begins without them.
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

std::string AssetBundleManager::GetPlatform() {
    static const Map<std::string, std::string> folders = [] {
        Map<std::string, std::string> all;
        all.set("Android", "android"), all.set("iOS", "ios"), all.set("Windows", "win64");
        all.set("macOS", "osx64"), all.set("Linux", "linux64");
        return all;
    }();
    return folders.get(device().platform);
}

std::string AssetBundleManager::CreatePath(AssetBundleName name) {
    return options().content + "/AB/" + GetPlatform() + "/" + GetAssetBundleName(name) + ".ab";
}

void AssetBundleManager::LoadAssetBundleFromFile(AssetBundleName name) {
    std::string bundle = GetAssetBundleName(name);
    if (!IsLoaded(bundle) && openBundle(bundle, CreatePath(name))) loadedAssetBundles.set(bundle, "");
}

bool AssetBundleManager::LoadAssetBundleFromCache(const std::string& bundleName, const std::string& hash) {
    if (!openBundle(bundleName, BundleCache::PathOf(bundleName, hash))) return false;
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
