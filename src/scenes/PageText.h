#pragma once

#include "engine/scene/Routine.h"
#include "scenes/WebView.h"

class PageLink;
class ScrollView;
class Text;

// Shows the words of a web page, where the device has no view for the page itself. Its links are buttons.
class PageText : public WebView {
public:
    Handle<ScrollView> scroll;
    Handle<Text> headingTemplate, paragraphTemplate;
    Handle<PageLink> linkTemplate;

    void Load(const std::string& url) override;  // loads the page once this view is shown
    void OnEnabled() override;

private:
    static constexpr int MOST_REDIRECTS = 5;

    Routine Fetch(std::string url);
    void Show(const std::string& html, const std::string& url);

    std::string waiting;  // the address that is still to be loaded; empty: none
    Routine fetching;
};
