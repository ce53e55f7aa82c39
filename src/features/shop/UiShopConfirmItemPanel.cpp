#include "features/shop/UiShopConfirmItemPanel.h"

#include "app/SpriteDirectory.h"
#include "core/Rarity.h"
#include "core/UserDataManager.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "farm/panels/UiCharIcons.h"
#include "features/inventory/UiArrangeMeter.h"
#include "features/items/UiPresentDetailsPanel.h"
#include "features/shop/PicnicMark.h"
#include "features/shop/RewardLook.h"
#include "features/shop/UiPresentBoxOddsPopup.h"
#include "features/shop/UiShopArrangeDecosConfirmationPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiShopConfirmItemPanel, Component)
FIELDS(UiShopConfirmItemPanel, icon, rarityIcon, itemName, itemGuide, amountText, haveCount, bonus, soundMark,
       picnicMark, charIcons, arrangeRow, showArrangeButton, arrangeMeter, presentDetails)
HANDLERS(UiShopConfirmItemPanel, ShowArrangeDecos, ShowPresentBoxDetailPopup)

void UiShopConfirmItemPanel::Init(const PresentBoxItem& its, int bonusAmount) {
    reward = its;
    RewardLook look(reward);
    icon->sprite = look.picture;
    itemName->text = look.name;
    amountText->text = look.amount;
    amountText->object.parent()->show(!look.amount.empty());
    if (bonus) {
        bonus->object.parent()->show(bonusAmount > 0);
        bonus->SetSubstitution(formatAmount(bonusAmount));
    }
    bool isItem = reward.presentType == PresentType::ITEM;
    itemGuide->object.show(isItem && bonusAmount <= 0);
    if (isItem) itemGuide->text = LocalizeHolder::INSTANCE->GetItemGuide(reward.presentCode);
    if (look.deco) ShowDeco(look.deco->id);
    if (reward.presentType == PresentType::PRESENT_BOX) ShowBox(reward.presentCode);
}

void UiShopConfirmItemPanel::ShowDeco(int decoId) {
    const Deco& deco = *DecoHolder::INSTANCE->FindById(decoId);
    rarityIcon->object.show(deco.rarity >= Rarity::RARE);
    rarityIcon->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::RARITY_ICON, deco.rarity);
    picnicMark->Watch({decoId});
    soundMark->show(bool(DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(decoId)));
    charIcons->Init(UiCharIcons::GetVisibleIcons(deco.link_chara));

    int owned = UserDataManager::GetDecoCount(decoId) + UserDataManager::CountNumPlacedDecos(decoId);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    haveCount->text = owned > 0 ? texts.GetText("exchange_deco_have_count", owned)
                                : texts.GetText("exchange_dont_have_deco");
    haveCount->object.show();

    arrangeMeter->ShowDeco(decoId);
    showArrangeButton->show(DecoHolder::INSTANCE->FindArrangeDecoIds(decoId).size() > 1);
    arrangeRow->show(arrangeMeter->object.shown() || showArrangeButton->shown());
}

void UiShopConfirmItemPanel::ShowBox(int boxId) {
    Ref<Box> box = BoxHolder::INSTANCE->FindById(boxId);
    if (!box) return;
    Box::Coins coins = box->CalcCoinMinMax(UserDataManager::GetLevel());
    presentDetails->object.show();
    presentDetails->Init({.boxId = boxId, .minCoin = coins.min, .maxCoin = coins.max});
}

void UiShopConfirmItemPanel::ShowArrangeDecos() {
    PopupManager::Instance()->CreatePopup<UiShopArrangeDecosConfirmationPopup>(true)->Init(
        DecoHolder::INSTANCE->FindArrangeDecoIds(reward.presentCode));
}
void UiShopConfirmItemPanel::ShowPresentBoxDetailPopup() {
    PopupManager::Instance()->CreatePopup<UiPresentBoxOddsPopup>(true)->Init(reward.presentCode);
}
