#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

class DockPopup;
class InputBlock;
class LoadPayment;
enum class DockLoadMethod : int;
struct DockData;
struct PresentBoxItem;

// Opens the harbour of a farm and does there what the player asks for. On another player's farm it is that
// player's harbour, where only crates for which help is asked can be filled.
class DockPopupManager : public Component {
public:
    // Raised with the ship's index when the ship is new, departs, has a shorter trip or was unloaded, and
    // when somebody has helped with it or was thanked for that.
    Event<int> onShipChanged;

    void Init(const Ref<DockData>& dockData, float timeForSecondShipToArrive);
    void OnEventOpenDockPopup();
    bool IsDockPopupOpen() const { return bool(popup); }

private:
    static constexpr const char* BLOCKLAYER_KEY = "DockPopupManager";
    void OnShipCompartmentTouch(int ship, int compartment);

    // ---- Filling crates (DockPopupManagerLoading.cpp)
    void LoadShipCompartment(int ship, int compartment, DockLoadMethod method);
    void Fill(int ship, int compartment, const LoadPayment& payment);
    Routine Load(int ship, int compartment, LoadPayment payment);
    Routine TakeOverHelp(int ship, int compartment);
    void ShowHelpOfFriend(int ship);
    void TellThatSomebodyWasFaster();

    void AskForHelp(int ship, int compartment);
    void RequestHelp(int ship, int compartment);
    Routine ThankForHelp(int ship, int compartment);
    Routine HelpFriend(int ship, int compartment, LoadPayment payment);

    // ---- New ships, departures and rewards
    void AskToAddShip(int ship);
    void AddShip(int ship);
    Routine AwaitNewShip(int ship);
    Routine LaunchShip(int ship, InputBlock block);
    void OnShipWithRewardTouched(int ship);
    Routine CollectReward(int ship);
    Routine OpenBox(int boxId, List<Ref<PresentBoxItem>> items);

    Ref<DockData> dockData;
    float timeForSecondShipToArrive = 5;
    Handle<DockPopup> popup;
};
