/*
 * Books rewards of all kinds into the player's data, queues their icons for the flight to the
 * counters, and looks after the present boxes and their delivery. Shop and welcome packages are
 * turned into lists of PresentBoxItem and go through AddPresentItems, which books each entry with
 * AddPresentItem and so with AddPresentRewardToData. The icon queue, the number of queued openings
 * and the flag for outdated delivery data lie in the session data, which must exist before they
 * are used. The boxes themselves lie in the game data.
 */
#include <algorithm>
#include <cmath>

#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/Boost.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/SessionData.h"
#include "core/services/CardDisplay.h"
#include "core/services/LocalNotifications.h"
#include "core/services/PresentIcons.h"
#include "core/services/ServerCalls.h"
#include "core/services/TutorialState.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/FarmBackgroundHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

static SessionData& session() { return *GameData::INSTANCE->sessionData; }

// ---- Rewards

void PlayerPresents::AddPresentRewardToData(PresentType type, int code, int amount, bool doNotUpdateQuests) {
    // Limits aren't checked here; a caller that must keep them asks CountWithRoom first. `amount`
    // plays no part for cards, icons, dresses and talks, and `doNotUpdateQuests` matters only for
    // coins and decos.
    switch (type) {
        case PresentType::JEWEL_FREE: return UserDataManager::AddFreeJewel(amount);
        case PresentType::COIN: return UserDataManager::AddCoin(amount, doNotUpdateQuests);
        case PresentType::XP: return UserDataManager::AddExp(amount);
        case PresentType::JEWEL_PAID: return UserDataManager::AddPayJewel(amount);
        case PresentType::MILE: return UserDataManager::AddSubscriptionPoints(amount);
        case PresentType::RECYCLE_POINT: return UserDataManager::AddRecyclePoints(amount);
        // False, because a gift must not count as a harvest in the quests.
        case PresentType::ITEM: return UserDataManager::AddItem(code, amount, false);
        case PresentType::DECO: return UserDataManager::AddDeco(code, amount, doNotUpdateQuests);
        case PresentType::CARD: return UserDataManager::AddCard(code);
        case PresentType::PROFILE_ICON: return UserDataManager::AddProfileIcon(code);
        case PresentType::DRESS_UP: return UserDataManager::AddCharaDress(code);
        case PresentType::CHARA_TALK:
            // A talk that is already done isn't set a second time.
            if (!UserDataManager::CheckStoryHasBeenDone(code)) UserDataManager::SetStoryToDone(code);
            return;
        case PresentType::PRESENT_BOX:  // its content is added when it is opened
        case PresentType::NONE: return;
    }
}

void PlayerPresents::AddPresentRewardsToData(const List<Ref<PresentBoxItem>>& items, bool doNotUpdateQuests) {
    for (const Ref<PresentBoxItem>& item : items)
        AddPresentRewardToData(item->presentType, item->presentCode, item->presentAmount, doNotUpdateQuests);
}

void PlayerPresents::AddOpenedBox(const List<Ref<PresentBoxItem>>& items) {
    AddPresentRewardsToData(items);
    // Once for the whole box, however many items were in it. Taking the box out of the list is a
    // separate call, RemovePresentData.
    UserDataManager::RaiseQuestEvent(QuestType::PRESENT_OPEN, 0, 1);
}

// Ask this before the reward is added, since afterwards the player has the card or icon in any
// case. A duplicate gives a fixed amount of XP, whatever `amount` was. Note that PresentBoxItem
// takes the amount first, then the code and the type, unlike the parameters here.
PresentBoxItem PlayerPresents::ConvertDuplicatedIconCardToXP(PresentType type, int code, int amount) {
    if (type == PresentType::CARD && UserDataManager::HaveCard(code))
        return {MaxDirectory::ALBUM_CARD_TO_XP(), 0, PresentType::XP};
    if (type == PresentType::PROFILE_ICON && UserDataManager::HaveProfileIcon(code))
        return {MaxDirectory::PROFILE_ICON_TO_XP(), 0, PresentType::XP};
    return {amount, code, type};
}

bool PlayerPresents::HasAlready(PresentType type, int code) {
    switch (type) {
        case PresentType::CARD: return UserDataManager::HaveCard(code);
        case PresentType::PROFILE_ICON: return UserDataManager::HaveProfileIcon(code);
        case PresentType::DRESS_UP: return UserDataManager::HasCharaDress(code);
        case PresentType::CHARA_TALK: return UserDataManager::CheckStoryHasBeenDone(code);
        case PresentType::ITEM:
            // Among items only farm backgrounds count as something to own once. Other items can be
            // received again, so the answer for them is false even when some are in stock.
            return FarmBackgroundHolder::INSTANCE->FindByItemId(code) &&
                   UserDataManager::GetItemCount(code) > 0;
        default: return false;
    }
}

