#include <cstdlib>

#include "Person.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "engine/system/Options.h"

static const std::string LANGUAGE = std::getenv("LIFE_LANGUAGE") ? std::getenv("LIFE_LANGUAGE") : "en";

class LifeTest : public Person {
protected:
    static void SetUpTestSuite() {
        options().language = LANGUAGE;  // the device's language, in which new players begin
        GameStage::SetUpTestSuite();
    }
    static Lang Language() {
        return LANGUAGE == "ja" ? Lang::JA : LANGUAGE == "zh_tw" ? Lang::ZH_TW : Lang::EN;
    }
    void LiveOn(int minutes);  // LIFE_DAYS days in all
    void SeeThatNothingStandsStill(int day, bool hasShip);
    static std::string WhatShipsWaitFor();
};

// The features that open until level 10, as the diary names them.
static const std::string FEATURES[] = {"harvest",
                                       "picking fruit",
                                       "an order",
                                       "having a present at once",
                                       "a quest's reward",
                                       "a larger store",
                                       "land",
                                       "opening a building",
                                       "one more animal",
                                       "decorating",
                                       "a finer deco",
                                       "a card",
                                       "a dress",
                                       "a helper",
                                       "the picnic",
                                       "the festival",
                                       "the lottery",
                                       "a deco for a video",
                                       "buying in the shop",
                                       "the shop's present of the day",
                                       "visiting somebody",
                                       "the dock",
                                       "the secret garden"};

// Four visits a day, as the tables' simulation has them.
void LifeTest::LiveOn(int minutes) {
    constexpr int NIGHT = 600, VISITS = 4, VISIT = 10, BETWEEN = 350;
    const char* days = std::getenv("LIFE_DAYS");
    diary.EndDay(Now(), 1);
    for (int day = 2; days && day <= std::atoi(days) && !HasFailure(); ++day) {
        bool hasShip = GameData::INSTANCE->dockData->ships.size();
        for (int visit = 0; visit < VISITS && !HasFailure(); ++visit) {
            LeaveFor(day == 2 && visit == 0 ? NIGHT : BETWEEN);
            PlayUntil(minutes += VISIT);
        }
        SeeThatNothingStandsStill(day, hasShip);
        diary.EndDay(Now(), day);
    }
}

std::string LifeTest::WhatShipsWaitFor() {
    std::string text;
    for (const Ref<Ship>& ship : GameData::INSTANCE->dockData->ships)
        for (const Ref<ShipItem>& crate : ship->items)
            if (!crate->loaded)
                text += " " + std::to_string(crate->itemCount) + "x" + std::to_string(crate->itemId);
    return text;
}

void LifeTest::SeeThatNothingStandsStill(int day, bool hasShip) {
    for (const char* what : {"an order", "cooking", "the shop's present of the day"})
        EXPECT_TRUE(diary.Today(what)) << "never done on day " << day << ": " << what;
    EXPECT_TRUE(!hasShip || diary.Today("loading a ship"))
        << "on day " << day << ", ships wait for" << WhatShipsWaitFor();
}

// The first quarter of an hour. `LIFE=120 build/test/test_life` plays two hours, which takes some minutes;
// the diary tells how they were. LIFE_FROM='{"level": 8}' begins later, LIFE_LANGUAGE is ja, en or zh_tw, and
// LIFE_DAYS=7 goes on for a week.
TEST_F(LifeTest, ThePlayerNeverWaitsForThreeMinutes) {
    constexpr int SHORT = 15, LONG = 120, BORING = 3;
    const char* wanted = std::getenv("LIFE");
    int minutes = wanted ? std::atoi(wanted) : SHORT;
    const char* later = std::getenv("LIFE_FROM");
    Begin(later ? later : R"({"tutorial": true, "dailyBonuses": true})", Language());
    PlayUntil(minutes);
    LiveOn(minutes);
    if (HasFailure()) return;
    EXPECT_LT(diary.LongestWait(), BORING) << "minutes without anything to do";
    EXPECT_GE(UserDataManager::GetLevel(), minutes < LONG ? 3 : 10);  // level 4 comes after about 15 minutes
    if (minutes < LONG) return;
    diary.ReadPromises();
    constexpr double TOLERANCE = 0.3;
    EXPECT_NEAR(diary.Began(10), diary.Promised(10), TOLERANCE * diary.Promised(10))
        << "tools/tables/Economy.cpp promises something else";
    for (const std::string& each : FEATURES) EXPECT_TRUE(diary.Knows(each)) << "never done: " << each;
}
