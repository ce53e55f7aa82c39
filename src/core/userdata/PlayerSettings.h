#pragma once

#include <string>

#include "core/records/Lang.h"
#include "engine/base/List.h"

struct OrderIngredient;

// The new player, what the tutorial brings, the device's settings, the farm's name, stories and the inbox
// badge. See UserDataManager.
class PlayerSettings {
public:
    static void InitUserData();
    static void ResetUserData();
    static void InitTile();
    static Map<int, Ref<OrderData>> CreateTutorialOrders();  // by their slots
    static Ref<PresentBox> CreateTutorialPresent();          // the only one, with its contents
    static int TutorialDeliverySeconds();
    static void InitTutorialOrders();
    static void InitTutorialPresent();
    // Counts each kind of goods once, whatever its amount.
    static void CalcOrderXpCoinFromItems(const List<Ref<OrderIngredient>>& items, int& coin, int& xp);
    // Sets the kind of the next present box from quests (`quest`) or orders. `doIncrement` counts that box.
    static void CalcNextBoxId(bool quest, bool doIncrement);
    static int GetNextPresentBoxId();  // the kind of the next present box from orders
    static void InitInitialLang();
    static void SetLang(Lang lang);  // doesn't save
    static Lang GetLang();
    static bool IsLangEn();
    static std::string GetLangString();
    static bool ConvertStringToLang(const std::string& text, Lang& lang);
    static void SetFarmName(const std::string& name);
    static std::string GetFarmName();
    static void SetFarmNameLang(Lang lang);
    static std::string GetFarmNameLangString();
    static Lang GetFarmNameLang();
    static void SetSEVolume(float volume);
    static void SetBGMVolume(float volume);
    static void SetPresentNotificationEnabled(bool enabled);
    static bool GetPresentNotificationEnabled();
    static void SetCompleteProduceNotificationEnabled(bool enabled);
    static bool GetCompleteProduceNotificationEnabled();
    static void SetCompleteCowProductionNotificationEnabled(bool enabled);
    static bool GetCompleteCowProductionNotificationEnabled();
    static void SetCompleteChickenProductionNotificationEnabled(bool enabled);
    static bool GetCompleteChickenProductionNotificationEnabled();
    static void SetArrivedShipNotificationEnabled(bool enabled);
    static bool GetArrivedShipNotificationEnabled();
    static void SetSecretFlowerbedReloadActionNotificationEnabled(bool enabled);
    static bool GetSecretFlowerbedReloadActionNotificationEnabled();
    static void SetSecretFlowerbedStepUpNotificationEnabled(bool enabled);
    static bool GetSecretFlowerbedStepUpNotificationEnabled();
    static void SetProdEventShowRanking(bool enabled);
    static bool GetProdEventShowRanking();
    static void SetStoryToDone(int eventGroupId);
    static bool CheckStoryHasBeenDone(int eventGroupId);
    static bool IsPastTutorial();
    // What finished stories have shown in steps of this type, such as the talks or the helps.
    static List<int> CreateListOfSeenPopupIds(int actionType);
    static void RefreshInboxBadge();
    static bool CollectableInboxItemsMoreThanZero();
};
