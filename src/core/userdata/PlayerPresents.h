#pragma once

#include "core/records/PresentType.h"
#include "engine/base/Action.h"
#include "engine/base/List.h"

struct Deco;
struct LimitedShopItemGroup;
struct PresentBox;
struct PresentBoxItem;
struct UpdatedStatus;
struct WelcomePackage;

// Presents and present boxes. See UserDataManager.
class PlayerPresents {
public:
    // Adds rewards without an UpdatedStatus. `doNotUpdateQuests` is only for what quests pay.
    static void AddPresentRewardToData(PresentType type, int code, int amount,
                                       bool doNotUpdateQuests = false);
    static void AddPresentRewardsToData(const List<Ref<PresentBoxItem>>& items,
                                        bool doNotUpdateQuests = false);
    static void AddOpenedBox(const List<Ref<PresentBoxItem>>& items);  // counts for quests
    // A card or profile icon that the player has already turns into experience.
    static PresentBoxItem ConvertDuplicatedIconCardToXP(PresentType type, int code, int amount);
    // Whether the player has this reward already and can't have it twice: a card, a profile icon, a dress, a
    // story or the item of a farm background.
    static bool HasAlready(PresentType type, int code);
    static void AddPresentItem(PresentType type, int code, int amount, UpdatedStatus& status,
                               bool convertDuplicatedIconCardToXP);
    // With `forceWaitForMoveIcons`, the icons of the rewards wait until the caller lets them fly, unless
    // there are cards and no boxes: then they fly after the last card.
    static Ref<UpdatedStatus> AddPresentItems(const List<Ref<PresentBoxItem>>& items,
                                              bool forceWaitForMoveIcons);
    static Ref<UpdatedStatus> AddWelcomePackageItems(const List<Ref<WelcomePackage>>& rows,
                                                     bool forceWaitForMoveIcons);
    static Ref<UpdatedStatus> AddLimitedShopItems(const LimitedShopItemGroup& group,
                                                  bool forceWaitForMoveIcons);
    static void EnqueuePresentItemsForMoving(const List<Ref<PresentBoxItem>>& items);
    static List<Ref<PresentBoxItem>> DequeuePresentItemsForMoving();  // null when the queue is empty
    static void IncrementQueuedPresentOpens();
    static void DecrementQueuedPresentOpens();
    static int GetNumQueuedPresentOpens();
    static List<Ref<PresentBox>> GetPresentBoxes();
    static int GetPresentCount();
    static Ref<PresentBox> FindPresentBoxById(int id);
    static Ref<PresentBox> FindPresentBoxByIndex(int index);
    static Ref<PresentBox> FindPresentBeingDelivered();  // also after its arrival, until it is opened
    static bool IsThereDeliveryPresent();
    static void SetPresentUnlocking(int presentId, const Action<>& onSuccess);  // starts its delivery
    static int CalcPresentDeliveryCost(int usualJewels, std::int64_t at);  // less while a boost is at work
    static void SetDeliveryPresentDataInvalidFlag(bool invalid);
    // True until the server confirms that a present was sent off.
    static bool GetDeliveryPresentDataInvalid();
    static void RemovePresentData(const PresentBox& box);
    // Whether one of the lists begins with the deco.
    static bool CheckDecoInList(int decoId, const List<List<int>>& lists);
    static Ref<Deco> DebugFindRandomDecoWithRarity(const List<Ref<Deco>>& decos, int rarity);
};