void PlayerPresents::AddPresentItem(PresentType type, int code, int amount, UpdatedStatus& status,
                                    bool convertDuplicatedIconCardToXP) {
    PresentBoxItem given{amount, code, type};
    if (convertDuplicatedIconCardToXP) given = ConvertDuplicatedIconCardToXP(type, code, amount);
    AddPresentRewardToData(given.presentType, given.presentCode, given.presentAmount);
    // Reports what was really added: for a card turned into XP, the status is told of XP and not
    // of the card.
    status.Update(given.presentType, given.presentCode);
}

// The icons fly to their counters at once, unless cards or boxes are shown first. Then they fly after the
// last card, or when the caller has shown the boxes. With `forceWaitForMoveIcons` and without cards, they
// always wait for the caller.
Ref<UpdatedStatus> PlayerPresents::AddPresentItems(const List<Ref<PresentBoxItem>>& items,
                                                   bool forceWaitForMoveIcons) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    bool hasBox = false;
    List<int> cards;
    List<Ref<PresentBoxItem>> toMove;
    for (const Ref<PresentBoxItem>& item : items) {
        if (item->presentType == PresentType::PRESENT_BOX) {
            hasBox = true;
            // A box is neither added nor queued here; its content follows when it is opened.
            continue;
        }
        if (item->presentType == PresentType::CARD) cards.add(item->presentCode);
        // No conversion, so a card the player already has is added as a card and is also shown
        // below.
        AddPresentItem(item->presentType, item->presentCode, item->presentAmount, *status, false);
        // The queue gets its own copies, so later changes to the caller's items don't reach it.
        toMove.add(make<PresentBoxItem>(*item));
    }
    // Must come before the cards are shown and before the call at the end, since both set off the
    // icons that are queued by then. The list is queued even when it is empty, so each call leaves
    // one entry.
    EnqueuePresentItemsForMoving(toMove);

    for (int i = 0; i < cards.size(); ++i) {
        // Only the last card gets the callback. With 3 cards and no box that is i = 2; with a box
        // no card gets it, and the caller starts the icons.
        bool thenMove = i + 1 == cards.size() && !hasBox;
        service<CardDisplay>().ShowCard(
            cards[i],
            thenMove ? Action<>([] { service<PresentIcons>().ShowQueuedPresentMoveIcons(); }) : nullptr);
    }
    if (!cards.size() && !hasBox && !forceWaitForMoveIcons)
        service<PresentIcons>().ShowQueuedPresentMoveIcons();
    return status;
}

Ref<UpdatedStatus> PlayerPresents::AddWelcomePackageItems(const List<Ref<WelcomePackage>>& rows,
                                                          bool forceWaitForMoveIcons) {
    List<Ref<PresentBoxItem>> items;
    for (const Ref<WelcomePackage>& row : rows)
        items.add(make<PresentBoxItem>(row->count, row->present_id_in_type, row->present_type));
    return AddPresentItems(items, forceWaitForMoveIcons);
}

Ref<UpdatedStatus> PlayerPresents::AddLimitedShopItems(const LimitedShopItemGroup& group,
                                                       bool forceWaitForMoveIcons) {
    List<Ref<PresentBoxItem>> items;
    for (const Ref<LimitedShopItem>& item : group.items)
        items.add(make<PresentBoxItem>(item->presentAmount, item->presentCode, item->presentType));
    return AddPresentItems(items, forceWaitForMoveIcons);
}

void PlayerPresents::EnqueuePresentItemsForMoving(const List<Ref<PresentBoxItem>>& items) {
    session().presentItemsToMoveIcon.add(items);
}
List<Ref<PresentBoxItem>> PlayerPresents::DequeuePresentItemsForMoving() {
    List<List<Ref<PresentBoxItem>>>& queue = session().presentItemsToMoveIcon;
    // Null means that nothing is queued, while an empty list is a queued group without icons.
    // Groups come out in the order they went in.
    if (!queue.size()) return nullptr;
    List<Ref<PresentBoxItem>> first = queue[0];
    queue.removeAt(0);
    return first;
}

