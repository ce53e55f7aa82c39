#include "features/sales/WelcomeShopGroup.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/WelcomePackageHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(WelcomeShopGroup, Component)
FIELDS(WelcomeShopGroup, title, price, imgWindowBg, imgTitle, picture, txtTimeLeft, loadingUi)
HANDLERS(WelcomeShopGroup, OnClick)

void WelcomeShopGroup::Init(const WelcomePackageStatus& pack, const Action<int>& whenClicked) {
    id = pack.packageId;
    onClick = whenClicked;
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    title->text = LocalizeHolder::INSTANCE->GetWelcomePackButtonTitle(id);
    imgWindowBg->sprite = sprites.GetGroupSprite(SpriteGroupType::WELCOME_SHOP_GROUP_WINDOW, id);
    imgTitle->sprite = sprites.GetGroupSprite(SpriteGroupType::WELCOME_SHOP_GROUP_TITLE, id);
    picture->sprite = sprites.GetGroupSprite(SpriteGroupType::WELCOME_SHOP_BUTTON, id);
    price->text = UserDataManager::GetIapProductCostText(WelcomePackageHolder::INSTANCE->FindProductId(id));
    txtTimeLeft->StartProgress(CommonUtil::DeviceTime(), pack.unlockEndTime);
    loadingUi->show(!GameData::INSTANCE->sessionData->iapInitialised);
}
