#include <cmath>
#include <map>

#include "GameStage.h"
#include "core/LotteryKind.h"
#include "core/LotteryRules.h"
#include "core/records/LotteryData.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/robot/Eye.h"
#include "features/lottery/LotteryOpenAnimation.h"
#include "features/mainscreen/MainPages.h"
#include "features/shop/UiShopArea.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/buttons/UiButton.h"

// The lottery, its stamp card, the lucky bag and the draw for videos, in the whole game.
class LotteryTest : public GameStage {
protected:
    static constexpr int TICKET = 93001;

    void OpenCounter(const std::string& beginning = R"({"level": 12, "jewels": 2000})",
                     Lang language = Lang::EN) {
        Open(beginning, language);
        MainPages::GotoLotteryShop();
        Run(1);
    }
    void Close(const std::string& popup) {
        Tap(popup + "/UiCloseButton");
        Run(0.4f);
    }
    void TapScreen() {
        Tap(Vec2{360, 900});
        Run(0.2f);
    }
    void LookIntoBag() {
        Tap("LuckyBagGroup");
        Run(0.5f);
        std::string price = "costs " + std::to_string(LotteryRules::GetLuckyBagJewelCost()) + " jewels";
        EXPECT_NE(shownText(*See("UiLuckyBagPopup/NotBuyBody")).find(price), std::string::npos);
        Tap("UiLuckyBagPopup/NotBuyBody/PlayLuckyBagButton");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("LuckyBagOpenAnimation/TapHint")); }));
        Run(0.3f);
        Shoot("lottery_bag_waits");
        for (int i = 0; i < 60 && !findSeen("ResultDeco/UiButtonOk"); ++i) TapScreen();
        Run(0.5f);
        Shoot("lottery_bag_results");
        Tap("ResultDeco/UiButtonOk");
        Run(0.8f);
    }
    // Taps through the animation up to its results.
    void SeeResults() {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("LotteryOpenAnimation")); }));
        for (int i = 0; i < 60 && !findSeen("ResultDeco/UiButtonOk"); ++i) TapScreen();
        ASSERT_TRUE(See("ResultDeco/UiButtonOk"));
        Run(0.3f);
    }
};

TEST_F(LotteryTest, Looks) {
    for (auto [language, suffix] : {std::pair{Lang::JA, "_ja"}, {Lang::ZH_TW, "_zh_tw"}, {Lang::EN, "_en"}}) {
        auto look = [suffix](const std::string& name) { Shoot("lottery_" + name + suffix); };
        OpenCounter(R"({"level": 12, "jewels": 2000, "items": {"93001": 3}})", language);
        look("counter");
        Tap("LotteryGroup/Go");
        Run(0.5f);
        look("popup");
        Tap("UiLotteryPopup/LotteryProbabilityButton");
        Run(0.5f);
        look("odds");
        Tap("UiLotteryOddsPopup/ShowLineup");
        Run(0.5f);
        look("lineup");
        Tap("PickupUR/ListedLotteryDeco");
        Run(0.5f);
        look("lineup_deco");
        Close("UiOneLineupDecoDisplayPopup");
        Close("UiLotteryLineupPopup");
        Close("UiLotteryOddsPopup");
        Tap("UiLotteryPopup/LotteryStampCardButton");
        Run(0.5f);
        look("stamps");
        Tap("UiStampCardPopup/Help");
        Run(0.5f);
        look("stamp_help");
        Tap("StampCardHelpPopup/UiButtonOk");
        Run(0.4f);
        Close("UiStampCardPopup");
        Tap("UiLotteryPopup/LotteryHistoryButton");
        Run(0.5f);
        look("no_history");
        Close("UiLotteryHistoryPopup");
        Close("UiLotteryPopup");
        Tap("LuckyBagGroup");
        Run(0.5f);
        look("bag");
        Tap("UiLuckyBagPopup/Help");
        Run(0.5f);
        look("bag_help");
        Tap("LuckyBagDescriptionPopup/UiButtonOk");
        Run(0.4f);
        Close("UiLuckyBagPopup");
        Tap("VideoLotteryGroup");
        Run(0.5f);
        look("video");
        Tap("UiVideoDecoLotteryPopup/VideolotteryProbabilityButton");
        Run(0.5f);
        look("video_lineup");
    }
}

