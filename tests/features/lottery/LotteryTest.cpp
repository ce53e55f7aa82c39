#include "GameStage.h"
#include "features/lottery/UiLotteryLineupPopup.h"
#include "features/lottery/UiVideoDecoLotteryLineupPopup.h"

static constexpr std::pair<Lang, const char*> LANGUAGES[] = {
    {Lang::JA, "_ja"}, {Lang::ZH_TW, "_zh_tw"}, {Lang::EN, "_en"}};

// The draws in the whole game.
class LotteryTest : public GameStage {};

TEST_F(LotteryTest, Lineups) {
    for (auto [language, suffix] : LANGUAGES) {
        Open(R"({"level": 12})", language);
        popups->CreatePopup<UiLotteryLineupPopup>(true);
        Run(0.5f);
        Shoot(std::string("lottery_lineup") + suffix);
        Tap("PickupUR/ListedLotteryDeco");
        Run(0.5f);
        Shoot(std::string("lottery_lineup_deco") + suffix);
        Tap("UiOneLineupDecoDisplayPopup/UiCloseButton");
        Tap("UiLotteryLineupPopup/UiCloseButton");
        Run(0.5f);
        popups->CreatePopup<UiVideoDecoLotteryLineupPopup>(true);
        Run(0.5f);
        Shoot(std::string("lottery_video_lineup") + suffix);
    }
}
