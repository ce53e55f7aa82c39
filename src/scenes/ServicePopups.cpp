#include "scenes/ServicePopups.h"

#include "core/GameData.h"
#include "core/records/LinksEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Log.h"
#include "engine/scene/Templates.h"
#include "scenes/UiRewardVideoPopup.h"
#include "scenes/UiVideoQuestion.h"
#include "scenes/UiWebViewPopup.h"
#include "ui/popups/PopupManager.h"

Handle<UiRewardVideoPopup> ServicePopups::CreateRewardVideoPopup(RewardVideoType kind,
                                                                 const Action<bool>& onFinish) {
    auto popup = PopupManager::Instance()->CreatePopup<UiRewardVideoPopup>(true);
    popup->Init(kind, onFinish);
    return popup;
}

Handle<UiVideoQuestion> ServicePopups::CreateVideoQuestion(const std::string& question,
                                                           const VideoOffer& offer) {
    auto popup = PopupManager::Instance()->CreatePopup(findTemplate(question)->get<UiVideoQuestion>(), true);
    popup->Init(offer);
    return popup;
}

Handle<UiWebViewPopup> ServicePopups::CreateWebViewPopup(const std::string& title, const std::string& url,
                                                         bool displayOnTop) {
    logInfo("Show the page " + url);
    auto popup = PopupManager::Instance()->CreatePopup<UiWebViewPopup>(displayOnTop);
    popup->Init(title, url);
    return popup;
}

Handle<UiWebViewPopup> ServicePopups::CreateNoticePopup() {
    Ref<LinksEntity> links = GameData::INSTANCE->links;
    std::string url = links && links->notice ? links->notice->GetURL() : "";
    return CreateWebViewPopup(LocalizeHolder::INSTANCE->GetText("popup_news_title"), url, false);
}

Handle<UiWebViewPopup> ServicePopups::CreateAboutPopup(WebviewConstantUrls::About page,
                                                       const std::string& title) {
    return CreateWebViewPopup(title, WebviewConstantUrls::getUrl(page), true);
}
