#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/QuestEntity.h"
#include "core/services/RewardedVideos.h"
#include "core/tables/QuestHolder.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "features/quests/QuestManager.h"
#include "net/wire/QuestApi.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/controls/BadgeCount.h"
#include "ui/rewards/BoxOpenAnimation.h"

class QuestsTest : public GameStage {
protected:
    void OpenQuests() {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BtnQuests")); }));
        Tap("BtnQuests");
        Run(1.2f);
    }
    void Collect(const std::string& panel) {
        Tap(panel + "/Normal/Collect");
        Finish();
    }
    void Finish() {
        ASSERT_TRUE(WaitFor([] { return !BlockLayer::IsOn(); }));
        Run(0.1f);
    }
    void OpenBox() {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
        auto box = findSeen("BoxOpenAnimation")->get<BoxOpenAnimation>();
        ASSERT_TRUE(WaitFor([&] {
            box->OnUserTap();
            return box->btnEndItemsOk->active();
        }));
        Tap("BoxOpenAnimation/All/Ok");
        Run(1);
    }
    // Compares with what the server has counted. The game's own list stays as it is.
    void ExpectServerToAgree() {
        Ref<GetQuestListRes> counted = Ask(Api::GetQuestList, {});
        EXPECT_EQ(Progress(UserDataManager::GetQuestData()), Progress(counted->quests));
    }
    static std::string Progress(const List<Ref<QuestData>>& quests) {
        std::string all;
        for (const Ref<QuestData>& quest : quests)
            all += std::to_string(quest->id) + ":" + std::to_string(quest->progress) + " ";
        return all;
    }
    static Ref<QuestData> Quest(int place) { return UserDataManager::FindQuestDataByIndex(place); }
    static int Badge() { return QuestManager::instance->finishedQuestsCount->count; }
};

TEST_F(QuestsTest, FinishedQuestsPayAndFillTheBox) {
    Open(R"({"level": 12, "quests": {"121": 17, "112": 3, "204": 20}, "questPoints": 6})");
    EXPECT_EQ(Badge(), 3);  // also counts the quest that a video completes
    OpenQuests();
    Shoot("quests");
    int coins = UserDataManager::GetCoin();
    Collect("Panel0");
    EXPECT_TRUE(findSeen("Panel0/Normal")) << "the next quest comes at once, without a wait to shorten";
    Run(0.5f);
    Shoot("quests_collected");
    EXPECT_EQ(UserDataManager::GetCoin(), coins + 90);
    EXPECT_NE(Quest(0)->id, 121);
    EXPECT_TRUE(WaitFor([] { return findSeen("UiQuestPopup/Total")->get<Text>()->text == "7/10"; }));

    Collect("Panel2");  // three points fill the box
    EXPECT_GT(UserDataManager::GetCoin(), coins + 90);
    OpenBox();
    Shoot("quests_next_box");
    EXPECT_NE(shownText(*See("UiQuestPopup")).find("0/"), std::string::npos);
    EXPECT_EQ(Badge(), 1);
    ExpectServerToAgree();
}

TEST_F(QuestsTest, ABoxOpensThoughThePopupIsClosed) {
    Open(R"({"level": 12, "quests": {"121": 15}, "questPoints": 9})");
    OpenQuests();
    Collect("Panel0");
    Tap("UiQuestPopup/UiCloseButton");
    OpenBox();
    EXPECT_FALSE(findSeen("UiQuestPopup"));
}

TEST_F(QuestsTest, ADroppedQuestIsReplacedAfterAWaitOrForJewels) {
    Open(R"({"level": 12, "jewels": 500, "quests": {"121": 3}})");
    OpenQuests();
    Tap("Panel0/Normal/Trash");
    Run(0.5f);
    Tap("UiYesNoPopup/Yes");
    Finish();
    Run(0.5f);
    EXPECT_NE(Quest(0)->id, 121);
    EXPECT_GT(Quest(0)->unlockEndTime, CommonUtil::DeviceTime());
    Shoot("quests_waiting");
    int jewels = UserDataManager::GetTotalJewel();
    Tap("Panel0/Waiting/TimeShortenButton");
    Run(0.5f);
    Tap("TimeShortenDialogPopup/BtnUseCurrency");
    Finish();
    EXPECT_TRUE(findSeen("Panel0/Normal"));
    EXPECT_LT(UserDataManager::GetTotalJewel(), jewels);
    ExpectServerToAgree();
}