// Draws the stages of the animation for an ultra rare deco that is hinted at early.
TEST_F(LotteryTest, TheAnimationOfAnUltraRareDecoPlaysToItsEnd) {
    constexpr int FERRIS_WHEEL = 2001100;
    OpenCounter();
    auto opening = popups->CreatePopup<LotteryOpenAnimation>(false, PopupManager::LayerType::ANIMATION);
    opening->Init({FERRIS_WHEEL}, {});
    opening->Promise(true, true);
    opening->OfferOneMore(SingleDrawMethod::LOTTERY_TICKET, {});
    int shot = 10;  // two digits, so that the pictures sort in their order
    auto watch = [&shot, this](int pictures) {
        for (int i = 0; i < pictures; ++i, Run(0.5f)) Shoot("lottery_open_" + std::to_string(shot++));
    };
    watch(10);
    TapScreen();
    watch(11);
    SeeResults();
    watch(1);
    Tap("ResultDeco/UiButtonOk");
    Run(1);
    EXPECT_FALSE(findSeen("LotteryOpenAnimation"));
}

TEST_F(LotteryTest, FiveDrawsFillAStampCard) {
    OpenCounter();
    int jewels = UserDataManager::GetTotalJewel();
    Tap("LotteryGroup/Skin");
    Run(0.5f);
    Tap("UiLotteryPopup/PlayLotteryJewelButton");
    for (int draw = 1; draw < 5; ++draw) {
        SeeResults();
        Tap("ResultDeco/OneMoreBtn");
        ASSERT_TRUE(WaitFor([] { return !findSeen("ResultDeco/OneMoreBtn"); }));
    }
    SeeResults();
    EXPECT_FALSE(findSeen("ResultDeco/OneMoreBtn")) << "a full stamp card is shown before the next draw";
    Tap("ResultDeco/UiButtonOk");
    Run(0.5f);
    TapScreen();  // skips the pause before the stamps
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup/Ok")); }));
    Run(0.4f);
    Shoot("lottery_card_full");
    Tap("UiOkPopup/Ok");
    Run(2);
    EXPECT_EQ(UserDataManager::GetItemCount(TICKET), 2);
    EXPECT_FALSE(findSeen("UiStampCardPopup"));
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 250);
    EXPECT_EQ(LotteryRules::GetCurrentStampCount(), 0);

    Tap("LotteryGroup/Go");
    Run(0.5f);
    Tap("UiLotteryPopup/PlayLotteryTicketButton");
    SeeResults();
    Shoot("lottery_ticket_again");
    Tap("ResultDeco/UiButtonOk");
    Run(1);
    EXPECT_FALSE(findSeen("UiStampCardPopup")) << "tickets bring no stamps";
    EXPECT_EQ(UserDataManager::GetItemCount(TICKET), 1);
    Tap("LotteryGroup/Go");
    Run(0.5f);
    Tap("UiLotteryPopup/LotteryHistoryButton");
    Run(0.5f);
    Shoot("lottery_history");
}

TEST_F(LotteryTest, MissingTicketsAndJewelsAreReported) {
    OpenCounter(R"({"level": 12})");
    UserDataManager::UseItem(TICKET, 1);
    Tap("LotteryGroup/Go");
    Run(0.5f);
    EXPECT_FALSE(See("UiLotteryPopup/PlayLotteryTicketButton")->get<UiButton>()->interactable);
    UserDataManager::UseFreeJewel(UserDataManager::GetTotalJewel());
    Tap("UiLotteryPopup/PlayLotteryJewelButton");
    Run(0.5f);
    Shoot("lottery_shortage");
    EXPECT_TRUE(findSeen("UiInsufficientObjectPurchasePopup"));
    EXPECT_EQ(GameData::INSTANCE->lotteryData->singleHistories.size(), 0);
}

