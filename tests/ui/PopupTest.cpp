#include "UiStage.h"
#include "app/BackListener.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Assets.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

using Layer_ = PopupManager::LayerType;

class PopupTest : public UiStage {
protected:
    Action<> Note(const std::string& what) {
        return {popups, [this, what] { heard += what + " "; }};
    }
    std::string heard;
};

TEST_F(PopupTest, ClosingOrDestroyingTheLastPopupRaisesItsEvent) {
    findAsset<GameEvent>("onAllPopupClosed")->RegisterListener(Note("all closed"));
    for (bool isClosed : {true, false}) {
        heard = "";
        auto question = popups->CreateOkPopup();
        Handle<Object> celebration = instantiate(findTemplate("Celebration"), popups->popupParent);
        Engine::run(0.1f);
        question->Close();
        Engine::run(0.1f);
        EXPECT_EQ(heard, "");
        if (isClosed)
            celebration->get<UiPopupScript>()->Close();
        else
            destroy(celebration);
        Engine::run(0.1f);
        EXPECT_EQ(heard, "all closed ");
    }
}

TEST_F(PopupTest, QueuedPopupsOpenOneAfterTheOtherAnimationsFirst) {
    auto first = popups->CreatePopup<UiOkPopup>(false), second = popups->CreatePopup<UiOkPopup>(false);
    auto reward = popups->CreatePopup<UiOkPopup>(false, Layer_::ANIMATION);
    EXPECT_EQ(popups->GetPopupCount(), 0);
    EXPECT_TRUE(popups->GetPopup<UiOkPopup>());
    EXPECT_FALSE(popups->GetTopPopup());

    auto lastOneClosed = make<GameEvent>();
    lastOneClosed->RegisterListener(Note("all closed"));
    for (auto& each : {first, reward})
        each->object.get<UiPopupScript>()->OnAllPopupClosedEvent = lastOneClosed;

    Engine::run(0.1f);
    EXPECT_EQ(heard, "");
    EXPECT_TRUE(reward->object.shown());
    EXPECT_FALSE(first->object.shown());
    EXPECT_FALSE(popups->CanOpenNonInteractivePopup(true, 5, true));  // an animation plays
    Press(reward->btnOk->object);
    Engine::run(0.1f);
    EXPECT_FALSE(reward);
    EXPECT_EQ(heard, "all closed ");
    EXPECT_TRUE(first->object.shown());
    EXPECT_FALSE(second->object.shown());

    destroy(second->object);  // its creator doesn't need it any more
    auto third = popups->CreatePopup<UiOkPopup>(false);
    popups->pauseUpdatingPopupQueue = true;
    first->Close();
    Engine::run(0.1f);
    EXPECT_FALSE(third->object.shown());
    popups->pauseUpdatingPopupQueue = false;
    Engine::run(0.1f);
    EXPECT_TRUE(third->object.shown());
    EXPECT_EQ(popups->GetPopupCount(), 1);
}

TEST_F(PopupTest, ARibbonIsThereForATitleThatNoOtherCovers) {
    auto popup = popups->CreateOkPopup();
    auto ribbon = popup->object.find("Window/Top/Ribbon")->get<Canvas>();
    Engine::run(0.1f);
    EXPECT_FALSE(ribbon->enabled());
    popup->SetTitle("Harvest");
    Engine::run(0.1f);
    EXPECT_TRUE(ribbon->enabled());

    auto question = popups->CreateYesNoPopup("On top", "Its title would stand right on the other one", {});
    Engine::run(0.3f);
    EXPECT_FALSE(ribbon->enabled());
    question->Close();
    Engine::run(0.3f);
    EXPECT_TRUE(ribbon->enabled());
}

