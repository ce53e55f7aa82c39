#include "ui/rewards/PresentRewards.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/Rarity.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "core/records/PresentEntity.h"
#include "core/services/PresentIcons.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/draw/DrawnScene.h"
#include "engine/system/AtStart.h"
#include "net/services/BoxOpening.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/BoxOpenRankUpTracker.h"
#include "ui/rewards/MoveIconLayer.h"

namespace {

constexpr int FROM_INBOX = -3;  // a presentId for a box that isn't from the order page

int placeOf(PresentType type) {
    using enum PresentType;
    static const List<PresentType> order{COIN, JEWEL_FREE, JEWEL_PAID, ITEM, DECO, CARD};
    int place = order.indexOf(type);
    return place < 0 ? order.size() : place;
}

// The best comes last.
bool comesOutEarlier(const Ref<PresentBoxItem>& a, const Ref<PresentBoxItem>& b) {
    if (a->presentType != PresentType::DECO || b->presentType != PresentType::DECO)
        return placeOf(a->presentType) < placeOf(b->presentType);
    int ofA = DecoHolder::INSTANCE->FindRarity(a->presentCode),
        ofB = DecoHolder::INSTANCE->FindRarity(b->presentCode);
    return ofA != ofB ? ofA < ofB : a->presentCode < b->presentCode;
}

// The player's state counts the deco already, GetUIDecoCount only when its icon has arrived. A deco whose
// rank has risen isn't new, even if that has used up all its copies.
void describeDeco(int id, int amount, bool trackDecoCounts, BoxOpenItem& shown) {
    int before = CountDirectory::GetUIDecoCount(id);
    shown.isNew = !before && !UserDataManager::CountNumPlacedDecos(id) &&
                  UserDataManager::GetDecoCount(id) <= amount && UserDataManager::GetDecoRank(id) < 2;
    shown.rarity = DecoHolder::INSTANCE->FindRarity(id);
    shown.raritySprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::RARITY_ICON, shown.rarity);
    shown.showBgFlash = shown.rarity == Rarity::ULTRA_RARE;
    Ref<DecoArrangeRank> next = UserDataManager::FindNextDecoRank(id);
    if (!next) return;
    shown.showArrange = true;
    shown.arrangeTotal = next->rank_unlock_deco_num;
    shown.arrangeNum = before;
    if (!trackDecoCounts) return;
    auto& tracker = BoxOpenRankUpTracker::Instance();
    if (tracker.ContainsDeco(id)) shown.arrangeNum = tracker.GetDecoCount(id);
    tracker.UpdateDecoAmount(id, shown.arrangeNum + amount);
}

void onBoxClosed(int) {
    UserDataManager::DecrementQueuedPresentOpens();
    if (!UserDataManager::GetNumQueuedPresentOpens()) PresentRewards::ShowQueuedPresentMoveIcons();
}

struct FlyingPresents : PresentIcons {
    void ShowQueuedPresentMoveIcons() override { PresentRewards::ShowQueuedPresentMoveIcons(); }
};

struct BoxesOfInbox : BoxOpening {
    void OpenInboxBoxes(const List<Ref<InboxBox>>& boxes, const Action<>& onClose) override {
        if (!boxes.size()) return onClose();
        BoxOpenRankUpTracker::Instance().Init();
        Ref<int> open = make<int>(boxes.size());
        Action<int> close{PopupManager::Instance(), [open, onClose](int) {
                              if (!--*open) onClose();
                          }};
        for (const Ref<InboxBox>& box : boxes) {
            UserDataManager::AddPresentRewardsToData(box->boxItems);
            PresentRewards::ShowOpenPresentAnimation(FROM_INBOX, box->boxId, box->boxItems, true, close);
        }
    }
};

const AtStart atStart([] {
    provided<PresentIcons> = make<FlyingPresents>();
    provided<BoxOpening> = make<BoxesOfInbox>();
});

}  // namespace