TEST_F(LotteryTest, TheLuckyBagStaysOnOfferWhileJewelsAreMissing) {
    OpenCounter(R"({"level": 12})");
    LookIntoBag();
    Tap("UiLuckyBagResultBuyPopup/YesBtn");
    Run(0.5f);
    EXPECT_TRUE(findSeen("UiInsufficientObjectPurchasePopup"));
    PressBack();
    Run(0.5f);
    EXPECT_TRUE(findSeen("UiLuckyBagResultBuyPopup"));

    Tap("UiLuckyBagResultBuyPopup/YesBtn");
    Run(0.5f);
    Pass(7 * 24 * 3600);
    Run(0.5f);
    for (const char* window :
         {"UiInsufficientObjectPurchasePopup", "UiLuckyBagResultBuyPopup", "UiLuckyBagPopup"})
        EXPECT_FALSE(findSeen(window)) << "last week's bag can't be bought any more";
}

TEST_F(LotteryTest, AQuickSecondTapDoesntBuyTheLuckyBag) {
    OpenCounter();
    LookIntoBag();
    Close("UiLuckyBagResultBuyPopup");
    Run(1);
    int before = UserDataManager::GetTotalJewel();
    for (int i = 0; i < 2; ++i) {
        Tap(Vec2{250, 465});  // first the counter, then the button that buys the bag
        Run(0.35f);
    }
    See("UiLuckyBagPopup");
    EXPECT_EQ(UserDataManager::GetTotalJewel(), before);
}

TEST_F(LotteryTest, TheLotteryAndTheLuckyBagCanBeClosed) {
    OpenCounter();
    SettingHolder::INSTANCE->FindByKey("lottery_lock_enabled")->value = 1;
    UiShopArea::instance->InitContents();
    Run(0.5f);
    Shoot("lottery_closed");
    EXPECT_FALSE(findSeen("LotteryGroup/Go"));
    EXPECT_NE(tapObstacle(*See("LotteryGroup/Skin")), "");
    Tap(Vec2{200, 300});  // the lucky bag
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiLuckyBagPopup"));
    Tap("VideoLotteryGroup");
    Run(0.5f);
    EXPECT_TRUE(findSeen("UiVideoDecoLotteryPopup"));
}

TEST_F(LotteryTest, ADrawWhoseAnswerWasLostHappensOnce) {
    OpenCounter();
    SetFaults(R"([{"path": "api/v1/lottery/single/purchase", "lost": true}])");
    Tap("LotteryGroup/Go");
    Run(0.5f);
    Tap("UiLotteryPopup/PlayLotteryJewelButton");
    SeeResults();
    int deco = GameData::INSTANCE->lotteryData->singleHistories[0]->decoId;
    OpenAgain();
    ASSERT_EQ(GameData::INSTANCE->lotteryData->singleHistories.size(), 1);
    EXPECT_EQ(GameData::INSTANCE->lotteryData->singleHistories[0]->decoId, deco);
    EXPECT_EQ(LotteryRules::GetCurrentStampCount(), 1);
}

TEST_F(LotteryTest, ARefusedDrawLeavesTheInputUnblocked) {
    OpenCounter();
    SetFaults(R"([{"path": "api/v1/lottery/lucky-bag/draw", "status": 400, "errorCode": 53}])");
    Tap("LuckyBagGroup");
    Run(0.5f);
    Tap("UiLuckyBagPopup/NotBuyBody/PlayLuckyBagButton");
    Finish();
    Run(1);
    EXPECT_FALSE(BlockLayer::HasKey("luckyBag"));
    EXPECT_FALSE(findSeen("LuckyBagOpenAnimation"));
    EXPECT_TRUE(TakeComplaint("lucky-bag/draw failed"));
}

