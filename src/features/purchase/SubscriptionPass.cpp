#include "features/purchase/SubscriptionPass.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "features/purchase/UiSubscriptionPopup.h"

COMPONENT(SubscriptionPass, Component)
FIELDS(SubscriptionPass, crown)
HANDLERS(SubscriptionPass, Refresh, OnClickSubscriptionIconButton)

void SubscriptionPass::Refresh() {
    crown->show(UserDataManager::GetEnabledSubscriptionCourses(CommonUtil::DeviceTime()).size() > 0);
}
void SubscriptionPass::OnClickSubscriptionIconButton() {
    for (int course : UserDataManager::GetEnabledSubscriptionCourses(CommonUtil::DeviceTime()))
        UiSubscriptionPopup::ExplainSubscription(course);
}
