#pragma once

#include "core/records/RewardVideosEntity.h"
#include "engine/base/Action.h"
#include "engine/base/Handle.h"
#include "net/WebviewConstantUrls.h"

class UiRewardVideoPopup;
class UiVideoQuestion;
class UiWebViewPopup;
struct VideoOffer;

// Opens the popups of services outside the game: videos and web pages. A page is loaded when `Load` is called
// on its popup.
struct ServicePopups {
    static Handle<UiRewardVideoPopup> CreateRewardVideoPopup(RewardVideoType kind,
                                                             const Action<bool>& onFinish);
    // `question` names a template that extends VideoQuestion.
    static Handle<UiVideoQuestion> CreateVideoQuestion(const std::string& question, const VideoOffer& offer);
    static Handle<UiWebViewPopup> CreateWebViewPopup(const std::string& title, const std::string& url,
                                                     bool displayOnTop);
    static Handle<UiWebViewPopup> CreateNoticePopup();
    static Handle<UiWebViewPopup> CreateAboutPopup(WebviewConstantUrls::About page, const std::string& title);
};
