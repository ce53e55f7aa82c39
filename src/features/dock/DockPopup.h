#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Canvas;
class DockPopupCompartmentMenu;
class DockPopupShipCompartment;
class DockPopupShipManager;
struct DockData;
enum class DockLoadMethod : int;

// The harbour: two ships, one above the other, and the menu of a touched crate.
class DockPopup : public Component {
public:
    // Raised with the index of the ship and, if there is a second int, that of the compartment.
    Event<int, int> onCompartmentTouched, onAskForHelp;
    Event<int, int, DockLoadMethod> onLoad;
    Event<int> onRewardTouched, onBtnUnlockShip;

    float fadeTime = 0.25f;
    Handle<Canvas> popupRootGroup;
    Handle<DockPopupCompartmentMenu> compartmentMenu;
    Handle<Object> compartmentMenuCloser;
    List<Handle<DockPopupShipManager>> ships;

    void Init(const Ref<DockData>& dockData);
    void ShowCompartmentMenu(int ship, int compartment);
    void CloseCompartmentMenu();
    void RefreshCompartment(int ship, int compartment);
    // Animates the filling of the crate and the experience for it.
    void ShowLoading(int ship, int compartment);
    Handle<DockPopupShipCompartment> GetCompartment(int ship, int compartment) const;
    void Hide(bool hide = true);  // while a ship's present box is opened

    void OnItemCountChange();

private:
    Ref<DockData> dockData;
    int menuShip = 0, menuCompartment = 0;
};
