#include "ScenesTest.h"
#include "app/DesktopNotifications.h"
#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "scenes/NorticePopUp.h"
#include "ui/buttons/UiToggleButton.h"
#include "ui/popups/UiPopupScript.h"

using NotificationTest = ScenesTest;

TEST_F(NotificationTest, ADesktopShowsThemAsCardsWhenTheirTimeHasCome) {
    auto cards = instantiate(findTemplate("DesktopNotifications"))->get<DesktopNotifications>();
    std::int64_t now = CommonUtil::LocalTime();
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    cards->Schedule({texts.GetText("local_notification_title_1"),
                     texts.GetText("local_notification_text_3_1"), now + 5000});
    Engine::run(1);
    EXPECT_FALSE(existsActive("Card"));
    driveDeviceTime(now + 6000);
    Engine::run(1);
    Shoot("notification");
    EXPECT_NE(shownText(*findSeen("Card")).find("ripe"), std::string::npos);
    Engine::run(7);
    EXPECT_FALSE(existsActive("Card"));
    destroyNow(cards->object);
}

TEST_F(NotificationTest, OfTwoDueTogetherEachIsShown) {
    auto cards = instantiate(findTemplate("DesktopNotifications"))->get<DesktopNotifications>();
    std::int64_t now = CommonUtil::LocalTime();
    cards->Schedule({"First", "", now});
    cards->Schedule({"Second", "", now});
    Engine::run(cards->showTime - 0.5f);
    EXPECT_EQ(cards->title->text, "First");
    Engine::run(2);
    EXPECT_EQ(cards->title->text, "Second");
    EXPECT_TRUE(existsActive("Card"));
    destroyNow(cards->object);
}

TEST_F(NotificationTest, ThePlayerChoosesWhichToGet) {
    popups->CreatePopup<NorticePopUp>(true);
    Engine::run(1);
    Shoot("notification_settings");
    auto settings = popups->GetPopup<NorticePopUp>()->object.get<NorticePopUp>();
    bool before = UserDataManager::GetArrivedShipNotificationEnabled();
    EXPECT_EQ(settings->arrivedShip->on, before);
    settings->arrivedShip->set(!before);
    EXPECT_EQ(UserDataManager::GetArrivedShipNotificationEnabled(), !before);
}