TEST_F(LotteryTest, TheLuckyBagIsLookedIntoAndBought) {
    OpenCounter();
    int jewels = UserDataManager::GetTotalJewel();
    LookIntoBag();
    Shoot("lottery_bag_offer");
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels) << "a look into the bag is free";
    Tap("UiLuckyBagResultBuyPopup/UiCloseButton");
    Run(0.5f);
    Shoot("lottery_bag_open");

    Tap("LuckyBagGroup");
    Run(0.5f);
    Shoot("lottery_bag_later");
    Tap("UiLuckyBagPopup/Body/PlayLuckyBagButton");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiLuckyBagPurchasedPopup/OkBtn")); }));
    Run(0.8f);
    Shoot("lottery_bag_bought");
    Tap("UiLuckyBagPurchasedPopup/OkBtn");
    Run(1);
    Shoot("lottery_bag_stamp");
    Run(3);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - LotteryRules::GetLuckyBagJewelCost());
    Ref<LotteryLuckyBagHistory> bag = GameData::INSTANCE->lotteryData->luckyBagHistories[0];
    EXPECT_TRUE(bag->isPurchased);
    for (int deco : bag->decoIds) EXPECT_GT(UserDataManager::GetDecoCount(deco), 0);
    Tap("UiStampCardPopup/UiCloseButton");
    Run(0.5f);
    Tap("LuckyBagGroup");
    Run(0.5f);
    Shoot("lottery_bag_taken");
    Tap("UiLuckyBagPopup/LuckyBagHistoryButton");
    Run(0.5f);
    Shoot("lottery_bag_history");
    Close("UiLotteryHistoryPopup");
    Close("UiLuckyBagPopup");
    Pass(7 * 86400);
    Run(0.1f);
    EXPECT_EQ(shownText(*See("LuckyBagGroup/Message")), "A new one is here!");
}

TEST_F(LotteryTest, ThreeVideosADayCanBeWatched) {
    OpenCounter();
    for (int left = 3; left > 0; --left) {
        EXPECT_EQ(shownText(*See("VideoLotteryGroup/Message")), std::to_string(left) + " of 3 left today");
        Tap("VideoLotteryGroup");
        Run(0.5f);
        Tap("UiVideoDecoLotteryPopup/PlayWatchVideoButton");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
        Tap("DesktopVideo/Close");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
        Run(1.5f);
        if (left == 3) Shoot("lottery_video_box");
        for (int i = 0; i < 60 && !findSeen("BoxOpenAnimation/All/Ok"); ++i) TapScreen();
        Run(0.5f);
        if (left == 3) Shoot("lottery_video_won");
        Tap("BoxOpenAnimation/All/Ok");
        Run(2);
    }
    Shoot("lottery_videos_over");
    Tap("VideoLotteryGroup");
    Run(0.5f);
    EXPECT_FALSE(See("UiVideoDecoLotteryPopup/PlayWatchVideoButton")->get<UiButton>()->interactable);
    Shoot("lottery_video_tomorrow");
    Tap("UiVideoDecoLotteryPopup/VideolotteryHistoryButton");
    Run(0.5f);
    Shoot("lottery_video_history");
}

// The server draws with this function; the odds are those that players read.
TEST_F(LotteryTest, AHundredThousandDrawsMatchTheOddsOnTheScreen) {
    constexpr int DRAWS = 100000;
    OpenCounter();
    Tap("LotteryGroup/Go");
    Run(0.5f);
    Tap("UiLotteryPopup/LotteryProbabilityButton");
    Run(0.5f);
    std::map<std::pair<int, bool>, int> kinds;
    std::map<int, int> decos;
    for (int i = 0; i < DRAWS; ++i) {
        int deco = LotteryKind::DrawDeco();
        ++decos[deco];
        ++kinds[{DecoHolder::INSTANCE->FindRarity(deco),
                 LotteryHolder::INSTANCE->FindByDecoId(deco)->pickup}];
    }
    // Four standard deviations: chance hardly ever exceeds them.
    auto spread = [](double part) { return 4 * std::sqrt(DRAWS * part * (1 - part)); };
    const std::pair<const char*, std::pair<int, bool>> rows[] = {
        {"PickupUR", {4, true}}, {"NormalUR", {4, false}}, {"PickupSR", {3, true}}, {"NormalSR", {3, false}}};
    for (const auto& [row, kind] : rows) {
        double shown = std::stod(shownText(*See("LotteryOdds/" + std::string(row) + "/Odds"))) / 100;
        EXPECT_NEAR(kinds[kind], DRAWS * shown, spread(shown)) << row;
        List<Ref<Lottery>> lineup = LotteryKind{kind.first, kind.second}.FindDecoLotteries(0);
        double each = shown / lineup.size();
        for (const Ref<Lottery>& deco : lineup)
            EXPECT_NEAR(decos[deco->deco_id], DRAWS * each, spread(each)) << deco->deco_id;
    }
}
