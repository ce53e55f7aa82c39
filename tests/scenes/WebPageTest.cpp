#include "ServicesStage.h"
#include "core/GameData.h"
#include "core/PackageConfig.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Log.h"
#include "engine/draw/Text.h"
#include "engine/system/WebAddress.h"
#include "scenes/MainScene.h"
#include "scenes/PageBlock.h"
#include "scenes/PageLink.h"
#include "scenes/PageText.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiForTroubledPopup.h"
#include "scenes/UiWebViewPopup.h"
#include "scenes/services/LinkTargets.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

class WebPageTest : public ServicesStage {
protected:
    void Open(const std::string& url) {
        popup = ServicePopups::CreateWebViewPopup("News", url, true);
        popup->Load();
        ASSERT_TRUE(WaitFor([this] { return !popup || !popup->loading->shown(); }));
    }
    std::string Words() const {
        std::string all;
        for (auto& text : popup->webViewObject->object.all<Text>()) all += text->text + "|";
        return all;
    }
    void WatchBrowser() {
        onLog.add({popups, [this](std::string text, std::string, LogLevel) {
                       if (text.starts_with("The browser would open ")) browser = text.substr(23);
                   }});
    }
    Handle<UiWebViewPopup> popup;
    std::string browser;  // the page that it has opened last
};

TEST(PageBlockTest, OnlyTheVisibleTextOfAPageIsRead) {
    const char* page = R"(<!DOCTYPE html><html><head><title>No</title><style>p > b {}</style></head><body>
        <h1 class="a>b">Fresh &amp; ripe</h1><!-- <p>no</p> -->
        <p>One
           <b>two</b>&#33;<br>
           three &unknown; <a href='/more?a=1&amp;b=2'>more</a>.</p>
        <ul><li>&#x3042;<li></ul><script>if (a < b) "</p>";</script><a href=x.html>only this</a> 5 < 6 <)";
    std::string read;
    for (auto& block : PageBlock::ReadAll(page))
        read += std::to_string(int(block.kind)) + block.text +
                (block.address.empty() ? "" : "@" + block.address) + "|";
    EXPECT_EQ(read,
              "0Fresh & ripe|1One two!\nthree &unknown; more.|2more@/more?a=1&b=2|1・あ|1only this 5|2only "
              "this@x.html|");
}

TEST(WebAddressTest, OnlyHttpAddressesAreAccepted) {
    EXPECT_EQ(WebAddress("HTTPS://Farm.Example/a").host, "farm.example");
    EXPECT_EQ(WebAddress("https://farm.example@other.example/").host, "other.example");
    EXPECT_EQ(WebAddress("../b?c=1", "http://farm.example/a/x.html").url, "http://farm.example/b?c=1");
    for (const char* other :
         {"", "file:///etc/passwd", "javascript:alert(1)", "mailto:a@farm.example", "b.html"})
        EXPECT_FALSE(WebAddress(other)) << other;
    EXPECT_FALSE(WebAddress("file:///etc/passwd", "http://farm.example/"));
}

TEST_F(WebPageTest, LinksOnTheSameHostStayInsideAndOthersOpenInTheBrowser) {
    std::string asked;
    server.Get("/news", [&](const httplib::Request& request, httplib::Response& answer) {
        asked = request.target;
        answer.set_content(
            "<p>Hello</p><a href='/moved'>inside</a><a href='http://other.example/'>outside</a>",
            "text/html");
    });
    server.Get("/moved",
               [](const httplib::Request&, httplib::Response& answer) { answer.set_redirect("/more", 302); });
    Serve("/more",
          "<p>More</p><a href='http://other.example/'>outside</a><a href='file:///etc/passwd'>never</a>");
    Open(At("/news"));
    EXPECT_TRUE(asked.starts_with("/news?1")) << asked;  // the time follows the question mark
    EXPECT_EQ(Words(), "Hello|inside|outside|");
    popup->webViewObject->object.below<PageLink>()->OnClick();
    ASSERT_TRUE(WaitFor([this] { return Words() == "More|outside|"; })) << Words();

    WatchBrowser();
    popup->webViewObject->object.below<PageLink>()->OnClick();
    Engine::run(0.1f);
    EXPECT_FALSE(popup);
    EXPECT_EQ(browser, "http://other.example/");
}

TEST_F(WebPageTest, TheInquiryFormReceivesThePlayersId) {
    auto help = popups->CreatePopup<UiForTroubledPopup>(true);
    Handle<Object> button = help->object.find("Window/List/Inquiry");
    EXPECT_EQ(button->shown(), PackageConfig::hasInquiryPage);
    GameData::INSTANCE->localSaveData->userId = 123456789;
    WatchBrowser();
    button->get<UiButton>()->onClick.raise();
    EXPECT_TRUE(browser.starts_with("https://example.com/inquiry/")) << browser;
    EXPECT_NE(browser.find("?uid=123456789&os="), std::string::npos) << browser;
}

// On phones, the system's web view would cover the message, so it must close.
TEST_F(WebPageTest, ASessionTimeoutClosesThePage) {
    Serve("/news", "<p>Hello</p>");
    Open(At("/news"));
    MainScene::ShowSessionTimeout();
    Engine::run(0.5f);
    EXPECT_FALSE(popup);
    EXPECT_TRUE(popups->GetPopup<UiOkPopup>());
}

TEST_F(WebPageTest, APageThatDoesNotComeLeavesAMessage) {
    for (std::string url : {At("/nowhere"), std::string("file:///etc/passwd"), std::string()}) {
        Open(url);
        EXPECT_FALSE(popup->webViewObject->object.shown());
        EXPECT_TRUE(popup->object.find("Window/Inside/Message")->shown());
        EXPECT_EQ(popup->browserButton->shown(), bool(WebAddress(url)));
        destroy(popup->object);
    }
}

TEST_F(WebPageTest, APopupInTheQueueLoadsItsPageWhenItIsShown) {
    Serve("/news", "<p>Hello</p>");
    auto first = ServicePopups::CreateWebViewPopup("First", At("/news"), true);
    popup = ServicePopups::CreateWebViewPopup("Second", At("/news"), false);
    popup->Load();
    Engine::run(0.2f);
    destroy(first->object);
    EXPECT_TRUE(WaitFor([this] { return Words() == "Hello|"; }));
}

TEST_F(WebPageTest, TheNewsOpenFromAnywhereAndCountAsRead) {
    Serve("/news", "<p>Hello</p>");
    auto links = GameData::INSTANCE->links = make<LinksEntity>();
    links->notice = make<LinkOS>();
    links->notice->linux = make<LinkLocalized>(LinkLocalized{.en = At("/news")});
    service<LinkTargets>().ShowNoticePopup();
    popup = popups->GetPopup<UiWebViewPopup>()->object.get<UiWebViewPopup>();
    ASSERT_TRUE(WaitFor([this] { return Words() == "Hello|"; }));
    EXPECT_GT(GameData::INSTANCE->localSaveData->noticeLastAccessed, 0);
}
