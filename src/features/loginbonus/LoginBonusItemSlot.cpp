#include "features/loginbonus/LoginBonusItemSlot.h"

#include "app/SEManager.h"
#include "app/SpriteDirectory.h"
#include "core/records/LoginBonusData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Motion.h"

COMPONENT(LoginBonusItemSlot, Component)
FIELDS(LoginBonusItemSlot, imgBackground, imgIcon, dayText, itemCountText, darkDisplay,
       receivedMarkOnDarkDisplay, unknownDisplay, haloEffect, targetBackground, showsName)

void LoginBonusItemSlot::Init(const Ref<LoginBonusItem>& item, bool received, bool receiveTarget,
                              bool forceShowCountText) {
    unknownDisplay->show(!item);
    if (item) ShowItem(*item, forceShowCountText);
    darkDisplay->show(received);
    if (receiveTarget) ShowHaloEffect();
}

void LoginBonusItemSlot::ShowItem(const LoginBonusItem& item, bool forceShowCountText) {
    imgIcon->sprite = SpriteDirectory::Instance()->GetPresentSprite(item.presentType, item.presentCode);
    dayText->text = std::to_string(item.count);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    itemCountText->object.show(item.presentAmount > 1 || forceShowCountText || showsName);
    itemCountText->text =
        showsName ? texts.GetPresentInWords(item.presentType, item.presentCode, item.presentAmount)
                  : texts.GetText("common_number", item.presentAmount);
}

void LoginBonusItemSlot::ShowHaloEffect() {
    imgBackground->sprite = targetBackground;
    haloEffect->show();
}
void LoginBonusItemSlot::ShowDarkDisplay() { darkDisplay->show(); }
Tween LoginBonusItemSlot::Stamp() {
    ShowDarkDisplay();
    receivedMarkOnDarkDisplay->scale = {2.4f, 2.4f};
    return tween()
        .to(receivedMarkOnDarkDisplay, &Object::scale, {1, 1}, 0.22f)
        .ease(Ease::InQuad)
        .call([] { SEManager::Play(SE_TRACK::LOTTERY_STAMP); })
        .run(receivedMarkOnDarkDisplay, 0.3f, punch(receivedMarkOnDarkDisplay, {0.15f, 0.15f}));
}
void LoginBonusItemSlot::SetReceivedMarkOnDarkDisplayVisible(bool visible) {
    receivedMarkOnDarkDisplay->show(visible);
}
