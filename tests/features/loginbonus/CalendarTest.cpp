#include <cstdlib>
#include <ctime>
#include <utility>

#include "GameStage.h"
#include "app/NotificationManager.h"
#include "app/services/PlatformNotifications.h"
#include "core/CommonUtil.h"
#include "core/records/LocalSaveData.h"
#include "core/records/LoginBonusData.h"
#include "core/records/QuestEntity.h"
#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "engine/robot/Eye.h"

// The calendar's daily presents. The tests begin on a Friday at 21:00 in Japan; the next present comes at
// nine in the morning.
class CalendarTest : public GameStage {
protected:
    static constexpr int HOUR = 3600, DAY = 24 * HOUR;

    static Ref<LoginBonus> Calendar() { return GameData::INSTANCE->loginBonusData->loginBonuses[0]; }
    bool Comes(const std::string& popup) {
        return WaitFor([popup] { return bool(findSeen(popup)); });
    }
    void TakeTodays() {
        ASSERT_TRUE(Comes("UiLoginBonusPopup"));
        Run(0.5f);
        Tap("UiLoginBonusPopup/UiButtonOk");
        ASSERT_TRUE(Comes("UiLoginBonusGetPopup"));
        Run(0.5f);
    }
    // Changes the server's data as if this many presents had been taken, the last one yesterday.
    void TakeBefore(int days) {
        KillServer();
        std::string first = "loginBonuses[0].";
        SetState("loginBonusData", first + "startTime",
                 std::to_string(Calendar()->startTime - days * CommonUtil::DAY));
        SetState("loginBonusData", first + "receivedCount", std::to_string(days));
        SetState("loginBonusData", first + "lastReceivedAt",
                 std::to_string(CommonUtil::DeviceTime() - CommonUtil::DAY));
        StartServer();
        OpenAgain();
    }
    void LeaveDrawAside() {  // the lucky draw would open after the present
        GameData::INSTANCE->randomLoginBonusData->lastBasicRewardGivenAt =
            CommonUtil::DeviceTime() + 1000 * CommonUtil::DAY;
    }
};

TEST_F(CalendarTest, TodaysPresentComesByItselfAndOnce) {
    Open(R"({"level": 5, "dailyBonuses": true})");
    LeaveDrawAside();
    ASSERT_TRUE(Comes("UiLoginBonusPopup"));
    Run(0.5f);
    Shoot("loginbonus_calendar");
    int coins = UserDataManager::GetCoin(), days = Calendar()->receivedCount;
    PressBack();  // also takes the present
    Run(0.2f);
    Shoot("loginbonus_stamped");
    PressBack();
    PressBack();
    ASSERT_TRUE(Comes("UiLoginBonusGetPopup"));
    Run(0.5f);
    Shoot("loginbonus_got");
    EXPECT_EQ(Calendar()->receivedCount, days + 1);
    Tap("UiLoginBonusGetPopup/UiButtonOk");
    Run(12);
    EXPECT_FALSE(existsActive("UiLoginBonusPopup"));
    const LoginBonusItem& present = *Calendar()->items[days];
    if (present.presentType == PresentType::COIN)
        EXPECT_EQ(UserDataManager::GetCoin(), coins + present.presentAmount);
    OpenAgain();
    LeaveDrawAside();
    EXPECT_EQ(Calendar()->receivedCount, days + 1);
    Run(6);
    EXPECT_FALSE(existsActive("UiLoginBonusPopup"));
}

// A present that is shown before nine in the morning and taken afterwards is the old day's; the new day has
// another one.
TEST_F(CalendarTest, APresentShownBeforeTheDayEndsCanBeTakenAfterwards) {
    Open(R"({"level": 5, "dailyBonuses": true})");
    LeaveDrawAside();
    ASSERT_TRUE(Comes("UiLoginBonusPopup"));
    Pass(12 * HOUR + 60);
    TakeTodays();
    Tap("UiLoginBonusGetPopup/UiButtonOk");
    TakeTodays();
    EXPECT_EQ(Calendar()->receivedCount, 2);
    Tap("UiLoginBonusGetPopup/UiButtonOk");
    Run(6);
    EXPECT_FALSE(existsActive("UiLoginBonusPopup"));
    OpenAgain();
    EXPECT_EQ(Calendar()->receivedCount, 2);
}

// A calendar that ends while its popup is open still gives the present; then the next calendar begins.
TEST_F(CalendarTest, TheLastMinuteOfACalendarCounts) {
    Open(R"({"level": 5, "dailyBonuses": true})");
    std::int64_t left = Calendar()->endTime - CommonUtil::DeviceTime();
    Pass(int(left / 1000) - 60);
    GameData::INSTANCE->localSaveData->noticeLastAccessed = CommonUtil::DeviceTime();  // or news comes first
    OpenAgain();
    LeaveDrawAside();
    int before = Calendar()->id;
    ASSERT_TRUE(Comes("UiLoginBonusPopup"));
    Pass(120);
    Run(2);  // the server tells of the next calendar
    EXPECT_NE(Calendar()->id, before);
    TakeTodays();
    EXPECT_EQ(GameData::INSTANCE->loginBonusData->FindById(before)->receivedCount, 1);
    Tap("UiLoginBonusGetPopup/UiButtonOk");
    TakeTodays();
    EXPECT_EQ(Calendar()->receivedCount, 1);
}

