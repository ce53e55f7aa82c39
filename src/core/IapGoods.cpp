#include "core/IapGoods.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/records/LimitedShopEntity.h"
#include "core/tables/JewelHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "core/tables/WelcomePackageHolder.h"

std::string IapGoods::DressProductId() {
    Ref<Setting> setting = SettingHolder::INSTANCE->FindByKey("dress_purchase_product_id");
    return setting ? setting->value_str : "";
}

IapGoods IapGoods::Find(const std::string& productId) {
    if (productId.empty()) return {};
    if (Ref<Jewel> pack = JewelHolder::INSTANCE->FindByProductId(productId))
        return {ProductType::JEWEL, pack->id};
    if (Ref<LimitedShopItemGroup> group = UserDataManager::FindLimitedShopGroup(productId))
        return {ProductType::LIMITED_SHOP, group->id};
    if (List<Ref<WelcomePackage>> rows = WelcomePackageHolder::INSTANCE->FindItemsByProductId(productId))
        return {ProductType::WELCOME_PACK, rows[0]->package_id};
    if (Ref<SubscriptionCourse> course = SubscriptionCourseHolder::INSTANCE->FindByProductId(productId))
        return {ProductType::SUBSCRIPTION, course->id};
    if (productId == DressProductId())
        return {ProductType::CHARA_DRESS, GameData::INSTANCE->dressData->inProgressDressID};
    return {};
}

Ref<UpdatedStatus> IapGoods::Give(bool forceWaitForMoveIcons) const {
    switch (productType) {
        case ProductType::JEWEL:
            UserDataManager::AddJewel(*JewelHolder::INSTANCE->FindById(id));
            return UpdatedStatus::Create();
        case ProductType::LIMITED_SHOP:
            return UserDataManager::AddLimitedShopItems(*UserDataManager::FindLimitedShopGroup(id),
                                                        forceWaitForMoveIcons);
        case ProductType::WELCOME_PACK:
            return UserDataManager::AddWelcomePackageItems(
                WelcomePackageHolder::INSTANCE->FindItemsByPackageId(id), forceWaitForMoveIcons);
        case ProductType::SUBSCRIPTION: return UserDataManager::ApplySubscriptionFirstBonusIfNeeded(id);
        case ProductType::CHARA_DRESS: return UserDataManager::AddReservedCharaDressAndJewelbackIfNeeded();
        case ProductType::INVALID: break;
    }
    throw Error("a product that the game doesn't know can't be given");
}
