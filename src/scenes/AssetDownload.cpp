#include "scenes/AssetDownload.h"

#include "app/AssetBundleManager.h"
#include "app/BundleCache.h"
#include "app/services/MainSceneCalls.h"
#include "core/CryptoUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Json.h"
#include "engine/system/WebRequest.h"
#include "net/NetworkManager.h"
#include "net/services/ErrorPopup.h"
#include "net/wire/ApiConstants.h"
#include "net/wire/BundleManifest.h"
#include "ui/blocker/AssetDownloadOverlay.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(AssetDownload, Component)

namespace {

// "https://host/bundles/deco.ab" and "deco.ab" are the bundle "deco"; empty for what can't be one.
std::string bundleNameIn(const std::string& address) {
    static const std::string ending = ".ab";
    std::string file = address.substr(address.rfind('/') + 1);
    if (!file.ends_with(ending)) return "";
    std::string name = file.substr(0, file.size() - ending.size());
    return BundleCache::IsPlainName(name) ? name : "";
}

// Whether what has arrived is exactly what the server announced. If not, the log says why.
bool isWhole(const WebRequest& request, const ServerAsset& asset, const std::string& hash) {
    if (request.status() != 200)
        logWarning(asset.url + " answered " + std::to_string(request.status()) + " " + request.error());
    else if (int(request.answer().size()) != asset.size || CryptoUtil::CreateMD5(request.answer()) != hash)
        logWarning(asset.url + " isn't what the server announced");
    else
        return true;
    return false;
}

int megabytes(std::int64_t bytes) { return int((bytes + 999999) / 1000000); }

}  // namespace

Handle<AssetDownload> AssetDownload::Create() { return newObject("AssetDownload")->add<AssetDownload>(); }

Routine AssetDownload::DownloadAssetBundles(std::string blockLayerKey) {
    blockKey = blockLayerKey;
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    if (!save.loadAssetBundlesOnStartup) {
        save.loadAssetBundlesOnStartup = true;
        SaveDataManager::SaveLocalData();
    }
    Ref<RoutineResult> result = make<RoutineResult>();
    co_await Load(result);
    if (result->value) {
        OnAssetBundlesLoadSuccess();
        co_return;
    }
    BlockLayer::Off(blockKey);
    if (!serverFailed) service<MainSceneCalls>().GotoTitle();
}

Routine AssetDownload::Load(Ref<RoutineResult> result) {
    co_await FetchAssetList();
    if (serverFailed) co_return;
    IndexAssets();
    if (manifestAsset) co_await FetchManifest();
    if (!AssetBundleManager::Instance().bundleManifest) {
        UnloadAllAndDisplayErrorPopup();
        co_return;
    }
    // Two rounds, since bundles that OpenAll finds damaged are missing again.
    for (int round = 0; round < 2 && !result->value; ++round) {
        FindMissing();
        if (missing.size()) {
            Ref<RoutineResult> wantsIt = make<RoutineResult>();
            co_await AskUserIfTheyWillDownloadAssets(wantsIt);
            if (!wantsIt->value) {
                AssetBundleManager::Instance().UnloadManifest();
                co_return;
            }
            co_await FetchMissing(result);
            if (!result->value) break;
        }
        co_await OpenAll(result);
    }
    if (!result->value) UnloadAllAndDisplayErrorPopup();
}

// ---- what there is
Routine AssetDownload::FetchAssetList() {
    Ref<SessionData> session = GameData::INSTANCE->sessionData;
    if (session->assetList && session->assetList.size()) co_return;
    Ref<RoutineResult> isOver = make<RoutineResult>();
    NetworkManager::Instance()->GetAssetList().Then(
        {{this, [isOver] { isOver->value = true; }},
         {this, [this, isOver](int, int) { isOver->value = serverFailed = true; }}});
    co_await until([isOver] { return isOver->value; });
}

void AssetDownload::IndexAssets() {
    for (const Ref<ServerAsset>& asset : GameData::INSTANCE->sessionData->assetList)
        if (asset->kind == BundleManifest::KIND)
            manifestAsset = asset;
        else if (std::string name = bundleNameIn(asset->url); !name.empty())
            assets.set(name, asset);
}

Routine AssetDownload::Fetch(Ref<ServerAsset> asset, std::string hash, float timeout,
                             Func<void(std::int64_t)> onProgress, Func<void(const std::string&)> onWhole) {
    for (int attempt = 0;; ++attempt) {
        WebRequest request("GET", asset->url);
        request.timeout = timeout;
        for (request.send(); !request.done(); co_await nextFrame()) onProgress(request.received());
        if (isWhole(request, *asset, hash)) {
            onWhole(request.answer());
            co_return;
        }
        bool isUnanswered = ApiConstants::IsUnanswered(request.status());
        if (attempt == ApiConstants::RETRIES || (request.status() != 200 && !isUnanswered)) co_return;
        if (isUnanswered) co_await seconds(ApiConstants::RETRY_SECONDS[attempt]);
    }
}