// Quests for boxes, coins and decorations count the box's contents, in the game and on the server.
TEST_F(CalendarTest, ABoxOpensAndCountsForQuests) {
    Open(R"({"level": 5, "dailyBonuses": true, "quests": {"182": 0, "172": 0, "161": 0}})");
    List<Ref<LoginBonusItem>> items = Calendar()->items;
    TakeBefore(items.indexOf(items.find([](const auto& each) { return each->IsPresentBoxLoginBonus(); })));
    LeaveDrawAside();
    TakeTodays();
    Tap("UiLoginBonusGetPopup/UiButtonOk");
    ASSERT_TRUE(Comes("BoxOpenAnimation"));
    auto progress = [] {
        List<int> all;
        for (const Ref<QuestData>& quest : UserDataManager::GetQuestData()) all.add(quest->progress);
        return toJson(all);
    };
    std::string counted = progress();
    EXPECT_EQ(counted.find("[1,"), 0u) << counted;
    OpenAgain();
    EXPECT_EQ(progress(), counted);
}

TEST_F(CalendarTest, TheLastPresentComesWithThanks) {
    Open(R"({"level": 5, "dailyBonuses": true})");
    TakeBefore(Calendar()->items.size() - 1);
    LeaveDrawAside();
    TakeTodays();
    Shoot("loginbonus_last");
    EXPECT_TRUE(findSeen("UiLoginBonusGetPopup/Thanks"));
    EXPECT_FALSE(findSeen("UiLoginBonusGetPopup/Next"));
}

TEST_F(CalendarTest, APresentWithoutRoomSaysThatItBecameExperience) {
    Open(R"({"level": 5, "dailyBonuses": true, "items": {"90001": 999, "92001": 999}})");
    TakeBefore(1);  // today's present is a pickaxe
    LeaveDrawAside();
    TakeTodays();
    Shoot("loginbonus_no_room");
    std::string note = shownText(*See("UiLoginBonusGetPopup/Note"));
    EXPECT_NE(note.find("20"), std::string::npos) << note;  // experience
}

class DailyPictures : public CalendarTest, public testing::WithParamInterface<Lang> {};
INSTANTIATE_TEST_SUITE_P(Languages, DailyPictures, testing::Values(Lang::JA, Lang::ZH_TW));

TEST_P(DailyPictures, TheWordsFitInEveryLanguage) {
    std::string language = GetParam() == Lang::JA ? "_ja" : "_zh_tw";
    auto shoot = [&language](const std::string& name) { Shoot("loginbonus_" + name + language); };
    Open(R"({"level": 5, "dailyBonuses": true, "items": {"90001": 999}})", GetParam());
    TakeBefore(1);  // today's present is another pickaxe
    ASSERT_TRUE(Comes("UiLoginBonusPopup"));
    Run(0.5f);
    shoot("calendar");
    TakeTodays();
    shoot("got");
    Tap("UiLoginBonusGetPopup/UiButtonOk");
    ASSERT_TRUE(Comes("UiRandomLoginBonusDrawPopup"));
    Run(0.5f);
    shoot("stall");
    PressBack();
    ASSERT_TRUE(Comes("SlotDrawAnimationGroup"));
    Run(0.5f);
    PressBack();
    ASSERT_TRUE(Comes("UiRandomLoginBonusGetPopup"));
    Run(0.5f);
    shoot("won");
}

struct Phone : PlatformNotifications {
    List<std::int64_t> times;
    void Schedule(const std::string&, const NotificationData& data) override { times.add(data.FireTime); }
};

TEST_F(CalendarTest, NotificationsComeByDay) {
    Open(R"({"level": 5})");
    auto before = provided<PlatformNotifications>;
    for (const char* place : {"Asia/Tokyo", "Europe/Berlin", "Asia/Kolkata", "Pacific/Honolulu"}) {
        setenv("TZ", place, 1);
        tzset();
        Ref<Phone> phone = make<Phone>();
        provided<PlatformNotifications> = phone;
        OpenAgain();
        NotificationManager::Instance()->SetNotification();
        EXPECT_GT(phone->times.size(), 0);
        for (std::int64_t time : phone->times) {
            EXPECT_GE(localDate(time).hour, 8) << place;
            EXPECT_LT(localDate(time).hour, 22) << place;
        }
    }
    provided<PlatformNotifications> = before;
    unsetenv("TZ");
    tzset();
}

// The player takes the calendar's last present, or another one in its last hour, and leaves at once: a
// notification must still tell of the next calendar's first present.
TEST_F(CalendarTest, ANotificationTellsOfTheNextCalendar) {
    Open(R"({"level": 5, "dailyBonuses": true})");
    for (bool isLastEvening : {false, true}) {
        if (isLastEvening) {
            Pass(int((Calendar()->endTime - CommonUtil::DeviceTime()) / 1000) - HOUR);
            GameData::INSTANCE->localSaveData->noticeLastAccessed = CommonUtil::DeviceTime();
            OpenAgain();
        } else {
            TakeBefore(Calendar()->items.size() - 1);
        }
        LeaveDrawAside();
        TakeTodays();
        Ref<Phone> phone = make<Phone>();
        auto before = std::exchange(provided<PlatformNotifications>, phone);
        NotificationManager::Instance()->SetNotification();
        provided<PlatformNotifications> = before;
        std::int64_t soon = CommonUtil::DeviceTime() + 2 * CommonUtil::DAY;
        EXPECT_TRUE(phone->times.find([soon](std::int64_t time) { return time < soon; }))
            << (isLastEvening ? "in the last hour" : "after the last present");
        Tap("UiLoginBonusGetPopup/UiButtonOk");
        Run(1);
    }
}
