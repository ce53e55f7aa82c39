#include "features/production/ProductionCreateArea.h"

#include "app/SpriteDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"
#include "features/items/UiItemIcon.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(ProductionCreateArea, Component)
FIELDS(ProductionCreateArea, animal, feed, itemBg, plusButton, price)
HANDLERS(ProductionCreateArea, OnButtonClick)

void ProductionCreateArea::SetUp(int decoId, int place) {
    index = place;
    animal->animations = findAnimations("animal" + std::to_string(decoId));
    feed->SetTouchEnable(false);
    feed->SetSprite(
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::FARM_PRODUCTION_BOX_BAIT, decoId));
}
void ProductionCreateArea::Show(bool isOwned, bool isEating) {
    constexpr Color STRAW{0.96f, 0.87f, 0.69f, 0.55f}, NONE{0, 0, 0, 0};
    animal->cover = isOwned ? NONE : STRAW;
    std::string clip = isEating ? "eat" : "sleep";
    if (!animal->playing(clip)) animal->play(clip);
    itemBg->show(isEating);
}
void ProductionCreateArea::ShowPlusButton(int coins) {
    plusButton->show(coins);
    if (coins) price->SetCount(coins);
}