Routine AssetDownload::FetchManifest() {
    // An earlier download since the title was shown may have fetched it.
    if (AssetBundleManager::Instance().bundleManifest) co_return;
    co_await Fetch(manifestAsset, manifestAsset->checksum, MANIFEST_TIMEOUT, {}, [](const std::string& text) {
        AssetBundleManager::Instance().bundleManifest = fromJson<Ref<BundleManifest>>(text);
    });
}

// Of a bundle that has changed, the old versions go at once.
void AssetDownload::FindMissing() {
    missing = {};
    for (auto [file, hash] : AssetBundleManager::Instance().bundleManifest->bundles) {
        std::string name = bundleNameIn(file);
        if (!assets.has(name) || BundleCache::Has(name, hash)) continue;
        AssetBundleManager::Instance().UnloadAssetBundle(name);
        BundleCache::Forget(name);
        missing.add({name, hash, assets[name]});
    }
}

std::int64_t AssetDownload::MissingBytes() const {
    std::int64_t bytes = 0;
    for (const Missing& each : missing) bytes += each.asset->size;
    return bytes;
}

// ---- the download
Routine AssetDownload::AskUserIfTheyWillDownloadAssets(Ref<RoutineResult> answer) {
    BlockLayer::Off(blockKey);
    co_await BlockLayer::WaitForBlocklayerToTurnOff();  // the question would lie below the loading animation
    Ref<RoutineResult> isOver = make<RoutineResult>();
    auto popup = PopupManager::Instance()->CreateYesNoPopup(
        {this, [isOver, answer] { isOver->value = answer->value = true; }},
        {this, [isOver] { isOver->value = true; }});
    popup->OverrideOnBackCloseByThisYesNoPopup();
    // It may open while the player taps through a story's text.
    popup->object.get<UiPopupScript>()->DisableBlockerClose();
    popup->SetTitleFromKey("common_download");
    popup->SetBodyTextFromKey("common_download_body", megabytes(MissingBytes()));
    popup->SetButtonTextFromKey("common_download_start", "common_cancel");
    co_await until([isOver, popup] { return isOver->value || !popup; });
}

Routine AssetDownload::FetchMissing(Ref<RoutineResult> result) {
    BlockLayer::On(blockKey, BlockLayer::Type::None);
    InputBlock showsProgress(ASSET_DOWNLOAD_LAYER_KEY, BlockLayer::Type::AssetDownload);
    Handle<AssetDownloadOverlay> overlay = BlockLayer::GetAssetDownloadOverlay();
    overlay->Init();
    std::int64_t before = 0, total = std::max<std::int64_t>(MissingBytes(), 1);
    for (const Missing& each : missing) {
        result->value = false;
        co_await Fetch(
            each.asset, each.hash, BUNDLE_DOWNLOAD_TIMEOUT,
            [overlay, before, total](std::int64_t received) {
                overlay->SetTargetProgress(float(double(before + received) / double(total)));
            },
            [this, each, result](const std::string& content) {
                result->value = BundleCache::Store(each.name, each.hash, content);
                isDeviceFull = !result->value;
            });
        if (!result->value) break;
        before += each.asset->size;
        overlay->SetTargetProgress(float(double(before) / double(total)));
    }
}

// Opens bundles for a part of each frame, since checking their content takes time. Fails if any is damaged.
Routine AssetDownload::OpenAll(Ref<RoutineResult> result) {
    constexpr int MILLISECONDS = 8;
    AssetBundleManager& manager = AssetBundleManager::Instance();
    Ref<BundleManifest> manifest = manager.bundleManifest;
    result->value = true;
    std::int64_t begin = steadyTime();
    for (auto [file, hash] : manifest->bundles) {
        std::string name = bundleNameIn(file);
        if (!assets.has(name) || (manager.IsLoaded(name) && manager.HashOf(name) == hash)) continue;
        if (!manager.LoadAssetBundleFromCache(name, hash)) result->value = false;
        if (steadyTime() - begin < MILLISECONDS) continue;
        co_await nextFrame();
        begin = steadyTime();
    }
}

// ---- the end
void AssetDownload::OnAssetBundlesLoadSuccess() {
    AssetBundleManager::SetAllAssetsLoaded(true);
    EventList::Raise(&EventList::OnRefreshShopArea);
    EventList::Raise(&EventList::OnAssetBundlesLoaded);
}

void AssetDownload::UnloadAllAndDisplayErrorPopup() {
    AssetBundleManager::Instance().UnloadBundlesAndManifest();
    std::string words = isDeviceFull ? "common_storage_full" : "common_network_error";
    auto& popup = service<ErrorPopup>();
    if (!popup.IsShown())
        popup.Show(LocalizeHolder::INSTANCE->GetText(words + "_title"),
                   LocalizeHolder::INSTANCE->GetText(words + "_mes"));
}
