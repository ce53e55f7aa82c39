#pragma once

#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

class BadgeCount;
class BonusDisplay;
class OrderPresents;
class RadioGroup;
class ReloadAllOrdersButton;
class UiOrderButton;
class UiOrderDetailsWindow;
class UiTimerWindow;
struct OrderData;
struct OrderPay;
struct Shortage;

// The order page: the customers' slips, and the chosen order with its button. After a delivery or a refusal,
// the slip stays, but has no order until the server's answer brings the next one; the player goes on with
// the others meanwhile. The page works on while another one is open.
class UiOrderArea : public Component {
public:
    static constexpr int INVALID_ID = -1;
    static constexpr const char* blockerKey = "orderAreaBlocker";
    static Handle<UiOrderArea> instance;  // none outside the main scene

    Handle<RadioGroup> slips;
    Handle<UiOrderButton> slipTemplate;
    Handle<Object> lockedSlip;  // the next place, which a higher level opens
    Handle<UiOrderDetailsWindow> orderDetailsWindow;
    Handle<UiTimerWindow> timerWindow;
    Handle<Object> nothingChosen, loadingWindow, btnHelp;
    Handle<ReloadAllOrdersButton> reloadAllOrdersVideoButton;
    Handle<OrderPresents> presents;
    Handle<BonusDisplay> bonusDisplay;
    Ref<BadgeCount> ordersCanProcessCount, bonusEventBadgeCount;

    // ---- What others ask
    void RefreshOrderButtons();      // after the orders themselves have changed
    static void OnTutorialFinish();  // fetches the player's real orders; call it after a login
    static bool CheckOrderInvalid(int slot);
    static bool HasUiPresentArrived();  // whether the truck has brought a present
    static bool IsShowingPresentBoxOpenAnimation();
    static int StaticCalcNumPresentSlotsFull();
    void SyncBonusDisplayWithServer();

    // ---- What the player does
    void OnOrderButtonClick(int slot);
    void OnBtnSubmitOrder() { SubmitCurrentOrder(false); }
    void OnBtnCancelCurrentOrder();
    void OnBtnReload();  // for a video, replaces the chosen order without a wait
    void OpenPresentBoxInformationPopup();

    void OnItemCountChange() { areAmountsStale = true; }

    void OnCreated() override;
    void OnStarted() override;
    void OnLateUpdate() override;

private:
    Routine Watch();
    void UpdateCancelledOrders();
    void ShowLockedSlip();

    Handle<UiOrderButton> FindOrderButton(int slot) const;
    void InitOrderButton(int slot);
    void RefreshOrderButtonCheckMarks();
    static Shortage FindMissing(const OrderData& order);
    void InitDetailsWindow(int slot);
    void ShowTimer(const OrderData& order, const std::string& senderName);
    void SetCurrentOrderButtonUp();

    // `consumedJewel` is for the Attribution service, which is told when missing goods were bought.
    void SubmitCurrentOrder(bool consumedJewel);
    void PlaceOrder(const Ref<OrderData>& order, bool consumedJewel);
    void CreateMoveIconsAfterOrderSubmit(int slot, const OrderPay& pay, bool isHeartAdded);
    void OnReqPlaceOrderSuccess(int slot, bool bringsPresent);
    ServerReply Refuse(int slot, std::int64_t at);
    void OnNextOrder(int slot);
    Routine ReloadOrder(int slot);
    void ShortenOrderWaitTime(int slot, std::int64_t calcTime);
    void ShortenOrderWaitByVideo(int slot);
    void SetOrderUnlocked(int slot);
    Routine ReloadAfterTutorial();

    List<Handle<UiOrderButton>> orderButtons;
    int currentOrderId = INVALID_ID;  // the slot of the chosen order
    List<int> processingOrders;       // slots whose next order hasn't come yet
    bool areAmountsStale = true, refreshingBonusEvent = false;
};
