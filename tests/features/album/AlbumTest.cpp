#include <SDL.h>

#include "GameStage.h"
#include "core/UserDataManager.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Assets.h"
#include "engine/touch/PlatformEvents.h"
#include "features/mainscreen/MenuPlace.h"
#include "ui/controls/BadgeCount.h"

class AlbumTest : public GameStage {
protected:
    void OpenAlbum(Lang language = Lang::EN) {
        Open(R"({"level": 12, "cards": [2, 1, 4, 8, 3, 6, 2000210, 3000710]})", language);
        menuPlace(MenuPlace::Album)();
        Run(0.5f);
    }
    static void Hold(SDL_Keycode key, bool isHeld) {
        SDL_Event event{};
        event.type = isHeld ? SDL_KEYDOWN : SDL_KEYUP;
        event.key.keysym.sym = key;
        PlatformEvents::add(event);
    }
    static int Badge() { return findAsset<BadgeCount>("newAlbumCardsCount")->count; }
    float Angle() { return See("CardDisplayContents/Card")->angle; }
};

TEST_F(AlbumTest, TheFirstCardIsInSight) {
    constexpr int LAST_PAGE = 12;  // a card on the album's last page
    Open(R"({"level": 5, "cards": [)" + std::to_string(LAST_PAGE) + "]}");
    menuPlace(MenuPlace::Album)();
    Run(0.5f);
    Shoot("album_first_card");
    Tap("AlbumCard");
    EXPECT_EQ(Badge(), 0);
}

TEST_F(AlbumTest, ANewCardIsNewUntilItIsLookedAt) {
    OpenAlbum();
    Shoot("album");
    EXPECT_EQ(Badge(), 8);
    EXPECT_NE(shownText(*See("UiAlbumArea/Header")).find("8/"), std::string::npos);
    Tap("AlbumCard");
    Run(0.2f);
    Shoot("album_card");
    EXPECT_EQ(Badge(), 7);
    PressBack();
    Tap("AlbumCard");
    EXPECT_EQ(Badge(), 7);
    PressBack();
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiAlbumArea"));
    OpenAgain();  // the server knows, too
    EXPECT_EQ(UserDataManager::GetNewCardCount(), 7);
}

TEST_F(AlbumTest, ACardTurnsWithThePhone) {
    OpenAlbum();
    Tap("AlbumCard");
    Hold(SDLK_LEFT, true);
    Run(0.8f);
    EXPECT_EQ(Angle(), 0);
    Run(0.6f);
    Shoot("album_card_turning");
    Run(1);
    Shoot("album_card_left");
    EXPECT_EQ(Angle(), -90);
    Hold(SDLK_LEFT, false);
    Run(3);
    EXPECT_EQ(Angle(), -90);  // the phone is held flat, which changes nothing
    Hold(SDLK_UP, true);
    Run(2.2f);
    EXPECT_EQ(Angle(), 0);
    Hold(SDLK_UP, false);
}

TEST_F(AlbumTest, ACardIsCelebratedAgain) {
    OpenAlbum();
    Tap("AlbumCard");
    Tap("CardDisplayContents/Again");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("AlbumGetAnimation")); }));
    ASSERT_TRUE(WaitFor([] { return !findSeen("AlbumGetAnimation"); }));
    Run(0.5f);
    EXPECT_FALSE(findSeen("AlbumGetAnimation"));
    EXPECT_TRUE(findSeen("CardDisplayContents"));
}

TEST_F(AlbumTest, TheWordsFitInEveryLanguage) {
    OpenAlbum(Lang::JA);
    Shoot("album_ja");
    OpenAlbum(Lang::ZH_TW);
    Tap("AlbumCard");
    Run(0.2f);
    Shoot("album_zh_tw");
}
