#include "features/inventory/UnobtainedDetailsPanel.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/UiDecoDetailsPanel.h"
#include "features/inventory/UiItemArea.h"
#include "features/mainscreen/MainPages.h"
#include "ui/popups/PopupManager.h"

COMPONENT(UnobtainedDetailsPanel, Component)
FIELDS(UnobtainedDetailsPanel, message, btnGotoLotteryShop)
HANDLERS(UnobtainedDetailsPanel, OnBtnGotoLotteryShop)

static std::string howToGet(const Deco& deco) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (int origin = deco.origin_deco_id)
        return texts.GetText("menu_item_label_deco_norank", texts.GetDecoName(origin));
    if (CountDirectory::GetUIPlayerLevel() < deco.unlock_lv)
        return texts.GetText("menu_item_label_deco_nolevel", deco.unlock_lv);
    return texts.GetText("menu_item_label_deco_nohave");
}

// Forms beyond the next rank of a series keep their names secret.
static bool isMystery(const Deco& deco) {
    return deco.IsBase() && deco.arrange_rank > UserDataManager::GetDecoRank(deco.origin_deco_id) + 1;
}

void UnobtainedDetailsPanel::OnStarted() {
    auto panel = object.get<UiDecoDetailsPanel>();
    const Deco& deco = *DecoHolder::INSTANCE->FindById(panel->id());
    bool isFromLottery = UiItemArea::instance->decos->IsFromLottery(deco.id);
    message->object.show(!isFromLottery);
    btnGotoLotteryShop->show(isFromLottery);
    message->text = howToGet(deco);
    if (isMystery(deco) && !isFromLottery)
        panel->itemName->text = LocalizeHolder::INSTANCE->GetText("menu_item_label_arrange_mystery");
}

void UnobtainedDetailsPanel::OnBtnGotoLotteryShop() {
    PopupManager::Instance()->CloseAllNonModalPopups();
    MainPages::GotoLotteryShop();
}
