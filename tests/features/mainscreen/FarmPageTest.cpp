#include "GameStage.h"
#include "core/services/TutorialState.h"
#include "engine/robot/Eye.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/UIFarmArea.h"

namespace {

// Stands in for a place that another feature provides.
struct Place : FarmEntry {
    Place(std::string badgeText, float rest) : badge(badgeText), seconds(rest) {}
    bool IsOn() const override { return isOn; }
    void Open(const Action<>& close) override {
        onClose = close;
        ++opened;
    }
    float RemainingSeconds() const override { return seconds; }
    std::string BadgeText() const override { return badge; }
    bool isOn = true;
    int opened = 0;
    std::string badge;
    float seconds;
    Action<> onClose;
};

}  // namespace

// The page that lies over the farm.
class FarmPageTest : public GameStage {
protected:
    ~FarmPageTest() override {
        for (int i = 0; i < int(FarmPlace::Max); ++i) farmEntry(FarmPlace(i)) = nullptr;
        provided<TutorialState> = nullptr;
    }
    // Puts a stand-in where the farm page looks for that place, and returns it.
    static Ref<Place> Found(FarmPlace where, const std::string& badge = "", float seconds = 0) {
        auto place = make<Place>(badge, seconds);
        farmEntry(where) = place;
        return place;
    }
    bool ButtonsAreThere() { return existsActive("BtnFarmEdit") && existsActive("PageButtons"); }
};

TEST_F(FarmPageTest, EventButtonsStandInAColumnAndOpen) {
    for (Lang lang : {Lang::EN, Lang::JA, Lang::ZH_TW}) {
        Ref<Place> festival = Found(FarmPlace::ProdEvent, "!", 2 * 86400 + 4 * 3600);
        Open(R"({"level": 12, "coins": 12480, "jewels": 86})", lang);
        Ref<Place> inbox = Found(FarmPlace::Inbox, "3");  // replaces the game's own
        Ref<Place> tractor = Found(FarmPlace::AllRecovery, "9");
        farmEntry(FarmPlace::Picnic) = nullptr;
        Run(0.6f);
        Vec2 alone = See("BtnProdEvent")->world();
        EXPECT_FALSE(existsActive("BtnPicnic"));
        Found(FarmPlace::Picnic, "!", 5 * 3600 + 720);
        UIFarmArea::Instance->ShowSpecialItemIcon(90003);
        UIFarmArea::Instance->ShowSpecialItemIcon(90002);
        UIFarmArea::Instance->ShowSpecialItemIcon(90003);
        Run(1);
        EXPECT_EQ(See("BtnPicnic")->world(), alone);
        EXPECT_EQ(See("BtnProdEvent")->world(), alone - Vec2(0, 135));
        EXPECT_LT(See("itemIcon_90003")->world().y, See("itemIcon_90002")->world().y);
        Shoot("mainscreen_farm_" + std::string(lang == Lang::EN ? "en" : lang == Lang::JA ? "ja" : "zh_tw"));

        Tap("BtnInbox");
        Tap("BtnAllRecovery");
        EXPECT_EQ(tractor->opened, 0);  // the tractor's button asks first
        Tap("UiYesNoPopup/Yes");
        EXPECT_EQ(inbox->opened, 1);
        EXPECT_EQ(tractor->opened, 1);
        UIFarmArea::Instance->HideSpecialItemIcon(90002);
        UIFarmArea::Instance->HideSpecialItemIcon(90003);
        EXPECT_FALSE(existsActive("SpecialItems"));
    }
}

TEST_F(FarmPageTest, ClosingOrCancellingTheProfileBringsTheButtonsBack) {
    Open();
    Ref<Place> profile = Found(FarmPlace::Profile);  // replaces the game's own
    Tap("farm-menu4");
    Run(0.5f);
    Tap("MainStatus/Level");
    EXPECT_EQ(profile->opened, 0);  // the farm comes first
    Run(0.5f);
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Farm);
    EXPECT_EQ(profile->opened, 1);
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::SHOW_PROFILE));
    EXPECT_FALSE(ButtonsAreThere());
    profile->onClose();
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::NONE));
    EXPECT_TRUE(ButtonsAreThere());

    // Refused: a slide has only just begun.
    MainPages::MenuScroll(MainPage::Shop);
    UIFarmArea::Instance->ShowProfileArea();
    Run(0.5f);
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::NONE));
    EXPECT_TRUE(existsActive("PageButtons"));

    // Replaced on the way.
    UIFarmArea::Instance->ShowProfileArea();
    Run(0.28f);
    MainPages::MenuScroll(MainPage::Orders);
    Run(0.5f);
    EXPECT_EQ(profile->opened, 1);
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::NONE));
    Tap("farm-menu2");
    Run(0.5f);
    EXPECT_TRUE(ButtonsAreThere());
}

TEST_F(FarmPageTest, TheFarmButtonLeadsBackToWhereTheGameBegins) {
    Open();
    FarmEvent& farm = *FarmEvent::Instance;
    Vec2 before = farm.camera->GetCameraPosition();
    farm.camera->SetCameraPosition(Cell{5, 90});
    Tap("farm-menu2");
    Run(0.5f);
    EXPECT_LT((farm.camera->GetCameraPosition() - before).length(), 1)
        << "the button leads to where the game begins";
}

TEST_F(FarmPageTest, EventButtonsAreHiddenOnlyWhileTheTutorialAsksForIt) {
    struct Story : TutorialState {
        bool IgnoresEvents() const override { return false; }
    };
    Found(FarmPlace::ProdEvent);
    Open(R"({"level": 1, "stories": [1, 2]})");
    provided<TutorialState> = make<Story>();
    Run(1);
    EXPECT_TRUE(existsActive("BtnProdEvent"));
    UIFarmArea::Instance->SetTutorialButtonsHide(true);
    EXPECT_FALSE(existsActive("BtnProdEvent"));
    UIFarmArea::Instance->SetTutorialButtonsHide(false);
    EXPECT_TRUE(ButtonsAreThere());
}