TEST_F(PopupTest, EachWayToCloseAPopupCallsTheRightAnswer) {
    auto ok = popups->CreateOkPopup(Note("ok"));
    Engine::run(0.3f);
    PressBack();
    EXPECT_FALSE(ok);

    auto question = popups->CreateYesNoPopup("Title", "Body", Note("yes"), Note("no"));
    Engine::run(0.3f);
    PressBack();
    EXPECT_FALSE(question);
    EXPECT_EQ(heard, "ok ");

    question = popups->CreateYesNoPopup("Title", "Body", Note("yes"), Note("no"));
    question->OverrideOnBackCloseByThisYesNoPopup();
    Engine::run(0.3f);
    PressBack();
    question = popups->CreateYesNoPopup("Title", "Body", Note("yes"), Note("no"));
    Engine::run(0.3f);
    Press(question->yesButton->object);
    EXPECT_EQ(heard, "ok no yes ");

    question = popups->CreateYesNoPopup("Title", "Body", Note("yes"), Note("no"));
    question->SetBackDisabled(true);
    Engine::run(0.3f);
    PressBack();
    popups->CloseAllNonModalPopups();
    Engine::run(0.1f);
    EXPECT_TRUE(question);
    EXPECT_EQ(heard, "ok no yes ");
}

// A second press of the back key, or one while a popup closes, isn't meant for what lies below the popup.
TEST_F(PopupTest, AClosingPopupKeepsTheBackKeyUntilItIsGone) {
    auto page = newObject("Page")->add<BackListener>();
    page->isPage = true;
    page->AddListener(Note("page"));
    auto below = popups->CreateOkPopup(Note("below")), above = popups->CreateOkPopup(Note("above"));
    Engine::run(0.3f);
    auto press = [] {
        Hand::pressKey("back");
        Engine::run(0.04f);
    };
    press();
    press();
    EXPECT_EQ(heard, "above ");
    Engine::run(0.1f);
    EXPECT_FALSE(above);
    press();
    Engine::run(0.1f);
    EXPECT_FALSE(below);
    press();
    EXPECT_EQ(heard, "above below ");
    Engine::run(0.5f);
    press();
    EXPECT_EQ(heard, "above below page ");
}

TEST_F(PopupTest, APopupThatIsNotInSightYetDoesntBlockOthers) {
    auto waiting = popups->CreateOkPopup(Note("waiting"));
    Engine::run(0.1f);
    auto script = waiting->object.get<UiPopupScript>();
    script->SetInSight(false);
    EXPECT_EQ(popups->GetPopupCount(), 0);
    auto seen = popups->CreateOkPopup(Note("seen"));
    Engine::run(0.1f);
    EXPECT_EQ(popups->GetPopupCount(), 1);
    EXPECT_EQ(popups->GetTopPopup(), seen->object.get<UiPopupScript>());
    waiting->object.hide();
    waiting->object.show();
    PressBack();
    PressBack();
    popups->CloseAllNonModalPopups();
    Engine::run(0.1f);
    EXPECT_EQ(heard, "seen ");
    EXPECT_EQ(popups->GetPopupCount(), 0);

    script->SetInSight(true);
    EXPECT_EQ(popups->GetPopupCount(), 1);
    EXPECT_EQ(popups->GetTopPopup(), script);
    PressBack();
    EXPECT_EQ(heard, "seen waiting ");
    EXPECT_EQ(popups->GetPopupCount(), 0);
}

TEST_F(PopupTest, EachLiesAboveTheOneBeforeAndAnimationsAboveAll) {
    List<Handle<UiOkPopup>> shown;
    auto top = [&] {
        for (auto& popup : shown)
            if (popup && tapObstacle(popup->btnOk->object).empty()) return popup;
        return Handle<UiOkPopup>();
    };
    for (auto layer : {Layer_::DEFAULT, Layer_::ANIMATION, Layer_::DEFAULT, Layer_::DEFAULT}) {
        shown.add(popups->CreatePopup<UiOkPopup>(true, layer));
        Engine::run(0.2f);
        EXPECT_EQ(top(), shown.size() == 1 ? shown[0] : shown[1]);
    }
    shown[1]->Close();
    Engine::run(0.1f);
    EXPECT_EQ(top(), shown[3]);
}