TEST_F(QuestsTest, VideoQuestsPayUntilTheirLimitIsReached) {
    Open(R"({"level": 12})");
    OpenQuests();
    int jewels = UserDataManager::GetTotalJewel();
    for (int watched = 0; findSeen("UiAdQuestPanel/Watch") && watched < 20; ++watched) {
        Tap("UiAdQuestPanel/Watch");
        Run(1);
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
        Tap("DesktopVideo/Close");
        ASSERT_TRUE(WaitFor([] { return !findSeen("UiRewardVideoPopup"); }));
        Finish();
        Run(1);
    }
    Shoot("quests_rest");
    EXPECT_GT(UserDataManager::GetTotalJewel(), jewels);
    EXPECT_FALSE(UserDataManager::AreRewardVideoQuestsAvailable());
}

TEST_F(QuestsTest, WithoutVideosTheirQuestsSaySo) {
    Open(R"({"level": 12})");
    OpenQuests();
    struct NoVideos : RewardedVideos {
        bool AreRewardVideosAvailable() const override { return false; }
    };
    Ref<RewardedVideos> videos = std::exchange(provided<RewardedVideos>, make<NoVideos>());
    Run(0.6f);
    Shoot("quests_no_videos");
    EXPECT_TRUE(findSeen("UiAdQuestPanel/MsgNoStock"));
    EXPECT_FALSE(findSeen("UiAdQuestPanel/Watch"));
    provided<RewardedVideos> = videos;
    Run(0.6f);
    EXPECT_TRUE(findSeen("UiAdQuestPanel/Watch"));
}

TEST_F(QuestsTest, QuestsAreCountedWhileThePopupIsOpen) {
    Open(R"({"level": 12, "quests": {"121": 13, "122": 1}})");
    OpenQuests();
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_SPECIFIC, 10101, 1);
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_SPECIFIC, 10999, 1);
    EXPECT_FALSE(findSeen("Panel0/Normal/Collect"));
    UserDataManager::RaiseQuestEvent(QuestType::ITEM_SPECIFIC, 10101, 4);
    EXPECT_EQ(Quest(0)->progress, 18);
    Run(1);
    EXPECT_TRUE(findSeen("Panel0/Normal/Collect"));
    EXPECT_TRUE(findSeen("SlidingNotification"));
    EXPECT_EQ(Badge(), 2);
    Shoot("quests_done");
}

// Presents from the inbox count for quests in the game just as on the server.
TEST_F(QuestsTest, PresentsCountOnBothSides) {
    Open(R"({"level": 12, "quests": {"172": 0, "182": 0, "161": 0}, "inbox": [
        {"presentType": 102, "presentCount": 300, "message": "Coins."},
        {"presentType": 202, "presentCode": 3000300, "presentCount": 1, "message": "A decoration."},
        {"presentType": 301, "presentCode": 4, "presentCount": 1, "message": "A box!"}]})");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BtnInbox")); }));
    Tap("BtnInbox");
    Run(0.5f);
    Tap("UiInboxPopup/BtnTakeAll");
    ASSERT_TRUE(WaitFor([] { return Quest(1)->progress == 1; }));
    Finish();
    ExpectServerToAgree();
}

TEST_F(QuestsTest, TheWordsFitInEveryLanguage) {
    for (Lang language : {Lang::JA, Lang::ZH_TW}) {
        Open(R"({"level": 12, "quests": {"127": 6, "203": 1, "204": 20}})", language);
        OpenQuests();
        Shoot(language == Lang::JA ? "quests_ja" : "quests_zh_tw");
    }
}
