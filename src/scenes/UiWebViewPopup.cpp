#include "scenes/UiWebViewPopup.h"

#include "app/ScreenUtil.h"
#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/system/Device.h"
#include "engine/system/WebAddress.h"
#include "scenes/WebView.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiWebViewPopup, Component)
FIELDS(UiWebViewPopup, heightPercentage, popupWindow, loading, browserButton, webViewObject)
HANDLERS(UiWebViewPopup, OnBtnBrowser, OnStartPageLoad, OnPageLoaded, OnPageFailed)

void UiWebViewPopup::OnCreated() { popupScript = object.get<UiPopupScript>(); }

void UiWebViewPopup::Init(const std::string& title, const std::string& url) {
    Vec2 safe = ScreenUtil::SAFE_RECT.size, window = popupWindow->rect().size;
    if (safe.x > 0) popupWindow->resize({window.x, heightPercentage * safe.y / safe.x * window.x});
    popupScript->SetTitle(title);
    webViewUrl = url;
    browserButton->show(bool(WebAddress(url)));
}

// The time in the address keeps caches from answering with an older page.
void UiWebViewPopup::Load() {
    loading->show();
    webViewObject->Load(webViewUrl + "?" + std::to_string(CommonUtil::DeviceTime()));
}

void UiWebViewPopup::SetBodyText(const std::string& text) {
    loading->hide();
    webViewObject->object.hide();
    popupScript->SetBodyText(text);
}

bool UiWebViewPopup::IsValidUrl(const std::string& url) const {
    return WebAddress(url).host == WebAddress(webViewUrl).host;
}

void UiWebViewPopup::OnStartPageLoad(std::string url) {
    if (IsValidUrl(url)) return loading->show();
    logWarning("OpenURL: " + url);
    openAddress(url);
    webViewObject->object.hide();
    popupScript->Close();
}

void UiWebViewPopup::OnPageLoaded() { loading->hide(); }

void UiWebViewPopup::OnPageFailed(std::string reason) {
    logWarning("The page can't be shown: " + reason);
    SetBodyText(LocalizeHolder::INSTANCE->GetText("web_page_failed"));
}

void UiWebViewPopup::OnBtnBrowser() { openAddress(webViewUrl); }
