#include "ui/buttons/UiPriceButton.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Text.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiPriceButton, Component)
FIELDS(UiPriceButton, price, word)

void UiPriceButton::SetCoins(int cost) { SetPrice("coin", cost, UserDataManager::GetCoin()); }
void UiPriceButton::SetJewels(int cost) { SetPrice("jewel", cost, UserDataManager::GetTotalJewel()); }

void UiPriceButton::SetPrice(const char* picture, int cost, int owned) {
    price->Init({.count = cost, .countNotEnough = owned < cost, .iconSprite = sprite(picture)});
}

void UiPriceButton::SetWord(const std::string& text) {
    word->text = text;
    word->object.show(!text.empty());
}
