#include "scenes/PageText.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/system/WebAddress.h"
#include "engine/system/WebRequest.h"
#include "engine/touch/ScrollView.h"
#include "scenes/PageBlock.h"
#include "scenes/PageLink.h"
#include "ui/lists/ScrollViewVertScrollLocker.h"

COMPONENT(PageText, WebView)
FIELDS(PageText, scroll, headingTemplate, paragraphTemplate, linkTemplate)

void PageText::Load(const std::string& url) {
    waiting = url;
    fetching.stop();
    if (object.active()) fetching = start(Fetch(url));
}

void PageText::OnEnabled() {
    if (!waiting.empty()) Load(waiting);
}

Routine PageText::Fetch(std::string url) {
    for (int redirects = 0; redirects <= MOST_REDIRECTS; ++redirects) {
        onPageStarted.raise(url);
        if (!object.active()) co_return;  // a listener has hidden this view to cancel the load
        WebRequest page("GET", url);
        page.timeout = 30;
        co_await page.send();
        bool isMoved = page.status() >= 300 && page.status() < 400;
        if (!isMoved) {
            waiting.clear();
            if (page.status() != 200)
                onPageFailed.raise(url + ": " +
                                   (page.status() ? std::to_string(page.status()) : page.error()));
            else
                Show(page.answer(), url);
            co_return;
        }
        url = WebAddress(page.header("Location"), url).url;
        if (url.empty()) break;
    }
    waiting.clear();
    onPageFailed.raise("it moved to nowhere");
}

void PageText::Show(const std::string& html, const std::string& url) {
    for (auto& old : scroll->content->children()) destroy(old);
    for (const PageBlock& block : PageBlock::ReadAll(html)) {
        if (block.kind != PageBlock::Kind::Link) {
            bool isHeading = block.kind == PageBlock::Kind::Heading;
            instantiate(isHeading ? headingTemplate : paragraphTemplate, scroll->content)->text = block.text;
        } else if (WebAddress target(block.address, url); target) {
            instantiate(linkTemplate, scroll->content)->Init(block.text, {this, [this, target] {
                                                                              Load(target.url);
                                                                          }});
        }
    }
    scroll->setProgress({0, 1});
    scroll->object.get<ScrollViewVertScrollLocker>()->LockIfSmallerThanViewport();
    onPageLoaded.raise();
}
