#include "features/purchase/SubscriptionShopGroup.h"

#include "app/SpriteDirectory.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/purchase/UiSubscriptionPopup.h"

COMPONENT(SubscriptionShopGroup, Component)
FIELDS(SubscriptionShopGroup, name, price, background, label, picture, loadingUi)
HANDLERS(SubscriptionShopGroup, OnClick)

void SubscriptionShopGroup::Init(int courseId) {
    id = courseId;
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    name->text = LocalizeHolder::INSTANCE->GetSubscriptionCourseName(id);
    picture->sprite = sprites.GetGroupSprite(SpriteGroupType::SUBSCRIPTION_BUTTON, id);
    background->sprite = sprites.GetGroupSprite(SpriteGroupType::SUBSCRIPTION_WINDOW, id);
    label->sprite = sprites.GetGroupSprite(SpriteGroupType::SUBSCRIPTION_LABEL, id);
    price->text =
        UserDataManager::GetIapProductCostText(SubscriptionCourseHolder::INSTANCE->FindProductId(id));
    loadingUi->show(!GameData::INSTANCE->sessionData->iapInitialised);
}
void SubscriptionShopGroup::OnClick() { UiSubscriptionPopup::ShowSubscriptionPopup(id); }
