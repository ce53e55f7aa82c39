#include "ui/buttons/UiPriceButton.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Text.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiPriceButton, Component)
FIELDS(UiPriceButton, price, word)

void UiPriceButton::SetCoins(int amount) { SetPrice("coin", amount, &UserDataManager::GetCoin); }
void UiPriceButton::SetJewels(int amount) { SetPrice("jewel", amount, &UserDataManager::GetTotalJewel); }

void UiPriceButton::SetPrice(const char* picture, int amount, int (*owned)()) {
    cost = amount;
    held = owned;
    price->Init({.count = cost, .countNotEnough = held() < cost, .iconSprite = sprite(picture)});
}

// What is missing may arrive while the button is there.
void UiPriceButton::OnUpdate() {
    if (held && price->notEnoughColorActive() != held() < cost) price->SetNotEnoughColorActive(held() < cost);
}

void UiPriceButton::SetWord(const std::string& text) {
    word->text = text;
    word->object.show(!text.empty());
}
