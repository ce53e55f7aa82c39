#include "ui/rewards/BoxOpenAnimation.h"

#include <algorithm>

#include "app/BackHandler.h"
#include "app/SEManager.h"
#include "core/Rarity.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Templates.h"
#include "ui/controls/UiImageSizeEnforcer.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/UiBoxOpenEndItem.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(BoxOpenAnimation, Component)
FIELDS(BoxOpenAnimation, OnCloseEvent, bgFadeTime, itemPopTime, textAndMeterFadeTime, endItemsFadeTime,
       arrangeMeterIncreaseTime, bgGroup, itemTexts, endItemsDisplay, box, confetti, itemPop, itemNew,
       sprPopItem, txtItemName, txtAmount, txtEndItemsTitle, arrangeMeter, endItemsParent, btnEndItemsOk,
       btnSkip, touchHandler, tapHint, endItemTemplate)
HANDLERS(BoxOpenAnimation, OnUserTap, OnBtnSkip, Close)

static constexpr int FOR_EVER = 0;
static bool isTutorial() { return service<TutorialState>().IsTutorial(); }

void BoxOpenAnimation::Init(int id, int boxId, const List<BoxOpenItem>& contents) {
    presentId = id;
    items = contents;
    box->animations = findAsset<AnimationSet>("box_" + std::to_string(boxId));
    txtEndItemsTitle->text = LocalizeHolder::INSTANCE->GetText(
        id == SINGLE_LOTTERY ? "lottery_single_result" : "boxopen_presents_received");
    for (const BoxOpenItem& each : items) instantiate(endItemTemplate, endItemsParent)->Init(each);
}

// The tutorial ignores the back key, but a box takes it, until it is closed.
void BoxOpenAnimation::OnStarted() {
    if (auto back = BackHandler::Instance(); back && isTutorial()) back->ignoreBackButton = false;
    running = start(Arrive());
}

// ---- the player
void BoxOpenAnimation::ExpectTap(bool on) {
    waitsForTap = on;
    tapHint->show(on);
}
Wait BoxOpenAnimation::UserTap() {
    ExpectTap(true);
    return until([this] { return !waitsForTap; });
}

void BoxOpenAnimation::OnUserTap() {
    if (!waitsForTap) return;
    ExpectTap(false);
    SEManager::Play(SE_TRACK::COMMON_OK);
}

void BoxOpenAnimation::OnBtnSkip() {
    running.stop();
    running = start(Open(true));
}

void BoxOpenAnimation::Close() {
    if (!btnEndItemsOk->active()) return OnUserTap();
    if (auto back = BackHandler::Instance(); back && isTutorial()) back->ignoreBackButton = true;
    OnCloseEvent.raise(presentId);
    object.get<UiPopupScript>()->Close();
}

// ---- the box
Routine BoxOpenAnimation::Arrive() {
    silence = make<MusicPause>(bgFadeTime);
    co_await tween().to(bgGroup, &Canvas::alpha, 1, bgFadeTime);
    SEManager::Play(SE_TRACK::PRESENT_OPEN_START);
    btnSkip->show();
    box->object.show();
    co_await box->play("enter");
    box->play("enter_idle", FOR_EVER);
    co_await UserTap();
    co_await Open(false);
}

Routine BoxOpenAnimation::Open(bool onlyNew) {
    ExpectTap(false);
    btnSkip->hide();
    bgGroup->alpha = 1;
    box->object.show();
    SEManager::Play(SE_TRACK::PRESENT_OPEN_OPEN);
    co_await box->play("open");
    confetti->object.show();
    confetti->play("confetti", FOR_EVER);
    confetti->color.a = 0;  // it is everywhere at once
    tween().to(confetti, &SpriteAnimation::color, onlyAlpha(1), bgFadeTime);
    co_await box->play("after");
    box->object.hide();
    for (const BoxOpenItem& item : items)
        if (item.isNew || !onlyNew) co_await ShowItem(item);
    co_await ShowEndItems();
}

// ---- one thing
SE_TRACK BoxOpenAnimation::CalcItemGetSe(int rarity) {
    switch (rarity) {
        case Rarity::RARE: return SE_TRACK::PRESENT_OPEN_RARITY_2;
        case Rarity::SUPER_RARE: return SE_TRACK::PRESENT_OPEN_RARITY_3;
        case Rarity::ULTRA_RARE: return SE_TRACK::PRESENT_OPEN_RARITY_4;
        default: return SE_TRACK::PRESENT_OPEN_RARITY_1;
    }
}

Routine BoxOpenAnimation::ShowItem(BoxOpenItem item) {
    PopUp(item);
    FadeTextsIn(item);
    FillMeter(item);
    SEManager::Play(CalcItemGetSe(item.rarity));
    std::string light = "rarity_" + std::to_string(item.rarity);
    itemPop->object.show();
    if (item.isNew || isTutorial()) co_await itemPop->play(light);
    itemPop->play(light + "_idle", FOR_EVER);
    co_await until([this] { return !popping.running() && !filling.running(); });
    if (item.isNew) {
        itemNew->object.show();
        co_await itemNew->play("new");
        itemNew->play("new_idle", FOR_EVER);
    }
    co_await UserTap();
    fading.stop();
    itemTexts->alpha = 0;
    for (Object* each : {&sprPopItem->object, &itemPop->object, &itemNew->object}) each->hide();
}

void BoxOpenAnimation::PopUp(const BoxOpenItem& item) {
    sprPopItem->SetSprite(item.sprite);
    Object& picture = sprPopItem->object;
    picture.show();
    picture.scale = {};
    popping = tween()
                  .to(picture, &Object::scale, {1.1f, 1.1f}, itemPopTime * 0.7f)
                  .to(picture, &Object::scale, {1, 1}, itemPopTime * 0.3f);
}

void BoxOpenAnimation::FadeTextsIn(const BoxOpenItem& item) {
    txtItemName->text = item.name;
    UiBoxOpenEndItem::ShowAmount(*txtAmount, item);
    fading = tween().wait(itemPopTime).to(itemTexts, &Canvas::alpha, 1, textAndMeterFadeTime);
}

void BoxOpenAnimation::FillMeter(const BoxOpenItem& item) {
    arrangeMeter->object.show(item.showArrange);
    if (!item.showArrange) return;
    float from = float(item.arrangeNum),
          to = float(std::min(item.arrangeTotal, item.arrangeNum + item.amount));
    int total = item.arrangeTotal;
    arrangeMeter->SetCountTotal(from, total);
    filling = tween()
                  .run(arrangeMeter, arrangeMeterIncreaseTime,
                       [meter = arrangeMeter, from, to, total](float part) {
                           meter->SetCountTotal(from + (to - from) * part, total);
                       })
                  .ease(Ease::Linear);
}

// ---- all of it
Routine BoxOpenAnimation::ShowEndItems() {
    silence = nullptr;
    endItemsDisplay->object.show();
    FitEndItems();
    co_await tween().to(endItemsDisplay, &Canvas::alpha, 1, endItemsFadeTime);
    touchHandler->hide();
    btnEndItemsOk->show();
}

// Few things are larger, many stand closer together.
void BoxOpenAnimation::FitEndItems() {
    constexpr float LARGEST = 1.5f;
    auto grid = endItemsParent->get<AutoLayout>();
    grid->columns = items.size() == 4 ? 2 : items.size() <= 6 ? 3 : 4;
    grid->layout();
    Vec2 room = endItemsParent->parent()->rect().size, size = endItemsParent->rect().size;
    float scale = std::min({LARGEST, room.x / size.x, room.y / size.y});
    endItemsParent->scale = {scale, scale};
}
