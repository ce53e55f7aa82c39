#include <gtest/gtest.h>

#include "app/NotificationManager.h"
#include "app/services/MainSceneCalls.h"
#include "app/services/PlatformNotifications.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Frame.h"
#include "engine/base/Resources.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

namespace {

using Notice = NotificationManager::NotificationType;
constexpr std::int64_t NOON = 1735300800000, SECOND = 1000, HOUR = 3600 * SECOND;

struct Tutorial : TutorialState {
    bool isOn = false;
    bool IsTutorial() const override { return isOn; }
};
struct Centre : PlatformNotifications {
    List<std::int64_t> times;
    int clearings = 0;
    void Schedule(const std::string&, const NotificationData& data) override {
        EXPECT_NE(data.Body, "");
        times.add(data.FireTime);
    }
    void CancelAll() override {
        times.clear();
        ++clearings;
    }
};
struct Scene : MainSceneCalls {
    int timeouts = 0;
    void ShowSessionTimeout() override { ++timeouts; }
};

struct NotificationManagerTest : testing::Test {
    Ref<Tutorial> tutorial = make<Tutorial>();
    Ref<Centre> centre = make<Centre>();
    Ref<Scene> scene = make<Scene>();
    Handle<NotificationManager> manager;

    void SetUp() override {
        setResourceFolder(CONTENT_DIR);
        MasterTables::LoadLocal(Lang::EN);
        GameData::INSTANCE = make<GameData>();
        UserDataManager::SetPresentNotificationEnabled(true);
        driveDeviceTime(NOON);
        provided<TutorialState> = tutorial;
        provided<PlatformNotifications> = centre;
        provided<MainSceneCalls> = scene;
        manager = newObject("notifications")->add<NotificationManager>();
    }
    void TearDown() override {
        destroyNow(manager->object);
        provided<TutorialState> = nullptr;
        provided<PlatformNotifications> = nullptr;
        provided<MainSceneCalls> = nullptr;
        driveDeviceTime(0);
        Engine::endScene();
    }
    int Scheduled() {
        manager->SetNotification();
        return centre->times.size();
    }
};

}  // namespace

TEST_F(NotificationManagerTest, LaterTimesReplaceEarlierOnes) {
    // What is due within a minute needs no notification.
    manager->ReserveNotification(Notice::PRESENT_COMPLETE,
                                 {NOON + 59 * SECOND, NOON + 60 * SECOND, NOON + HOUR});
    EXPECT_EQ(Scheduled(), 2);
    EXPECT_EQ(Scheduled(), 2);  // nothing is scheduled twice
    manager->ReserveNotification(Notice::PRESENT_COMPLETE, NOON + 2 * HOUR);
    EXPECT_EQ(Scheduled(), 1);
    driveDeviceTime(NOON + 2 * HOUR - SECOND / 2);  // the device needs a second
    EXPECT_EQ(Scheduled(), 0);
    manager->ReserveNotification(Notice::PRESENT_COMPLETE, NOON);
    EXPECT_EQ(Scheduled(), 0);
}

TEST_F(NotificationManagerTest, NotificationsAreInTimeThoughTheDevicesClockIsWrong) {
    CommonUtil::SetServerDeltaTime(HOUR);                                     // the device is an hour ahead
    manager->ReserveNotification(Notice::PRESENT_COMPLETE, NOON - HOUR / 2);  // half an hour from now
    EXPECT_EQ(Scheduled(), 1);
    EXPECT_EQ(centre->times[0], NOON + HOUR / 2);
    CommonUtil::ResetServerDeltaTime();
}

TEST_F(NotificationManagerTest, SwitchedOffKindsAndTheTutorialScheduleNothing) {
    for (Notice each :
         {Notice::NONE, Notice::PRESENT_COMPLETE, Notice::NORTIFICATION_TEST, Notice::LOGIN_BONUS})
        manager->ReserveNotification(each, NOON + HOUR);
    EXPECT_EQ(Scheduled(), 3);
    UserDataManager::SetPresentNotificationEnabled(false);
    EXPECT_EQ(Scheduled(), 1);
    tutorial->isOn = true;
    EXPECT_EQ(Scheduled(), 0);
}

TEST_F(NotificationManagerTest, NotificationsAreSentToTheDeviceOnlyAfterAChange) {
    manager->ClearNotification();  // what an earlier run has left
    int before = centre->clearings;
    for (int i = 0; i < 5; ++i) manager->OnChangePauseStateAtMainScene(i % 2 == 0);
    EXPECT_EQ(centre->clearings, before) << "without notifications, nothing is cleared";
    manager->ReserveNotification(Notice::LOGIN_BONUS, NOON + HOUR);
    for (int i = 0; i < 5; ++i) manager->OnChangePauseStateAtMainScene(true);
    EXPECT_EQ(centre->times.size(), 1);
    EXPECT_EQ(centre->clearings, before);
}

TEST_F(NotificationManagerTest, AfterAPauseOfMoreThanTwoHoursThePlayerLogsInAgain) {
    manager->ReserveNotification(Notice::LOGIN_BONUS, NOON + HOUR);
    manager->OnChangePauseStateAtMainScene(false);  // nothing was paused
    manager->OnChangePauseStateAtMainScene(true);
    EXPECT_EQ(centre->times.size(), 1);
    driveDeviceTime(NOON + 2 * HOUR);
    manager->OnChangePauseStateAtMainScene(false);
    EXPECT_EQ(centre->times.size(), 0);
    EXPECT_EQ(scene->timeouts, 0);
    manager->OnChangePauseStateAtMainScene(true);
    driveDeviceTime(NOON + 4 * HOUR + SECOND);
    manager->OnChangePauseStateAtMainScene(false);
    EXPECT_EQ(scene->timeouts, 1);
}
