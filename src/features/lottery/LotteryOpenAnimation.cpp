#include "features/lottery/LotteryOpenAnimation.h"

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/LotteryKind.h"
#include "core/LotteryRules.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "features/lottery/LotteryDecos.h"
#include "features/mainscreen/MainStatus.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"
#include "ui/texts/UiTextCountIcon.h"

FIELDS(LotteryOpenAnimation::Sky, air, glow, hill)
COMPONENT(LotteryOpenAnimation, Component)
FIELDS(LotteryOpenAnimation, isLuckyBag, bgFadeTime, itemPopTime, openingSoundAfter, whiteAfter,
       whiteFadeTime, dusk, blueNight, lateLight, air, glow, hill, white, results, stage, tapHint, goOnHint,
       item, buttons, animRoot, confetti, decoPop, newDecoPop, imgDeco, rarityIcon, rarityName, txtDecoTitle,
       resultDecos, oneMoreBtn)
HANDLERS(LotteryOpenAnimation, OnTap, OnOneMore, Close)

static constexpr int FOR_EVER = 0;

void LotteryOpenAnimation::Init(const List<int>& ids, const Action<>& onClose) {
    decoIds = ids;
    closeAction = onClose;
    List<Ref<PresentBoxItem>> items;
    for (int id : decoIds) items.add(make<PresentBoxItem>(1, id, PresentType::DECO));
    decos = PresentRewards::CreateOpenItemDatas(items, false);
    if (isLuckyBag)  // the player hasn't bought these decos yet
        for (BoxOpenItem& deco : decos) deco.isNew = false;
    List<LotteryDecos::Entry> cells;
    for (int i = 0; i < items.size(); ++i)
        cells.add({DecoHolder::INSTANCE->FindById(items[i]->presentCode), false, decos[i].isNew});
    resultDecos->Init(cells);
}

void LotteryOpenAnimation::Promise(bool ultraRare, bool pickup) {
    isPickupConfirm = pickup;
    animRoot->skin = pickup ? "pickup" : "";
    ShowSky(ultraRare ? blueNight : dusk, 0);
}

void LotteryOpenAnimation::OfferOneMore(SingleDrawMethod method, const Action<>& draw) {
    if (!LotteryRules::CanPaySingleDrawCost(method)) return;
    oneMoreAction = draw;
    oneMoreBtn->object.show();
    if (method == SingleDrawMethod::JEWEL)
        oneMoreBtn->SetJewels(LotteryRules::GetSingleLotteryJewelCost());
    else
        oneMoreBtn->price->Init({.count = 1,
                                 .iconSprite = SpriteDirectory::Instance()->GetGroupSprite(
                                     SpriteGroupType::ITEM, LotteryRules::GetLotteryTicketItemId())});
}

void LotteryOpenAnimation::ShowSky(const Sky& sky, float seconds) {
    tween()
        .to(air, &Image::color, sky.air, seconds)
        .with(glow, &Image::color, sky.glow, seconds)
        .with(hill, &Image::color, sky.hill, seconds);
}

// ---- Taps
void LotteryOpenAnimation::OnTap() {
    if (isOver) return;
    if (waitsForTap) SEManager::Play(SE_TRACK::COMMON_OK);
    waitsForTap = false;
    isHurried = true;
}
Wait LotteryOpenAnimation::UserTap() {
    waitsForTap = true;
    return until([this] { return !waitsForTap; });
}
// These waits also end when the player taps.
Wait LotteryOpenAnimation::Unhurried(Func<bool()> isDone) {
    return until([this, isDone] { return isHurried || isDone(); });
}
Wait LotteryOpenAnimation::Unhurried(float time) {
    return Unhurried([waiting = tween().wait(time)] { return !waiting.running(); });
}

// ---- The stage
void LotteryOpenAnimation::OnStarted() {
    SoftenLight();
    start(Play());
}

void LotteryOpenAnimation::SoftenLight() {
    constexpr int EVENING = 20, MORNING = 6;
    int hour = localDate(CommonUtil::LocalTime()).hour;
    if (hour >= EVENING || hour < MORNING) white->object.get<Image>()->color = lateLight;
}

Routine LotteryOpenAnimation::Play() {
    co_await PlayIntro();
    tapHint->show();
    animRoot->play(ClipOf("step_2_wait_tap"), FOR_EVER);
    co_await UserTap();
    tapHint->hide();
    co_await PlayOpening();
    for (const BoxOpenItem& deco : decos) co_await ShowItem(deco);
    co_await ShowResults();
}

std::string LotteryOpenAnimation::ClipOf(const char* step) const {
    return std::string(step) + (isLuckyBag ? "" : isPickupConfirm ? "_B" : "_A");
}

