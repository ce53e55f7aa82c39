#include "features/inbox/UiInboxPopup.h"

#include <algorithm>

#include "core/GameData.h"
#include "core/InboxPresent.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/services/CardDisplay.h"
#include "core/services/WarehouseAlert.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/inbox/InboxWatch.h"
#include "features/inbox/UiInboxScrollItem.h"
#include "features/items/SpecialItemGetAnimation.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/UIFarmArea.h"
#include "net/NetworkManager.h"
#include "net/wire/OrderApi.h"
#include "scenes/OfferwallPlacementManager.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(UiInboxPopup, Component)
FIELDS(UiInboxPopup, rowTemplate, emptyTemplate, emptiedTemplate, content, head, post, btnReadMore,
       btnTakeAll, amount)
HANDLERS(UiInboxPopup, OnBtnTakeAll, OnBtnHistory, OnBtnReadMore, OpenHelpPopup)

namespace {

struct InboxOnFarm : FarmEntry {
    bool IsOn() const override { return true; }
    void Open(const Action<>& onClose) override {
        PopupManager::Instance()->CreatePopup<UiInboxPopup>(true)->Init(false, onClose);
    }
    std::string BadgeText() const override {
        int waiting = InboxPresent::Known(GameData::INSTANCE->inboxData->inboxes).size();
        return UserDataManager::CollectableInboxItemsMoreThanZero() ? std::to_string(std::min(waiting, 99))
                                                                    : "";
    }
};
const AtStart atStart([] { farmEntry(FarmPlace::Inbox) = make<InboxOnFarm>(); });

bool isGoods(const Inbox& present) {
    return present.presentType == PresentType::ITEM && UserDataManager::IsProductionItem(present.presentCode);
}

// Why the present can't be taken now; empty if it can.
std::string warningFor(const Inbox& present) {
    PresentType type = present.presentType;
    if (type == PresentType::NONE ||
        !UserDataManager::WillExceedUpperLimitIfReceive(type, present.presentCode, present.presentCount))
        return "";
    auto text = [](const char* what) {
        return LocalizeHolder::INSTANCE->GetText(std::string("popup_inbox_warning_max_") + what);
    };
    switch (type) {
        case PresentType::COIN: return text("coin");
        case PresentType::MILE: return text("subscription_point");
        case PresentType::RECYCLE_POINT: return text("recycle_point");
        case PresentType::ITEM: return text(isGoods(present) ? "item" : "type2_item");
        case PresentType::DECO: return text("deco");
        default: return text("jewel");
    }
}

// The icons that fly: equal things become one, the most precious come first.
List<Ref<PresentBoxItem>> arranged(const List<Ref<PresentBoxItem>>& received) {
    using enum PresentType;
    static const List<PresentType> order{JEWEL_FREE, JEWEL_PAID, COIN, XP, DECO, ITEM, DRESS_UP};
    auto place = [](const Ref<PresentBoxItem>& item) {
        int index = order.indexOf(item->presentType);
        return index < 0 ? order.size() : index;
    };
    List<Ref<PresentBoxItem>> sums;
    for (const Ref<PresentBoxItem>& item : received) {
        Ref<PresentBoxItem> same = sums.find([&item](const Ref<PresentBoxItem>& other) {
            return other->presentType == item->presentType && other->presentCode == item->presentCode;
        });
        if (same)
            same->presentAmount += item->presentAmount;
        else
            sums.add(make<PresentBoxItem>(*item));
    }
    sums.sort(
        [place](const Ref<PresentBoxItem>& a, const Ref<PresentBoxItem>& b) { return place(a) < place(b); });
    return sums;
}

// Leaves out boxes: their contents come with the server's answer.
List<Ref<PresentBoxItem>> contentsOf(const List<Handle<UiInboxScrollItem>>& rows) {
    List<Ref<PresentBoxItem>> contents;
    for (const Handle<UiInboxScrollItem>& row : rows) {
        const Inbox& present = *row->present;
        if (present.presentType != PresentType::PRESENT_BOX && present.presentType != PresentType::NONE)
            contents.add(
                make<PresentBoxItem>(present.presentCount, present.presentCode, present.presentType));
    }
    return contents;
}

InboxWatch& watch() { return *UIFarmArea::Instance->object.get<InboxWatch>(); }

}  // namespace

// ---- The list
void UiInboxPopup::Init(bool history, const Action<>& onClose) {
    isHistoryPopup = history;
    head->show(!history);
    btnTakeAll->object.show(!history);
    if (onClose) object.get<UiPopupScript>()->onCloseEvent.add(onClose);
    CreateScrollItems();
    if (history) return;
    OfferwallPlacementManager::Instance()->ShowPlacement(
        OfferwallPlacementManager::PlacementType::Mailbox_Announce);
    start(RefreshScrollItemsCanReceive());
}

const List<Ref<Inbox>>& UiInboxPopup::Presents() const {
    return isHistoryPopup ? GameData::INSTANCE->inboxHistoryData->histories
                          : GameData::INSTANCE->inboxData->inboxes;
}

List<UiInboxPopup::Row> UiInboxPopup::Rows() const { return content->all<UiInboxScrollItem>(); }

