#pragma once

#include "core/SingletonComponent.h"
#include "core/records/Lang.h"
#include "engine/base/Map.h"
#include "engine/scene/Routine.h"

class AssetDownloadOverlay;
class LoadingOverlay;
class MoveFarmOverlay;
class UiPopupScript;

// Blocks all touches and the back key while at least one reason for that is registered. Each reason has a
// key, and a type that says what the player sees meanwhile. What is shown stays at least half a second longer
// than its reason, so that nothing flickers. A TextOverlay without a text shows nothing at first: its waiting
// dots appear after QUICK_SECONDS. If it ends before that, the game goes on at once, and only touches and the
// back key stay blocked for the rest of a double tap, whose second tap was meant for what was there before.
// Use an InputBlock (InputBlock.h) rather than On and Off: it can't be forgotten.
class BlockLayer : public SingletonComponent<BlockLayer> {
public:
    enum class Type { None, Loading, AssetDownload, MoveFarm, Popup, TextOverlay };
    static constexpr float MINIMUM_LOADING_SECONDS = 0.5f, QUICK_SECONDS = 0.4f, FADE_SECONDS = 0.15f;

    Handle<Object> blockerPanel, textOverlay, waitingDots;
    Handle<LoadingOverlay> loadingPanel;
    Handle<AssetDownloadOverlay> assetDownloadOverlay;
    Handle<MoveFarmOverlay> moveFarmPanel;
    Handle<UiPopupScript> popup;

    // With the type Popup, every other reason is forgotten: nothing goes on behind an error.
    static void On(const std::string& key, Type type = Type::TextOverlay, const std::string& text = "",
                   const std::string& title = "");
    static void Off(const std::string& key);
    static bool IsOn();  // from the end of the frame in which On is called, until nothing is shown
    static bool HasKey(const std::string& key);
    static bool HasOnlyKey(const std::string& key);
    static Handle<AssetDownloadOverlay> GetAssetDownloadOverlay() { return Instance()->assetDownloadOverlay; }
    // Call this after On for another player's farm, since On uses the font for the player's own farm name.
    static void SetMoveFarmName(const std::string& text, Lang lang);
    static void Create();  // a new one, without any keys

    static Wait WaitForMoveFarm();  // until MoveFarm or Loading covers the whole screen
    // Wait for this before you show a popup with a result: no popup leaves its queue while the input is
    // blocked.
    static Wait WaitForBlocklayerToTurnOff();
    static void OffAndWaitForBlocklayerToTurnOff(const std::string& key, const Action<>& afterHideBlocker);

    void OnLateUpdate() override;

private:
    bool HasType(Type type) const;
    bool IsAnythingSeen() const;
    void ShowOverlays();
    void ShowPopup();
    void Fade(float alpha);  // what is shown
    void HideOverlays();
    void UpdateAssetDownload();
    void HoldBackKey();
    Routine DoOffAndWaitForBlocklayerToTurnOff(std::string key, Action<> afterHideBlocker);

    Map<std::string, Type> blockDict;
    std::string popupTitle, popupText, overlayText;
    float remaingSeconds = 0, assetDownloadRemaingSeconds = 0, waitedSeconds = 0;
    bool isEnding = false;  // nothing waits for the layer any more, but it takes touches a little longer
};
