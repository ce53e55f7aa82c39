#pragma once

#include "engine/scene/Routine.h"
#include "farm/panels/FarmButtons.h"
#include "features/mainscreen/FarmEntry.h"

class Canvas;
class FarmEntryButton;
class Image;

// The farm's page: what lies over the farm on the screen. Its left column shows what goes on and can be
// joined, its right side what belongs to the player.
class UIFarmArea : public FarmButtons {
public:
    static Handle<UIFarmArea> Instance;

    // In this order: hidden while decos are moved or a profile is shown; hidden by the tutorial; in the lower
    // corners. Only their canvases are disabled, so their components go on working.
    List<Handle<Canvas>> hideUiObjects, hideTutorialObjects, lowerButtons;
    List<Handle<FarmEntryButton>> entryButtons;
    Handle<Object> specialItemIconParent;
    Handle<Image> specialItemIcon;  // a template

    Handle<Object> GetSafeAreaObject() const { return object; }  // parent of other features' panels

    // ---- Buttons
    static bool IsTutorialRestricted();  // the tutorial leads the player, or still will
    void SetButtonAreaHide(bool hide) override;
    void SetTutorialButtonsHide(bool hide) override;
    void SetLowerButtonsHide(bool hide) override;
    void OnFarmEditButton();

    // ---- Ways to other features' places. Nothing happens while one is closed.
    void ShowInboxPopup() { Open(FarmPlace::Inbox); }
    void ShowPicnicEventPopup() { Open(FarmPlace::Picnic); }
    void ShowProdEventPopup() { Open(FarmPlace::ProdEvent); }
    void DoOpenSecretFieldPopup();
    // Tells the story that introduces a place, unless it has been told, and then opens the place.
    void AfterStory(int group, const Action<>& open);

    // ---- Profiles
    void ShowProfileArea();  // the player's own; slides to the farm page first
    void HideProfileArea();

    // ---- Active boosts, as icons of their items
    void ShowSpecialItemIcon(int itemId);
    void HideSpecialItemIcon(int itemId);

    void OnCreated() override;
    void OnStarted() override;

private:
    void Open(FarmPlace place);
    Routine KeepButtonsFresh();
    void RefreshButtons();
};
