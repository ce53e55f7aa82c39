#include "ScenesTest.h"
#include "app/AssetBundleManager.h"
#include "core/services/TutorialState.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "scenes/ProcessDeepLinkManager.h"
#include "scenes/services/LinkTargets.h"
#include "ui/popups/UiOkPopup.h"

namespace {

struct Opened : LinkTargets {
    std::string last;
    bool isEventOn = false;
    void GotoJewelShop() override { last = "jewels"; }
    void ShowInboxPopup() override { last = "inbox"; }
    void ShowProdEventPopup() override { last = "event"; }
    bool IsProdEventOn() const override { return isEventOn; }
};
struct Tutorial : TutorialState {
    bool IsTutorial() const override { return true; }
};

struct DeepLinkTest : ScenesTest {
    Ref<Opened> opened = make<Opened>();
    Handle<ProcessDeepLinkManager> links;

    void SetUp() override {
        ScenesTest::SetUp();
        provided<LinkTargets> = opened;
        links = newObject("links")->add<ProcessDeepLinkManager>();
        AssetBundleManager::SetAllAssetsLoaded(true);
    }
    void TearDown() override {
        provided<LinkTargets> = nullptr;
        provided<TutorialState> = nullptr;
        ScenesTest::TearDown();
    }
    std::string Open(const std::string& url) {
        links->onDeepLinkActivated(url);
        return std::exchange(opened->last, "");
    }
};

}  // namespace

TEST_F(DeepLinkTest, AnAddressOpensItsPlaceIfItCanBeShownNow) {
    EXPECT_EQ(Open("pomu-farm://show?mailbox"), "inbox");
    EXPECT_EQ(Open("pomu-farm://show?mailbox?from=mail"), "inbox");
    for (const char* unknown :
         {"pomu-farm://show", "mailbox", "pomu-farm://show?Mailbox", "pomu-farm://show?"})
        EXPECT_EQ(Open(unknown), "") << unknown;
    EXPECT_EQ(Open("pomu-farm://show?prod-event"), "");
    opened->isEventOn = true;
    EXPECT_EQ(Open("pomu-farm://show?prod-event"), "event");

    popups->CreateOkPopup();
    Engine::run(0.1f);
    EXPECT_EQ(Open("pomu-farm://show?mailbox"), "");
    EXPECT_EQ(Open("pomu-farm://show?jewel-shop"), "jewels");
    AssetBundleManager::SetAllAssetsLoaded(false);
    EXPECT_EQ(Open("pomu-farm://show?jewel-shop"), "");
    AssetBundleManager::SetAllAssetsLoaded(true);
    provided<TutorialState> = make<Tutorial>();
    EXPECT_EQ(Open("pomu-farm://show?jewel-shop"), "");
}
