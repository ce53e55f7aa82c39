#pragma once

#include "core/SingletonComponent.h"
#include "core/records/Lang.h"
#include "engine/base/Map.h"
#include "engine/scene/Routine.h"

class AssetDownloadOverlay;
class LoadingOverlay;
class MoveFarmOverlay;
class UiPopupScript;

// Takes all touches and the back key while at least one reason to block is known. Each reason has a key and
// says what the player sees meanwhile. What was shown stays for half a second, so that nothing flickers. The
// dots, which lie on the middle of every picture, come only when a request isn't quick; otherwise the game
// goes on at once, and only touches and the back key wait a little: a double tap was meant for what was
// there before. InputBlock.h holds a key for as long as it is needed.
class BlockLayer : public SingletonComponent<BlockLayer> {
public:
    enum class Type { None, Loading, AssetDownload, MoveFarm, Popup, TextOverlay };
    static constexpr float MINIMUM_LOADING_SECONDS = 0.5f, QUICK_SECONDS = 0.4f;

    Handle<Object> blockerPanel, textOverlay, waitingDots;
    Handle<LoadingOverlay> loadingPanel;
    Handle<AssetDownloadOverlay> assetDownloadOverlay;
    Handle<MoveFarmOverlay> moveFarmPanel;
    Handle<UiPopupScript> popup;

    // With a type Popup, every other reason is forgotten: nothing goes on behind an error.
    static void On(const std::string& key, Type type = Type::TextOverlay, const std::string& text = "",
                   const std::string& title = "");
    static void Off(const std::string& key);
    static bool IsOn();  // as long as a key is known or something is shown
    static bool HasKey(const std::string& key);
    static bool HasOnlyKey(const std::string& key);
    static Handle<AssetDownloadOverlay> GetAssetDownloadOverlay() { return Instance()->assetDownloadOverlay; }
    // For another player's farm: On shows the name in the letters of one's own.
    static void SetMoveFarmName(const std::string& text, Lang lang);
    static void Create();  // a new one, without any keys

    static Wait WaitForMoveFarm();  // until the way to a farm hides what is below
    // A popup that reports a result waits for this, since the queue stands still until then.
    static Wait WaitForBlocklayerToTurnOff();
    static void OffAndWaitForBlocklayerToTurnOff(const std::string& key, const Action<>& afterHideBlocker);

    void OnLateUpdate() override;

private:
    bool HasType(Type type) const;
    bool IsAnythingSeen() const;
    void ShowOverlays();
    void ShowPopup();
    void HideOverlays();
    void UpdateAssetDownload();
    void HoldBackKey();
    Routine DoOffAndWaitForBlocklayerToTurnOff(std::string key, Action<> afterHideBlocker);

    Map<std::string, Type> blockDict;
    std::string popupTitle, popupText, overlayText;
    float remaingSeconds = 0, assetDownloadRemaingSeconds = 0, waitedSeconds = 0;
    bool isEnding = false;  // whoever has waited goes on now, and the player a little later
};