void PlayerPresents::IncrementQueuedPresentOpens() { ++session().numQueuedPresentOpens; }
void PlayerPresents::DecrementQueuedPresentOpens() {
    // Stops at 0, so one decrement too many doesn't spoil the next count.
    session().numQueuedPresentOpens = std::max(session().numQueuedPresentOpens - 1, 0);
}
int PlayerPresents::GetNumQueuedPresentOpens() { return session().numQueuedPresentOpens; }

// ---- Present boxes

List<Ref<PresentBox>> PlayerPresents::GetPresentBoxes() {
    return GameData::INSTANCE->presentBoxes->presentBoxes;
}
int PlayerPresents::GetPresentCount() { return GetPresentBoxes().size(); }
Ref<PresentBox> PlayerPresents::FindPresentBoxById(int id) {
    return GetPresentBoxes().find([id](const Ref<PresentBox>& box) { return box->id == id; });
}
Ref<PresentBox> PlayerPresents::FindPresentBoxByIndex(int index) {
    return GetPresentBoxes().find([index](const Ref<PresentBox>& box) { return box->index == index; });
}
// If several boxes are on their way, the last one in the list is returned.
Ref<PresentBox> PlayerPresents::FindPresentBeingDelivered() {
    Ref<PresentBox> last;
    for (const Ref<PresentBox>& box : GetPresentBoxes())
        if (box->IsDeliveringNow()) last = box;
    return last;
}
bool PlayerPresents::IsThereDeliveryPresent() { return bool(FindPresentBeingDelivered()); }

// Starts the delivery at once; the server's answer brings its own times. Should the request fail, the next
// login puts things right.
void PlayerPresents::SetPresentUnlocking(int presentId, const Action<>& onSuccess) {
    Ref<PresentBox> box = FindPresentBoxById(presentId);
    // For an unknown id nothing is sent, and `onSuccess` isn't called.
    if (!box) return;
    // The server is told the slot the box came from, so it must be kept before DELIVERY_INDEX
    // replaces it.
    int slot = box->index;
    // Sets `unlockEndTime`, which the notification below needs.
    box->SetUnlockTimeFromStaticData();
    box->index = PresentBox::DELIVERY_INDEX;
    // The times are only the device's own reckoning until the server answers, so the delivery data
    // is marked as not valid.
    SetDeliveryPresentDataInvalidFlag(true);
    if (!service<TutorialState>().IsTutorial())
        service<LocalNotifications>().ReservePresentComplete(box->unlockEndTime);
    service<ServerCalls>().StartPresentDelivery(slot, onSuccess);
}

int PlayerPresents::CalcPresentDeliveryCost(int usualJewels, std::int64_t at) {
    if (!UserDataManager::IsBoosted(Boost::CHEAP_DELIVERIES, at)) return usualJewels;
    int divisor = setting("order_delivery_item90005_off");
    // Rounded up, so a price above 0 stays above 0: 10 jewels with a divisor of 3 cost 4, and 1
    // jewel still costs 1. A divisor of 0 or less in the settings counts as 1, which leaves the
    // usual price.
    return int(std::ceil(float(usualJewels) / float(std::max(divisor, 1))));
}
void PlayerPresents::SetDeliveryPresentDataInvalidFlag(bool invalid) {
    session().deliveryPresentDataInvalid = invalid;
}
bool PlayerPresents::GetDeliveryPresentDataInvalid() { return session().deliveryPresentDataInvalid; }

void PlayerPresents::RemovePresentData(const PresentBox& box) {
    // The box is looked up by its id, so the caller may pass a copy of the one held. If nothing
    // was removed, the ids that are held go to the log.
    if (GetPresentBoxes().remove(FindPresentBoxById(box.id))) return;
    std::string held = "there is no present box " + std::to_string(box.id) + " to remove; held are:";
    for (const Ref<PresentBox>& other : GetPresentBoxes()) held += " " + std::to_string(other->id);
    logWarning(held);
}

// Only the first number of each inner list is compared: in {{101, 5}, {102}} the deco 101 is
// found, but 5 isn't. Null and empty inner lists are skipped.
bool PlayerPresents::CheckDecoInList(int decoId, const List<List<int>>& lists) {
    for (const List<int>& list : lists)
        if (list && list.size() && list[0] == decoId) return true;
    return false;
}

Ref<Deco> PlayerPresents::DebugFindRandomDecoWithRarity(const List<Ref<Deco>>& decos, int rarity) {
    List<Ref<Deco>> fitting;
    for (const Ref<Deco>& deco : decos)
        if (deco->rarity == rarity) fitting.add(deco);
    // Null if no deco has this rarity; then no random index is drawn from an empty list.
    return fitting.size() ? fitting[randomInt(0, fitting.size())] : nullptr;
}
