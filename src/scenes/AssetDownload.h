#pragma once

#include "core/RoutineRunner.h"
#include "core/records/SessionData.h"
#include "engine/base/Func.h"

// Brings this device the bundles that it lacks: asks the server which there are, asks the player before it
// fetches any, and opens them all. A bundle that doesn't match the server's manifest is never used. The
// component belongs to the scene, so leaving the scene ends the download.
//
//   co_await AssetDownload::Create()->DownloadAssetBundles("loadingMainScene");
class AssetDownload : public Component {
public:
    static constexpr const char* ASSET_DOWNLOAD_LAYER_KEY = "asset_download";
    static constexpr float MANIFEST_TIMEOUT = 60, BUNDLE_DOWNLOAD_TIMEOUT = 1200;  // seconds

    static Handle<AssetDownload> Create();
    // The caller has blocked the input under `blockLayerKey`, and ends that block after a success. Afterwards
    // AssetBundleManager::AreAllAssetsLoaded tells whether everything is there; after a failure the title
    // comes back.
    Routine DownloadAssetBundles(std::string blockLayerKey);

private:
    struct Missing {
        std::string name, hash;
        Ref<ServerAsset> asset;
    };

    Routine Load(Ref<RoutineResult> result);
    // Downloads one file. Without an answer it tries again after growing waits, as server calls do; a damaged
    // file is fetched again at once. If all tries fail, `onWhole` isn't called.
    Routine Fetch(Ref<ServerAsset> asset, std::string hash, float timeout,
                  Func<void(std::int64_t)> onProgress, Func<void(const std::string&)> onWhole);
    Routine FetchAssetList();
    Routine FetchManifest();
    void IndexAssets();
    void FindMissing();
    std::int64_t MissingBytes() const;
    Routine AskUserIfTheyWillDownloadAssets(Ref<RoutineResult> answer);
    Routine FetchMissing(Ref<RoutineResult> result);
    Routine OpenAll(Ref<RoutineResult> result);
    static void OnAssetBundlesLoadSuccess();
    void UnloadAllAndDisplayErrorPopup();

    std::string blockKey;
    bool serverFailed = false;  // the network's own popup leads back to the title then
    bool isDeviceFull = false;
    Ref<ServerAsset> manifestAsset;
    Map<std::string, Ref<ServerAsset>> assets;  // by bundle name
    List<Missing> missing;
};
