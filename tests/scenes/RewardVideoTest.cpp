#include "ServicesStage.h"
#include "core/GameData.h"
#include "core/services/RewardedVideos.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/draw/Text.h"
#include "engine/scene/Search.h"
#include "scenes/DesktopVideo.h"
#include "scenes/DesktopVideos.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiRewardVideoPopup.h"
#include "scenes/UiVideoQuestion.h"
#include "ui/buttons/UiButton.h"
#include "ui/buttons/UiVideoButton.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

class RewardVideoTest : public ServicesStage {
protected:
    void Offer(const Ref<RewardedVideos>& by) {
        provided<RewardedVideos> = by;
        answers.clear();
        popup = ServicePopups::CreateRewardVideoPopup(
            RewardVideoType::VIDEO_LOTTERY,
            {popups, [this](bool isEarned) { answers += isEarned ? "yes " : "no "; }});
        Engine::run(0.1f);
    }
    void TearDown() override {
        ServicesStage::TearDown();
        provided<RewardedVideos> = nullptr;
    }
    Handle<UiRewardVideoPopup> popup;
    std::string answers;
};

namespace {

// A service whose events the test raises by itself.
struct SilentVideos : RewardedVideos {
    void Show(const std::string& placement) override { asked = placement; }
    std::string asked;
};

}  // namespace

TEST_F(RewardVideoTest, WatchingToTheEndEarnsTheRewardAndLeavingDoesNot) {
    Offer(make<DesktopVideos>());
    Engine::run(9);
    ASSERT_TRUE(findFirst<DesktopVideo>());
    EXPECT_EQ(answers, "");
    findFirst<DesktopVideo>()->OnBtnClose();
    Engine::run(0.1f);
    EXPECT_EQ(answers, "yes ");
    EXPECT_FALSE(popup);

    Offer(make<DesktopVideos>());
    Engine::run(2);
    findFirst<DesktopVideo>()->OnBtnClose();
    Engine::run(0.1f);
    EXPECT_EQ(answers, "no ");
    EXPECT_FALSE(popup);
}

TEST_F(RewardVideoTest, ALateRewardCountsOnce) {
    auto videos = make<SilentVideos>();
    Offer(videos);
    EXPECT_EQ(videos->asked, "VideoLottery");
    EXPECT_EQ(UiRewardVideoPopup::PlacementOf(RewardVideoType::INVALID), "DefaultRewardedVideo");
    videos->onClosed.raise();
    Engine::run(0.2f);
    videos->onRewarded.raise("VideoLottery");
    videos->onClosed.raise();
    Engine::run(0.1f);
    EXPECT_EQ(answers, "yes ");
}

TEST_F(RewardVideoTest, ThePopupSaysThatItWaitsForALateReward) {
    auto videos = make<SilentVideos>();
    Offer(videos);
    EXPECT_FALSE(popup->objTextReward->shown());
    videos->onClosed.raise();
    Engine::run(4);
    EXPECT_TRUE(popup->objTextReward->shown());
    EXPECT_EQ(answers, "");
    Engine::run(2);
    EXPECT_EQ(answers, "no ");
    EXPECT_FALSE(popup);
}

TEST_F(RewardVideoTest, AVideoThatNeverBeginsCanBeGivenUp) {
    Offer(make<SilentVideos>());
    Engine::run(4);
    EXPECT_FALSE(popup->objCloseButton->shown());
    Engine::run(2);
    EXPECT_TRUE(popup->objCloseButton->shown());
    popup->OnBtnClose();
    Engine::run(0.1f);
    EXPECT_EQ(answers, "no ");
}

TEST_F(RewardVideoTest, AFailureSaysWhyAndWhenToTryAgain) {
    struct {
        int code;
        const char *reason, *next;
    } cases[] = {
        {526, "daily_cap_reached", "tomorrow"}, {509, "no_ads", "later"}, {777, "undefined", "later"}};
    for (auto& each : cases) {
        auto videos = make<SilentVideos>();
        Offer(videos);
        videos->onShowFailed.raise(each.code);
        Engine::run(0.1f);
        auto message = popups->GetPopup<UiOkPopup>();
        ASSERT_TRUE(message);
        EXPECT_EQ(message->bodyTextArea->text,
                  LocalizeHolder::INSTANCE->GetText("reward_video_error_" + std::string(each.reason)) + "\n" +
                      LocalizeHolder::INSTANCE->GetText("reward_video_try_again_" + std::string(each.next)));
        message->Close();
        Engine::run(0.1f);
        EXPECT_EQ(answers, "no ");
        EXPECT_FALSE(popup);
    }
}

TEST_F(RewardVideoTest, AQuestionPlaysItsVideoWhenOneIsReady) {
    int watched = 0;
    bool isOffered = true;
    RewardVideosEntity& videos = *GameData::INSTANCE->rewardVideoCountLimitData;
    provided<RewardedVideos> = make<DesktopVideos>();
    auto ask = [&] {
        auto question =
            ServicePopups::CreateVideoQuestion("VideoQuestion", {.video = RewardVideoType::PICNIC_ITEM_RELOAD,
                                                                 .note = "Another wish",
                                                                 .remaining = "2 left",
                                                                 .onWatched = {popups, [&] { ++watched; }},
                                                                 .isOffered = [&] { return isOffered; }});
        Engine::run(0.5f);
        return question;
    };
    auto answer = [](const Handle<UiVideoQuestion>& question) {
        question->object.get<UiYesNoPopup>()->OnClickOK();
        Engine::run(0.5f);
    };

    auto question = ask();
    EXPECT_EQ(question->remaining->text, "2 left");
    auto button = question->button->object.get<UiButton>();
    EXPECT_FALSE(button->interactable);
    videos.enabled = true;
    Engine::run(1.1f);
    EXPECT_TRUE(button->interactable);
    answer(question);
    Engine::run(9);
    findFirst<DesktopVideo>()->OnBtnClose();
    Engine::run(0.1f);
    EXPECT_EQ(watched, 1);

    question = ask();
    isOffered = false;  // changes between two checks of the button
    answer(question);
    EXPECT_FALSE(findFirst<UiRewardVideoPopup>());
    ASSERT_TRUE(findFirst<UiOkPopup>());
    isOffered = true;
    Engine::run(0.2f);
    findFirst<UiOkPopup>()->object.get<UiPopupScript>()->Close();

    answer(ask());  // a video that is left early brings nothing
    Engine::run(2);
    findFirst<DesktopVideo>()->OnBtnClose();
    Engine::run(0.5f);
    EXPECT_EQ(watched, 1);
}