TEST_F(PopupTest, ALongTextScrollsAndLeavesTheButtonsOnTheScreen) {
    auto popup = popups->CreateOkPopup();
    std::string text;
    for (int i = 0; i < 60; ++i) text += "A line that tells a great deal. ";
    popup->SetBodyText(text);
    popup->SetTitle("Terms");
    Engine::run(0.5f);
    Shoot("ui_long_text");
    Object& window = *popup->object.find("Window");
    EXPECT_LE(window.rect().size.y, 1280 - 140);
    Press(popup->btnOk->object);
    Engine::run(0.1f);
    EXPECT_FALSE(popup);
}

TEST_F(PopupTest, ATallWindowStaysWhereItsFirstFrameShowsIt) {
    for (int lines : {30, 90}) {  // the longer text scrolls
        auto popup = popups->CreatePopup<UiOkPopup>(false);
        std::string text;
        for (int i = 0; i < lines; ++i) text += "A line that tells a great deal. ";
        popup->SetBodyText(text);
        popup->SetTitle("Terms");
        Engine::runFrame(1 / 60.f);
        ASSERT_TRUE(popup->object.shown());
        const Object& window = *popup->object.find("Window");
        float place = window.world().y;
        EXPECT_NE(place, 0) << "it isn't tall enough to be moved";
        Engine::run(0.5f);
        EXPECT_NEAR(window.world().y, place, 0.1f);
        popup->Close();
        Engine::run(0.2f);
    }
}

TEST_F(PopupTest, TheSecondTapOfADoubleTapClosesNothing) {
    auto popup = popups->CreateOkPopup();
    auto beside = popup->object.find("Blocker")->get<Touchable>();
    Pointer tap;
    Engine::run(0.15f);
    beside->click.raise(tap);
    Engine::run(0.2f);
    EXPECT_TRUE(popup);
    beside->click.raise(tap);
    Engine::run(0.1f);
    EXPECT_FALSE(popup);
}

TEST_F(PopupTest, APopupThatIsShownAgainLeavesTheBackKeyToThoseAbove) {
    auto below = popups->CreateOkPopup(Note("below"));
    popups->CreateOkPopup(Note("above"));
    Engine::run(0.1f);
    below->object.hide();
    below->object.show();
    PressBack();
    EXPECT_EQ(heard, "above ");
}

TEST_F(PopupTest, ManyPopupsDarkenTheFarmLikeOne) {
    auto dusk = [](const Handle<UiOkPopup>& popup) {
        return popup->object.find("Blocker")->get<Image>()->color.a;
    };
    auto first = popups->CreateOkPopup();
    Engine::run(0.5f);
    EXPECT_NEAR(dusk(first), 0.4f, 0.01f);
    auto second = popups->CreateOkPopup();
    Engine::run(0.5f);
    EXPECT_EQ(dusk(first), 0);
    EXPECT_NEAR(dusk(second), 0.4f, 0.01f);
    second->Close();
    Engine::run(0.1f);
    EXPECT_NEAR(dusk(first), 0.4f, 0.01f);
}

TEST_F(PopupTest, CostsAndContentsAreListedWithTheirPictures) {
    List<int> house;
    for (int value : {2000100, 3}) house.add(value);
    auto line = PopupManager::CreateItemPairDecoData(house, true, true);
    EXPECT_EQ(line.iconSprite->name, "deco_thumb_2000100");
    EXPECT_EQ(line.name, LocalizeHolder::INSTANCE->GetDecoName(2000100));
    EXPECT_EQ(line.count, "3");
    EXPECT_TRUE(line.countNotEnough && line.showBg);
    line = PopupManager::CreateItemPairCoinData(1500, false);
    EXPECT_EQ(line.iconSprite->name + " " + line.count, "coin 1,500");
}
