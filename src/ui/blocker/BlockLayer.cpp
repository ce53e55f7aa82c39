#include "ui/blocker/BlockLayer.h"

#include <algorithm>

#include "app/BackHandler.h"
#include "app/BackListener.h"
#include "core/UserDataManager.h"
#include "engine/base/Frame.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "ui/blocker/AssetDownloadOverlay.h"
#include "ui/blocker/LoadingOverlay.h"
#include "ui/blocker/MoveFarmOverlay.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/popups/UiPopupOpening.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(BlockLayer, Component)
FIELDS(BlockLayer, blockerPanel, loadingPanel, assetDownloadOverlay, moveFarmPanel, textOverlay, waitingDots,
       popup)
NAMES(BlockLayer::Type, None, Loading, AssetDownload, MoveFarm, Popup, TextOverlay)

static std::string nameOf(BlockLayer::Type type) {
    for (const EnumName& each : typeOf<BlockLayer::Type>.names)
        if (each.value == int(type)) return each.name;
    return std::to_string(int(type));
}

// ---- keys
void BlockLayer::Create() {
    if (auto old = Instance()) destroyNow(old->object);
    instantiate(findTemplate("BlockLayer"));
}

void BlockLayer::On(const std::string& key, Type type, const std::string& text, const std::string& title) {
    if (!Instance()) Create();
    logInfo("BlockLayer On ( " + key + " ), type:" + nameOf(type));
    BlockLayer& blocker = *Instance();
    blocker.blockDict.set(key, type);
    if (type == Type::MoveFarm) SetMoveFarmName(text, UserDataManager::GetFarmNameLang());
    if (type == Type::TextOverlay) blocker.overlayText = text;
    if (type == Type::Popup) {
        blocker.popupTitle = title;
        blocker.popupText = text;
    }
}

void BlockLayer::SetMoveFarmName(const std::string& text, Lang lang) {
    Instance()->moveFarmPanel->SetFarmName(text, lang);
}

void BlockLayer::Off(const std::string& key) {
    if (!Instance() || key.empty()) return;
    logInfo("BlockLayer Off ( " + key + " )");
    Instance()->blockDict.remove(key);
}

bool BlockLayer::IsOn() { return Instance() && Instance()->blockerPanel->shown() && !Instance()->isEnding; }
bool BlockLayer::HasKey(const std::string& key) { return Instance() && Instance()->blockDict.has(key); }
bool BlockLayer::HasOnlyKey(const std::string& key) {
    return HasKey(key) && Instance()->blockDict.size() == 1;
}

bool BlockLayer::HasType(Type type) const {
    for (auto [key, each] : blockDict)
        if (each == type) return true;
    return false;
}

// ---- waiting for it
Wait BlockLayer::WaitForBlocklayerToTurnOff() {
    return until([] { return !IsOn(); });
}

Wait BlockLayer::WaitForMoveFarm() {
    return until([] {
        const Object& way = Instance()->moveFarmPanel->object;
        return Instance()->loadingPanel->object.shown() ||
               (way.shown() && !way.get<UiPopupOpening>()->IsMoving());
    });
}

void BlockLayer::OffAndWaitForBlocklayerToTurnOff(const std::string& key, const Action<>& afterHideBlocker) {
    if (!Instance()) return afterHideBlocker();
    Instance()->start(Instance()->DoOffAndWaitForBlocklayerToTurnOff(key, afterHideBlocker));
}

Routine BlockLayer::DoOffAndWaitForBlocklayerToTurnOff(std::string key, Action<> afterHideBlocker) {
    Off(key);
    co_await WaitForBlocklayerToTurnOff();
    afterHideBlocker();
}

// ---- what is shown
void BlockLayer::OnLateUpdate() {
    if (blockDict.size())
        ShowOverlays();
    else
        HideOverlays();
    UpdateAssetDownload();
    HoldBackKey();
}

bool BlockLayer::IsAnythingSeen() const {
    return loadingPanel->object.shown() || moveFarmPanel->object.shown() || popup->object.shown() ||
           (textOverlay->shown() && (waitingDots->shown() || !overlayText.empty()));
}

