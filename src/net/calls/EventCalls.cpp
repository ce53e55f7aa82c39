// Picnics, and days on which orders pay more.

#include "core/UserDataManager.h"
#include "core/records/BonusData.h"
#include "core/records/PicnicEntity.h"
#include "net/calls/Calls.h"
#include "net/wire/EventApi.h"

// Replaces what a picnic guest wishes for, and counts the replacement.
static void takeWish(const Ref<PicnicOrder>& wish, const Ref<PicnicOrder>& next) {
    // Changes the wish in place, so whoever holds the same object sees the new one. The guest's id
    // isn't copied. If either side is missing, only the count below goes up.
    if (wish && next) {
        wish->itemAmount = next->itemAmount;
        wish->itemId = next->itemId;
        wish->xp = next->xp;
    }
    Ref<Picnic> picnic = UserDataManager::GetCurrentPicnicData();
    if (picnic && picnic->status) ++picnic->status->reloadCount;
}

ServerReply NetworkManager::GetPicnicEvent(const GetPicnicEventReq& request) {
    return Ask(Api::GetPicnicEvent, request, [](auto& answer) { own().picnicData = answer.picnicData; });
}
Reply<PicnicEventDeliverRes> NetworkManager::PicnicEventDeliver(const PicnicEventDeliverReq& request) {
    // Nothing is stored here: the caller reads the answer from the reply.
    return Ask(Api::PicnicEventDeliver, request);
}
ServerReply NetworkManager::PicnicEventItemReload(int charaId) {
    List<Ref<PicnicOrder>> wishes = UserDataManager::GetPicnicOrders();
    Ref<PicnicOrder> wish;
    // Looked up before asking. The function below keeps this very object, so it finds the right
    // wish even if the list is replaced while the call is under way.
    if (wishes) wish = wishes.find([&](const Ref<PicnicOrder>& each) { return each->charaId == charaId; });
    PicnicEventReloadItemReq request;
    request.charaId = charaId;
    return Ask(Api::PicnicEventReloadItem, request,
               [wish](auto& answer) { takeWish(wish, answer.picnicOrder); });
}
ServerReply NetworkManager::GetBonusEventData(const GetBonusEventReq& request) {
    // Replaces the whole record, whose id SyncManager compares with the server's.
    return Ask(Api::GetBonusEvent, request, [](auto& answer) { own().bonusData = answer.bonusData; });
}