// The curtain opens; after a tap, at once.
Routine LotteryOpenAnimation::PlayIntro() {
    constexpr float BEFORE_CURTAIN = 1.9f, CURTAIN = 2.1f;
    silence = make<MusicPause>(bgFadeTime);
    co_await tween().to(white, &Canvas::alpha, 1, bgFadeTime);
    air->object.show();
    stage->show();
    animRoot->play(ClipOf("step_1_intro"), 1);
    tween().to(white, &Canvas::alpha, 0, bgFadeTime);
    isHurried = false;
    co_await Unhurried(BEFORE_CURTAIN);
    SEManager::Play(SE_TRACK::PRESENT_OPEN_START);
    co_await Unhurried(CURTAIN - BEFORE_CURTAIN);
    SEManager::Play(SE_TRACK::CURTAIN_SLIDE);
    if (isHurried) animRoot->jump(CURTAIN);
    isHurried = false;
    co_await Unhurried([this] { return !animRoot->playing(); });
}

// Light grows until nothing else is seen, and goes again.
Routine LotteryOpenAnimation::PlayOpening() {
    constexpr float IN_A_HURRY = 0.2f;
    isHurried = false;
    animRoot->play(ClipOf("step_3_opening"), 1);
    co_await Unhurried(openingSoundAfter);
    SEManager::Play(SE_TRACK::PRESENT_OPEN_OPEN);
    co_await Unhurried(whiteAfter - openingSoundAfter);
    Tween light = tween().to(white, &Canvas::alpha, 1, whiteFadeTime);
    co_await Unhurried([light] { return !light.running(); });
    light.stop();
    co_await tween().to(white, &Canvas::alpha, 1, isHurried ? IN_A_HURRY : 0);
    stage->hide();
    confetti->object.show();
    confetti->play("confetti", FOR_EVER);
    ShowSky(dusk, 0);
    co_await tween().to(white, &Canvas::alpha, 0, isHurried ? IN_A_HURRY : bgFadeTime);
}

// ---- What was drawn
Routine LotteryOpenAnimation::ShowItem(BoxOpenItem deco) {
    bool isUltraRare = deco.rarity == Rarity::ULTRA_RARE;
    ShowSky(isUltraRare ? blueNight : dusk, bgFadeTime);
    isHurried = false;
    if (isUltraRare) co_await Unhurried(bgFadeTime);  // first the sky turns to night
    SEManager::Play(BoxOpenAnimation::CalcItemGetSe(deco.rarity));
    imgDeco->sprite = deco.sprite;
    txtDecoTitle->text = deco.name;
    rarityIcon->sprite = deco.raritySprite;
    rarityName->text = LocalizeHolder::INSTANCE->GetRarityName(deco.rarity);
    newDecoPop->object.hide();
    item->show();
    item->scale = {};
    tween()
        .to(item, &Object::scale, {1.1f, 1.1f}, itemPopTime * 0.7f)
        .to(item, &Object::scale, {1, 1}, itemPopTime * 0.3f);
    std::string light = "rarity_" + std::to_string(deco.rarity);
    decoPop->play(light, 1);
    co_await Unhurried([this] { return !decoPop->playing(); });
    decoPop->play(light + "_idle", FOR_EVER);
    if (deco.isNew) {
        newDecoPop->object.show();
        newDecoPop->play("new", 1);
        co_await Unhurried([this] { return !newDecoPop->playing(); });
        newDecoPop->play("new_idle", FOR_EVER);
    }
    goOnHint->show();
    co_await UserTap();
    goOnHint->hide();
    item->hide();
}

Routine LotteryOpenAnimation::ShowResults() {
    silence = nullptr;
    results->object.show();
    co_await tween().to(results, &Canvas::alpha, 1, bgFadeTime);
    isOver = true;
    buttons->show();
    if (oneMoreAction) MainStatus::Instance->ShowDuring(object.get<UiPopupScript>());
}

// The music returns, however the animation ends.
void LotteryOpenAnimation::OnDisabled() { silence = nullptr; }

void LotteryOpenAnimation::Leave(const Action<>& next) {
    if (!isOver) return OnTap();
    if (!isLuckyBag)
        for (int id : decoIds)
            MoveIconLayer::Instance()->MoveIcon(
                {PresentRewards::CreateMoveIconData(PresentType::DECO, id, 1, false)});
    object.get<UiPopupScript>()->Close();
    next();
}
void LotteryOpenAnimation::Close() { Leave(closeAction); }
void LotteryOpenAnimation::OnOneMore() { Leave(oneMoreAction); }