void UiInboxPopup::CreateScrollItems() {
    List<Ref<Inbox>> shown;
    for (const Row& row : Rows()) shown.add(row->present);
    for (const Ref<Inbox>& present : InboxPresent::Known(Presents())) {
        if (shown.find([&present](const Ref<Inbox>& other) { return other->IsSameTypeAndId(*present); }))
            continue;
        shown.add(present);
        Row row = instantiate(rowTemplate, content);
        row->Init(present);
        row->onTake = {this, [this, row] { Take(row); }};
        row->onFind = {this, [this] { object.get<UiPopupScript>()->Close(); }};
    }
    RefreshDisplay();
}

void UiInboxPopup::RefreshDisplay() {
    List<Row> rows = Rows();
    bool isEmpty = !rows.size();
    if (isEmpty && !content->childCount()) instantiate(emptyTemplate, content);
    post->show(!isEmpty);
    amount->object.show(!isEmpty);
    amount->text = LocalizeHolder::INSTANCE->GetText("inbox_amount", rows.size());
    btnTakeAll->interactable = bool(rows.find([](const Row& row) { return !row->IsWarned(); }));
    btnReadMore->show(!isHistoryPopup && watch().isReadMoreInbox);
}

// Room may come while the popup is open, such as with a larger warehouse.
Routine UiInboxPopup::RefreshScrollItemsCanReceive() {
    for (;;) {
        co_await seconds(0.5f);
        for (const Row& row : Rows())
            if (row->IsWarned() && warningFor(*row->present).empty()) {
                row->Init(row->present);
                RefreshDisplay();
            }
    }
}

// ---- Buttons
void UiInboxPopup::OnBtnHistory() {
    PopupManager::Instance()
        ->CreatePopup(findTemplate("UiInboxHistoryPopup")->get<UiInboxPopup>(), true)
        ->Init(true);
}
void UiInboxPopup::OpenHelpPopup() {
    PopupManager::Instance()->CreatePopup(findTemplate("UiInboxHelpPopup")->get<UiOkPopup>(), true);
}
void UiInboxPopup::OnBtnReadMore() { start(ReadMore()); }
Routine UiInboxPopup::ReadMore() {
    InputBlock block("inboxblockerkey");
    ServerReply reply = NetworkManager::Instance()->GetInboxList(Presents().size(), true, false);
    co_await reply;
    if (!reply.ok()) co_return;
    watch().isReadMoreInbox = GameData::INSTANCE->inboxData->responsItemsCount >= InboxWatch::MAX_INBOX;
    CreateScrollItems();
}
void UiInboxPopup::OnBtnTakeAll() { start(Receive(Rows())); }
void UiInboxPopup::Take(const Row& row) {
    if (isGoods(*row->present) && !warningFor(*row->present).empty())
        return service<WarehouseAlert>().ShowWarehouseMaxAlert();
    start(Receive({row}));
}

// ---- Taking
List<UiInboxPopup::Row> UiInboxPopup::TakeWhatFits(const List<Row>& rows, UpdatedStatus& status) {
    List<Row> taken;
    for (const Row& row : rows) {
        InboxPresent::ConvertOwned(*row->present);
        if (std::string warning = warningFor(*row->present); !warning.empty()) {
            row->Warn(warning);
            continue;
        }
        InboxPresent::Take(row->present, status);
        taken.add(row);
    }
    RefreshDisplay();
    return taken;
}

Routine UiInboxPopup::Receive(List<Row> rows) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    List<Row> taken = TakeWhatFits(rows, *status);
    if (!taken.size()) co_return;

    InputBlock block("inboxblockerkey");
    ReceiveInboxReq request;
    request.inboxIDs = {};
    request.updatedStatus = status->ConvertToHash();
    for (const Row& row : taken) request.inboxIDs.add(make<InboxId>(row->present->id, row->present->type));
    List<Ref<PresentBoxItem>> received = contentsOf(taken);
    UserDataManager::EnqueuePresentItemsForMoving(arranged(received));
    ServerReply reply = NetworkManager::Instance()->ReceiveInbox(request);
    co_await reply;
    if (!reply.ok()) co_return;
    ShowNewCardsAndDresses(received);
    co_await block.ReleaseAndWait();
    co_await PresentRewards::AllSeen();
    bool isAnything = false;
    for (const Row& row : taken) {
        isAnything |= row->present->presentType != PresentType::NONE;  // a mere message brings nothing
        destroyNow(row->object);
    }
    emptyTemplate = emptiedTemplate;
    if (!Rows().size() && watch().isReadMoreInbox) co_await ReadMore();
    RefreshDisplay();
    UserDataManager::RefreshInboxBadge();
    if (isAnything) ShowReceived(taken.size() < rows.size());
}

void UiInboxPopup::ShowNewCardsAndDresses(const List<Ref<PresentBoxItem>>& received) {
    for (const Ref<PresentBoxItem>& item : received) {
        if (item->presentType == PresentType::CARD) service<CardDisplay>().ShowCard(item->presentCode, {});
        if (item->presentType == PresentType::DRESS_UP)
            SpecialItemGetAnimation::Show(SpriteGroupType::CHARA_DRESS_THUMB, item->presentCode,
                                          [] {});  // without this action, the dress would fly twice
    }
}

// If boxes were opened, the queued icons have flown already with what was in them.
void UiInboxPopup::ShowReceived(bool isAnyLeft) {
    auto popup = PopupManager::Instance()->CreatePopup(
        findTemplate("UiInboxReceivedItemsPopup")->get<UiOkPopup>(), true);
    popup->object.find("Window/Body/TxtWarning")->show(isAnyLeft);
    PresentRewards::ShowQueuedPresentMoveIcons();
}
