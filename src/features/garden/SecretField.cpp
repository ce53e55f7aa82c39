#include "features/garden/SecretField.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/records/SecretGardenData.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Collider.h"
#include "features/garden/FlowerCareAnimation.h"
#include "features/garden/SecretFieldEmotionBalloon.h"
#include "features/garden/SecretFieldManager.h"
#include "ui/buttons/UiButton.h"

COMPONENT(SecretField, Component)
FIELDS(SecretField, touchAreaButton, seedPlace, secretFlowerImage, glow, ready, invitation, visitorPlace,
       emotionLayer, emotionBalloonTemplate)

void SecretField::Setup(int index, const Action<>& onClick) {
    secretFieldIndex = index;
    touchAreaButton->onClick.add(onClick);
    RefreshFlower();
}

Ref<SecretGarden> SecretField::Garden() const {
    Ref<SecretGarden> garden = SecretFieldManager::FindSecretGardenFromIndex(secretFieldIndex);
    return garden ? garden : make<SecretGarden>();
}

void SecretField::RefreshFlower() {
    Ref<SecretGarden> garden = Garden();
    bool isPlanted = garden->IsPlantedSomething();
    secretFlowerImage->object.show(isPlanted);
    if (isPlanted)
        secretFlowerImage->sprite = SpriteDirectory::Instance()->GetGroupSprite(
            SpriteGroupType::SECRET_FLOWER, garden->GetSecretFlowerId());
    seedPlace->enable(!isPlanted);
    glow->show(garden->CanBeHarvested());
    ready->show(garden->CanBeHarvested());
    invitation->hide();
}

void SecretField::InviteSeed(bool isAnyHeld) {
    if (Garden()->IsPlantedSomething()) return;
    glow->show(isAnyHeld);
    invitation->show(isAnyHeld);
}

void SecretField::ShowEmotionBalloon() {
    instantiate(emotionBalloonTemplate, emotionLayer)->Show(pickEmotion(*Garden(), CommonUtil::DeviceTime()));
}
void SecretField::Play(const Handle<FlowerCareAnimation>& animation) {
    auto isSame = [&](const Handle<FlowerCareAnimation>& each) { return each->sound == animation->sound; };
    if (auto running = emotionLayer->all<FlowerCareAnimation>().find(isSame))
        running->PlaySe();
    else
        instantiate(animation, emotionLayer);
}
