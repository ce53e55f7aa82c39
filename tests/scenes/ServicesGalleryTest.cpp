#include "ServicesStage.h"
#include "app/services/Offerwall.h"
#include "core/services/RewardedVideos.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"
#include "scenes/DesktopOfferwall.h"
#include "scenes/DesktopVideo.h"
#include "scenes/DesktopVideos.h"
#include "scenes/ServicePopups.h"
#include "scenes/UiRecommendedGamesPopup.h"
#include "scenes/UiRewardVideoPopup.h"
#include "scenes/UiVideoQuestion.h"
#include "scenes/UiWebViewPopup.h"
#include "ui/popups/UiYesNoPopup.h"

// To look at: build/shots/services_*.png, in each language.
class ServicesGalleryTest : public ServicesStage, public testing::WithParamInterface<Lang> {
protected:
    void SetUp() override {
        ServicesStage::SetUp();
        Speak(GetParam());
    }
    void Show(const std::string& name) { Shoot(name, GetParam()); }
};
INSTANTIATE_TEST_SUITE_P(Languages, ServicesGalleryTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(ServicesGalleryTest, Videos) {
    provided<RewardedVideos> = make<DesktopVideos>();
    ServicePopups::CreateRewardVideoPopup(RewardVideoType::CROP_SHORTEN, {});
    Engine::run(4);
    Show("video");
    Engine::run(5);
    Show("video_end");
    destroy(findFirst<DesktopVideo>()->object);
    Show("video_waiting");
    provided<RewardedVideos> = nullptr;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto question = ServicePopups::CreateVideoQuestion(
        "VideoQuestion", {.video = RewardVideoType::PICNIC_ITEM_RELOAD,
                          .note = texts.GetText("popup_picnic_reload_note", 3),
                          .remaining = texts.GetText("popup_picnic_reload_remaining_count", 2)});
    question->object.get<UiYesNoPopup>()->SetTitleFromKey("picnic_other_wish");
    question->from->sprite = sprite("picnic_point_1");
    question->to->sprite = sprite("icon_help");
    Show("video_question");
}

TEST_P(ServicesGalleryTest, WebPages) {
    const char* const languages[] = {"", "_ja", "_zh_tw"};
    std::istringstream lines(readText("Text/notice" + std::string(languages[int(GetParam())]) + ".txt"));
    std::string page;
    for (std::string line; std::getline(lines, line);)
        page += line.starts_with("■") ? "<h2>" + line.substr(4) + "</h2>" : "<p>" + line + "</p>";
    Serve("/notice", page + "<a href='/more'>" + LocalizeHolder::INSTANCE->GetText("common_check") + "</a>");
    auto popup = ServicePopups::CreateWebViewPopup(LocalizeHolder::INSTANCE->GetText("popup_news_title"),
                                                   At("/notice"), true);
    popup->Load();
    ASSERT_TRUE(WaitFor([&] { return !popup->loading->shown(); }));
    Show("page");
    popup->OnPageFailed("no server");
    Show("page_failed");
}

TEST_P(ServicesGalleryTest, Announcements) {
    DesktopOfferwall().ShowContent("Farm_Announce");
    Show("announcement");
}

TEST_P(ServicesGalleryTest, OtherGames) {
    auto popup = popups->CreatePopup<UiRecommendedGamesPopup>(true);
    List<Ref<RecommendedGameData>> games;
    Map<std::string, Ref<Sprite>> pictures;
    for (const char* name : {"title_background", "title_logo", "loading_card", "title_background"}) {
        auto game = make<RecommendedGameData>();
        for (const char* language : {"en", "ja", "zhTw"}) game->imageLink.set(language, name);
        games.add(game);
        pictures.set(name, sprite(name));
    }
    popup->Init(GetParam(), games, pictures);
    Show("games");
    destroy(popup->object);
    popups->CreatePopup<UiRecommendedGamesPopup>(true)->Init(GetParam(), {}, {});
    Show("no_games");
}