List<BoxOpenItem> PresentRewards::CreateOpenItemDatas(const List<Ref<PresentBoxItem>>& items,
                                                      bool trackDecoCounts) {
    items.sort(comesOutEarlier);
    List<BoxOpenItem> datas;
    for (const Ref<PresentBoxItem>& item : items) {
        BoxOpenItem& shown =
            datas.add({LocalizeHolder::INSTANCE->GetPresentName(item->presentType, item->presentCode),
                       SpriteDirectory::Instance()->GetPresentSprite(item->presentType, item->presentCode),
                       item->presentAmount});
        PresentType type = item->presentType;
        shown.showAmountBelowIcon = type == PresentType::JEWEL_FREE || type == PresentType::COIN;
        if (type == PresentType::DECO)
            describeDeco(item->presentCode, item->presentAmount, trackDecoCounts, shown);
    }
    return datas;
}

// The icons that fly later are made from a copy of the items: the caller may empty its list before that.
Handle<BoxOpenAnimation> PresentRewards::ShowOpenPresentAnimation(int presentId, int boxId,
                                                                  const List<Ref<PresentBoxItem>>& items,
                                                                  bool trackDecoCounts,
                                                                  const Action<int>& additionalCloseEvent) {
    auto animation =
        PopupManager::Instance()->CreatePopup<BoxOpenAnimation>(false, PopupManager::LayerType::ANIMATION);
    UserDataManager::IncrementQueuedPresentOpens();
    animation->OnCloseEvent.add(&onBoxClosed);
    if (additionalCloseEvent) animation->OnCloseEvent.add(additionalCloseEvent);
    animation->Init(presentId, boxId, CreateOpenItemDatas(items, trackDecoCounts));
    List<Ref<PresentBoxItem>> toMove;
    for (const Ref<PresentBoxItem>& item : items) toMove.add(make<PresentBoxItem>(*item));
    UserDataManager::EnqueuePresentItemsForMoving(toMove);
    return animation;
}
Handle<BoxOpenAnimation> PresentRewards::ShowOpenPresentAnimation(const PresentBox& present,
                                                                  bool trackDecoCounts) {
    return ShowOpenPresentAnimation(present.id, present.boxId, present.items, trackDecoCounts);
}
Handle<BoxOpenAnimation> PresentRewards::AddRewardsIncrementQuestAndShowPresentAnimation(
    int boxId, const List<Ref<PresentBoxItem>>& items) {
    UserDataManager::AddOpenedBox(items);
    return ShowOpenPresentAnimation(-1, boxId, items, false);  // -1: not from the order page
}

Wait PresentRewards::AllSeen() {
    return {
        [] { return !PopupManager::Instance()->GetPopupCountFromLayer(PopupManager::LayerType::ANIMATION); }};
}

void PresentRewards::ShowQueuedPresentMoveIcons() {
    auto layer = MoveIconLayer::Instance();
    List<MoveIconData> icons;
    while (List<Ref<PresentBoxItem>> items = UserDataManager::DequeuePresentItemsForMoving())
        for (const Ref<PresentBoxItem>& item : items)
            icons.add(CreateMoveIconData(item->presentType, item->presentCode, item->presentAmount, false));
    if (layer) layer->MoveIcon(icons);
}

MoveIconData PresentRewards::CreateMoveIconData(PresentType type, int code, int amount,
                                                bool convertDuplicatedIconCardToXP) {
    PresentBoxItem item{amount, code, type};
    if (convertDuplicatedIconCardToXP)
        item = UserDataManager::ConvertDuplicatedIconCardToXP(type, code, amount);
    MoveIconData icon{.itemId = item.presentCode,
                      .num = item.presentAmount,
                      .type = PresentToMoveIconType::Convert(item.presentType)};
    if (auto layer = MoveIconLayer::Instance())
        if (auto camera = DrawnScene::current().cameraOf(layer->object))
            icon.startPosition = From::now.value_or(camera->object.world());
    return icon;
}