void BlockLayer::ShowOverlays() {
    blockerPanel->show();
    isEnding = false;
    Fade(1);  // they may have been fading for the reason before
    bool isLoading = HasType(Type::Loading), isMoving = HasType(Type::MoveFarm);
    bool isFailed = HasType(Type::Popup);
    if (!isLoading && !isMoving && !isFailed && !HasType(Type::TextOverlay)) {
        // What was shown before stays until the last reason has gone, and fades then.
        remaingSeconds = std::max(remaingSeconds - frame.seconds, IsAnythingSeen() ? FADE_SECONDS : 0);
        return;
    }
    if (isLoading)
        loadingPanel->object.show();
    else if (isMoving)
        moveFarmPanel->object.show();
    if (isFailed) ShowPopup();
    if (HasType(Type::TextOverlay)) {
        textOverlay->show();
        textOverlay->find("UiText")->get<Text>()->text = overlayText;
        waitedSeconds += frame.seconds;
        waitingDots->show(waitedSeconds > QUICK_SECONDS);
    }
    remaingSeconds =
        IsAnythingSeen() ? MINIMUM_LOADING_SECONDS : POMUInputModule::DOUBLE_TAP_SECONDS - waitedSeconds;
}

void BlockLayer::ShowPopup() {
    popup->object.show();
    popup->SetTitle(popupTitle);
    popup->SetBodyText(popupText);
    std::string last;
    for (auto [key, type] : blockDict)
        if (type == Type::Popup) last = key;
    blockDict = {};
    blockDict.set(last, Type::Popup);
}

void BlockLayer::Fade(float alpha) {
    textOverlay->get<Canvas>()->alpha = alpha;
    if (!popup->object.get<UiPopupOpening>()->IsMoving()) popup->object.get<Canvas>()->alpha = alpha;
    for (Object* hills : {&loadingPanel->object, &moveFarmPanel->object}) {
        if (!hills->shown() || hills->get<UiPopupOpening>()->IsMoving())
            continue;  // they appear by themselves
        hills->get<Canvas>()->alpha = alpha;
        hills->get<Image>()->enable(alpha == 1);  // the colour behind their picture would shine through
    }
}

void BlockLayer::HideOverlays() {
    bool isSeen = IsAnythingSeen();
    if (isSeen || textOverlay->shown()) {
        if (remaingSeconds > 0) remaingSeconds -= frame.seconds;
        Fade(std::clamp(remaingSeconds / FADE_SECONDS, 0.f, 1.f));
        isEnding = !isSeen;
        if (isEnding) waitedSeconds = 0;  // the next reason waits for its dots anew
        if (remaingSeconds > 0) return;
        popup->object.hide();
        loadingPanel->object.hide();
        moveFarmPanel->object.hide();
        textOverlay->hide();
        waitingDots->hide();
        waitedSeconds = 0;
        overlayText.clear();
    }
    // Unless it was ending already, the panel takes touches for one more frame.
    isEnding = blockerPanel->shown() && !isEnding;
    blockerPanel->show(isEnding);
}

void BlockLayer::UpdateAssetDownload() {
    if (HasType(Type::AssetDownload)) {
        if (!assetDownloadOverlay->object.shown()) assetDownloadRemaingSeconds = MINIMUM_LOADING_SECONDS;
        assetDownloadOverlay->object.show();
    } else {
        if (assetDownloadRemaingSeconds > 0) assetDownloadRemaingSeconds -= frame.seconds;
        if (assetDownloadRemaingSeconds <= 0) assetDownloadOverlay->object.hide();
    }
    assetDownloadOverlay->object.get<Canvas>()->alpha =
        std::clamp(assetDownloadRemaingSeconds / FADE_SECONDS, 0.f, 1.f);
}

// Registers the blocker anew in each frame: otherwise a popup that opens meanwhile would get the back key.
void BlockLayer::HoldBackKey() {
    auto handler = BackHandler::Instance();
    if (!handler || !blockerPanel->shown()) return;
    auto listener = (popup->object.shown() ? popup->object : *blockerPanel).get<BackListener>();
    handler->UnregisterListener(listener);
    handler->RegisterListener(listener);
}
