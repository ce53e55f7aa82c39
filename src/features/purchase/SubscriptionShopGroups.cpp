#include "features/purchase/SubscriptionShopGroups.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/purchase/SubscriptionShopGroup.h"

COMPONENT(SubscriptionShopGroups, ShopGroup)
FIELDS(SubscriptionShopGroups, panel)

bool SubscriptionShopGroups::InitContents() {
    for (const auto& old : object.children()) destroyNow(old);
    if (!UserDataManager::GetPayShopEnabled()) return false;
    for (const Ref<SubscriptionCourse>& course : SubscriptionCourseHolder::INSTANCE->FindAll())
        if (!UserDataManager::IsEnabledSubscription(course->id, CommonUtil::DeviceTime()))
            instantiate(panel, object)->Init(course->id);
    return object.childCount() > 0;
}
