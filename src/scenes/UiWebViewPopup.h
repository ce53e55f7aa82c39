#pragma once

#include <string>

#include "engine/scene/Component.h"

class UiPopupScript;
class WebView;

// A web page in a window of the game. Only pages of the same host stay inside: any other link opens in the
// browser, and the popup closes.
class UiWebViewPopup : public Component {
public:
    float heightPercentage = 0.85f;  // of the window; 1 gives it the screen's proportions
    Handle<Object> popupWindow, loading, browserButton;
    Handle<WebView> webViewObject;

    void Init(const std::string& title, const std::string& url);
    void Load();
    void SetBodyText(const std::string& text);  // shows a text in place of the page
    void OnBtnBrowser();

    void OnStartPageLoad(std::string url);
    void OnPageLoaded();
    void OnPageFailed(std::string reason);
    void OnCreated() override;

private:
    bool IsValidUrl(const std::string& url) const;  // whether the page is of the same host
    Handle<UiPopupScript> popupScript;
    std::string webViewUrl;
};
