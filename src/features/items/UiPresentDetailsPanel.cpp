#include "features/items/UiPresentDetailsPanel.h"

#include "app/SpriteDirectory.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/items/TimeShortenButton.h"
#include "features/items/TimeShortenText.h"
#include "ui/texts/ColorVar.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextTime.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiPresentDetailsPanel, Component)
FIELDS(UiPresentDetailsPanel, txtTitle, txtRarityGuarantee, rewards, rewardTemplate, rarityGuarantee,
       imgRarityIcon, deliveryPart, btnDelivery, loadingAnim, gauge, time, comesAtOnce, truckIsOut,
       txtDeliveryTime, btnGetNow, normalCostColor, specialEnabledGetNowCostColor)
HANDLERS(UiPresentDetailsPanel, OnBtnDelivery)

void UiPresentDetailsPanel::Init(const InitData& of) {
    data = of;
    txtTitle->text = LocalizeHolder::INSTANCE->GetBoxName(data.boxId);
    ShowContents();
    if (!deliveryPart) return;
    deliveryPart->show(data.state != State::NOT_FOR_DELIVERY);
    if (data.state != State::NOT_FOR_DELIVERY) ShowDelivery();
}

// Boxes without a delivery time can be fetched while the truck is out.
bool UiPresentDetailsPanel::ComesAtOnce() const {
    return data.state != State::DELIVERY_PRESENT && !data.getNowBtnInitData.shortenData.numSecondsToUnlock;
}
// While the truck is out, only boxes without a delivery time show this button: they open at once, for 0
// jewels.
void UiPresentDetailsPanel::OnBtnDelivery() {
    if (data.state == State::STOCK_PRESENT_DELIVERING)
        TimeShorten::SubmitShortenAction(data.getNowBtnInitData.shortenData);
    else
        data.OnBtnDeliver(data.presentId);
}

// ---- what may be in it
static std::string range(int least, int most) {
    std::string text = formatAmount(least);
    return least == most ? text : text + " ~ " + formatAmount(most);
}

void UiPresentDetailsPanel::ShowReward(Ref<Sprite> sprite, const std::string& amount) {
    auto reward = instantiate(rewardTemplate, rewards);
    reward->find("Icon")->get<Image>()->sprite = sprite;
    reward->find("Amount")->get<Text>()->text = amount;
}

void UiPresentDetailsPanel::FitHeight(bool withPromise) {
    constexpr float PROMISE = 46;
    if (!fullHeight) fullHeight = object.size.y;
    object.resize({object.size.x, fullHeight - (withPromise ? 0 : PROMISE)});
}
void UiPresentDetailsPanel::ShowContents() {
    for (auto& old : rewards->children()) destroyNow(old);
    Ref<Box> box = BoxHolder::INSTANCE->FindKindOf(data.boxId);
    bool promises = !box->IsNoRarityPromise();
    rarityGuarantee->show(promises);
    if (deliveryPart) FitHeight(promises);
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (int decos = data.decos ? data.decos : box->deco_num)
        ShowReward(findSprite("some_decos"), texts.GetText("common_number", decos));
    if (data.maxCoin > 0)
        ShowReward(sprites.GetSingleSprite(SpriteSingleType::COIN), range(data.minCoin, data.maxCoin));
    if (box->jewel_max > 0)
        ShowReward(sprites.GetSingleSprite(SpriteSingleType::JEWEL), range(box->jewel_min, box->jewel_max));
    imgRarityIcon->get<Image>()->sprite =
        sprites.GetGroupSprite(SpriteGroupType::RARITY_ICON, box->rarity_promise);
    txtRarityGuarantee->text =
        texts.GetText("popup_present_deco_rarity", 1, texts.GetRarityName(box->rarity_promise));
}

// ---- its delivery
void UiPresentDetailsPanel::ShowDelivery() {
    bool isComing = data.state == State::DELIVERY_PRESENT;
    bool canFetch = data.state == State::STOCK_PRESENT || ComesAtOnce();
    gauge->show(isComing);
    time->show(!ComesAtOnce());
    comesAtOnce->show(ComesAtOnce());
    truckIsOut->show(!isComing && !canFetch);
    if (isComing) {
        txtDeliveryTime->StartProgress(data.unlockStartTime, data.unlockTime);
    } else {
        txtDeliveryTime->StopProgress();
        int wait = data.getNowBtnInitData.shortenData.numSecondsToUnlock;
        txtDeliveryTime->textTime()->SetTimeAmount(float(wait));
    }
    loadingAnim->show(data.loading);
    btnDelivery->show(!data.loading && canFetch);
    btnGetNow->object.show(!data.loading && !canFetch);
    if (!btnGetNow->object.shown()) return;
    btnGetNow->Init(data.getNowBtnInitData);
    btnGetNow->txtTimeShorten->textCount->SetNormalColor(
        (data.showAsJewelDiscount ? specialEnabledGetNowCostColor : normalCostColor)->value);
}
