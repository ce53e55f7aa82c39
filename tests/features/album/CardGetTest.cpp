#include "GameStage.h"
#include "core/UserDataManager.h"
#include "core/records/PresentBoxItem.h"
#include "core/records/PresentType.h"
#include "core/services/CardDisplay.h"
#include "engine/robot/Eye.h"
#include "ui/popups/UiOkPopup.h"

class CardGetTest : public GameStage {};

// Queued popups open after the cards. Each celebration ends by itself, and no tap shortens it.
TEST_F(CardGetTest, CardsAreCelebratedOneAfterTheOther) {
    Open(R"({"level": 12})");
    popups->CreatePopup<UiOkPopup>(false);
    UserDataManager::AddPresentItems(
        {make<PresentBoxItem>(1, 4, PresentType::CARD), make<PresentBoxItem>(1, 2, PresentType::CARD)},
        false);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("AlbumGetAnimation")); }));
    for (const char* moment : {"1", "2", "3", "4"}) {
        Shoot(std::string("card_get_") + moment);
        Run(0.2f);
    }
    Tap(Vec2{360, 640});
    PressBack();
    Run(1);
    Shoot("card_get");
    EXPECT_NE(shownText(*See("AlbumGetAnimation")).find("Minzeli"), std::string::npos);
    Run(1.9f);
    EXPECT_EQ(shownText(*See("AlbumGetAnimation")).find("Minzeli"), std::string::npos);
    EXPECT_FALSE(findSeen("UiOkPopup"));
    Run(4);
    EXPECT_FALSE(findSeen("AlbumGetAnimation"));
    EXPECT_TRUE(findSeen("UiOkPopup"));
}

TEST_F(CardGetTest, TheEndOfACardsCelebrationIsReportedOnce) {
    Open();
    static int ends;
    ends = 0;
    service<CardDisplay>().ShowCard(3, [] { ++ends; });
    Run(1);
    EXPECT_EQ(ends, 0);
    ASSERT_TRUE(WaitFor([] { return ends > 0; }));
    Run(1);
    EXPECT_EQ(ends, 1);
}
