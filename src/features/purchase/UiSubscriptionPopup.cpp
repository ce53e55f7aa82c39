#include "features/purchase/UiSubscriptionPopup.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/purchase/IapShopModule.h"
#include "features/purchase/SubscriptionManager.h"
#include "features/story/UiHelpPopup.h"
#include "net/ServerReply.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiSubscriptionPopup, Component)
FIELDS(UiSubscriptionPopup, title, okText, pretend)
HANDLERS(UiSubscriptionPopup, OnBtnOk)

static std::string periodText() {
    Platform platform = service<DeviceInfo>().OS();
    const char* key = platform == Platform::iOS       ? "subscription_monthly_cost_ios"
                      : platform == Platform::Android ? "subscription_monthly_cost_android"
                                                      : "subscription_monthly_cost";
    return LocalizeHolder::INSTANCE->GetText(key);
}

Handle<UiSubscriptionPopup> UiSubscriptionPopup::ShowSubscriptionPopup(int courseId,
                                                                       const Action<>& afterBuySuccess) {
    auto popup = ExplainSubscription(courseId);
    popup->sells = true;
    popup->afterBuy = afterBuySuccess;
    popup->okText->text =
        periodText() + " " +
        UserDataManager::GetIapProductCostText(SubscriptionCourseHolder::INSTANCE->FindProductId(courseId));
    popup->pretend->show();
    return popup;
}
Handle<UiSubscriptionPopup> UiSubscriptionPopup::ExplainSubscription(int courseId) {
    auto popup = PopupManager::Instance()->CreatePopup<UiSubscriptionPopup>(true);
    popup->Init(courseId);
    return popup;
}

void UiSubscriptionPopup::Init(int courseId) {
    id = courseId;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    title->text = texts.GetSubscriptionCourseName(id);
    okText->text = texts.GetText("common_close");
    List<UiHelpPopupPage::InitData> pages;
    for (int page = 1; page <= PAGE_COUNT; ++page)
        pages.add({SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::SUBSCRIPTION_DESCRIPTION,
                                                               id * 1000 + page, UserDataManager::GetLang()),
                   texts.GetText("subscription_description_page_" + std::to_string(id) + "_" +
                                 std::to_string(page))});
    object.get<UiHelpPopup>()->Init(pages);
}

void UiSubscriptionPopup::OnBtnOk() {
    if (!sells) return object.get<UiPopupScript>()->Close();
    std::string product = SubscriptionCourseHolder::INSTANCE->FindProductId(id);
    bool hasIt = UserDataManager::IsEnabledSubscription(id, CommonUtil::DeviceTime());
    if (!hasIt && IapShopModule::CheckCanBuy(product)) start(Buy());
}

Routine UiSubscriptionPopup::Buy() {
    InputBlock block(SubscriptionManager::BLOCKLAYER_KEY);
    ServerReply reply = IapShopModule::BuyProduct(SubscriptionCourseHolder::INSTANCE->FindProductId(id));
    co_await reply;
    if (reply.ok()) {
        SubscriptionManager::RememberWhatIsEnabled();
        EventList::Raise(&EventList::OnRefreshShopArea);
        block.ReleaseAndThen(afterBuy);
    }
    object.get<UiPopupScript>()->Close();
}
