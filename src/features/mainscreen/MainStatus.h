#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Routine.h"

class Canvas;
class Text;
class UiPopupScript;
struct Level;

enum class StatusType : int { Coin, Jewel, Xp, Level };

// The bar at the top of the main scene: level, the experience that the next one still needs, coins and
// jewels. It has counts of its own, which lag behind the player's state: they fall when something is spent,
// and rise when the icons of what was received arrive here. Only its level is ahead: it rises as soon as
// arriving experience completes a level; the player's state has that when its LevelUpPopup is closed.
class MainStatus : public Component {
public:
    static Handle<MainStatus> Instance;

    Handle<Canvas> canvas;
    Handle<Text> levelText, expText, coinText, jewelText;
    Handle<Object> nextExpGaugeMask, nextTextObject;
    Ref<GameEvent> onUILevelChange;
    // Raised with the new count, and with -1 where other events of this kind have an id.
    Ref<GameEventIntInt> onUICoinCountChange, onUIJewelCountChange;

    void AddStatus(StatusType type, int amount);
    int CoinNum() const { return coinNum; }
    int JewelNum() const { return jewelNum; }
    int Level() const { return level; }
    void RefreshLevelJewelCoin();  // takes over the player's state

    // Animations and popups that need the bar lift it above themselves.
    void SetCanvasSortingOrder(int order);
    void ResetCanvasSortingOrder();
    void SetCanvasGraphicRaycasterEnabled(bool enabled);
    // Shows the bar over all popups until `dialog` closes, so that players see what they can pay with.
    // `covered`, which the bar would half cover, is hidden meanwhile.
    void ShowDuring(const Handle<UiPopupScript>& dialog, const Handle<Object>& covered = {});

    void OpenJewelShop();
    void ShowProfileArea();

    void OnCreated() override;
    void OnStarted() override;

private:
    void AddCoin(int amount);
    void AddJewel(int amount);
    void AddExp(int amount);
    void ShowCounts();
    void ShowExp();
    Routine OpenAutoPopups();

    int level = 0, coinNum = 0, jewelNum = 0;
    int nextExp = 0;  // experience that the next level still needs
    float gaugeSize = 0;
    int defaultCanvasSortingOrder = 0;
    int dialogs = 0;  // open dialogs of ShowDuring()
};
