#include "core/InboxPresent.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/CardHolder.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/ProfileIconHolder.h"
#include "core/tables/SettingHolder.h"

Ref<Inbox> InboxPresent::Make(int type, int id, const PresentBoxItem& what, const std::string& message) {
    Ref<Inbox> present = make<Inbox>();
    present->id = id;
    present->type = type;
    present->message = message;
    present->deliveredAt = CommonUtil::DeviceTime();
    present->presentType = what.presentType;
    present->presentCode = what.presentCode;
    present->presentCount = what.presentAmount;
    return present;
}
void InboxPresent::PutPrize(const PresentBoxItem& prize, int id, const std::string& message) {
    constexpr int FROM_RANDOM_LOGIN_BONUS = 5;
    GameData::INSTANCE->inboxData->inboxes.insert(0, Make(FROM_RANDOM_LOGIN_BONUS, id, prize, message));
}

static bool isKnown(const Inbox& present) {
    int id = present.presentCode;
    switch (present.presentType) {
        case PresentType::ITEM: return bool(ItemHolder::INSTANCE->FindById(id));
        case PresentType::DECO: return bool(DecoHolder::INSTANCE->FindById(id));
        case PresentType::CARD: return bool(CardHolder::INSTANCE->FindById(id));
        case PresentType::PROFILE_ICON: return bool(ProfileIconHolder::INSTANCE->FindById(id));
        case PresentType::DRESS_UP: return bool(CharaDressHolder::INSTANCE->FindById(id));
        case PresentType::PRESENT_BOX: return bool(BoxHolder::INSTANCE->FindById(id));
        default: return true;
    }
}
List<Ref<Inbox>> InboxPresent::Known(const List<Ref<Inbox>>& presents) {
    List<Ref<Inbox>> known;
    for (const Ref<Inbox>& present : presents)
        if (isKnown(*present)) known.add(present);
    return known;
}

void InboxPresent::ConvertOwned(Inbox& present) {
    PresentBoxItem now = UserDataManager::ConvertDuplicatedIconCardToXP(
        present.presentType, present.presentCode, present.presentCount);
    if (present.presentType == PresentType::DRESS_UP && UserDataManager::HasCharaDress(present.presentCode))
        now = {setting("chara_dress_up_skin_to_xp"), 0, PresentType::XP};
    present.presentType = now.presentType;
    present.presentCode = now.presentCode;
    present.presentCount = now.presentAmount;
}

void InboxPresent::Take(const Ref<Inbox>& present, UpdatedStatus& status) {
    ConvertOwned(*present);
    if (present->presentType != PresentType::PRESENT_BOX)
        UserDataManager::AddPresentItem(present->presentType, present->presentCode, present->presentCount,
                                        status, false);
    // The inbox may have been fetched again since the caller got `present` from it. It has new records then.
    List<Ref<Inbox>>& inbox = GameData::INSTANCE->inboxData->inboxes;
    inbox.remove(inbox.find([&](const Ref<Inbox>& each) { return each->IsSameTypeAndId(*present); }));
    present->receivedAt = CommonUtil::DeviceTime();
    List<Ref<Inbox>>& history = GameData::INSTANCE->inboxHistoryData->histories;
    history.insert(0, present);
    if (history.size() > LONGEST_HISTORY) history.removeAt(LONGEST_HISTORY);
}
