#include "ServicesStage.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ServerData.h"
#include "engine/base/Resources.h"
#include "engine/scene/Templates.h"
#include "scenes/RecommendedGameBanner.h"
#include "scenes/RecommendedGamesManager.h"
#include "scenes/UiRecommendedGamesPopup.h"
#include "ui/popups/UiPopupScript.h"

class RecommendedGamesTest : public ServicesStage {
protected:
    void SetUp() override {
        ServicesStage::SetUp();
        GameData::INSTANCE->localSaveData->serverData->recommendedGameJsonUrl = At("/games.json");
        games = newObject("Games")->add<RecommendedGamesManager>();
        games->popupTemplate = findTemplate("UiRecommendedGamesPopup")->get<UiRecommendedGamesPopup>();
    }
    Handle<UiRecommendedGamesPopup> Open() {
        games->OnBtnRecommendedGames();
        return popups->GetPopup<UiRecommendedGamesPopup>()->object.get<UiRecommendedGamesPopup>();
    }
    int Banners(Handle<UiRecommendedGamesPopup> popup) {
        return popup->object.all<RecommendedGameBanner>().size();
    }
    Handle<RecommendedGamesManager> games;
};

TEST_F(RecommendedGamesTest, BannersComeOnceAndStay) {
    std::atomic<int> questions = 0;
    server.Get("/games.json", [&](const httplib::Request&, httplib::Response& answer) {
        ++questions;
        answer.set_content(R"({"recommendGames":[{"link":{"en":"https://a.example"},"imageLink":{"en":")" +
                               At("/a.png") + R"("},"updatedAt":1},{"link":{},"imageLink":{"en":")" +
                               At("/broken.png") +
                               R"("}},{"link":{"ja":"https://c.example"},"imageLink":{}}]})",
                           "application/json");
    });
    Serve("/a.png", readText("web/pack_art_fair.png"), "image/png");
    Serve("/broken.png", "no picture", "image/png");
    auto popup = Open();
    EXPECT_TRUE(popup->loadingImage->shown());
    destroy(popup->object);  // closed while the list is still being fetched
    Engine::run(0.02f);
    popup = Open();
    ASSERT_TRUE(WaitFor([&] { return Banners(popup) == 1; }));
    EXPECT_FALSE(popup->loadingImage->shown() || popup->errorMessageText->shown());
    popup->object.get<UiPopupScript>()->Close();
    Engine::run(0.1f);
    popup = Open();
    EXPECT_EQ(Banners(popup), 1);  // the list is kept
    EXPECT_EQ(questions, 1);
}

TEST_F(RecommendedGamesTest, WithoutAnyThePopupSaysSoAndAsksAgainNextTime) {
    auto popup = Open();
    ASSERT_TRUE(WaitFor([&] { return popup->errorMessageText->shown(); }));
    EXPECT_FALSE(popup->loadingImage->shown());
    popup->object.get<UiPopupScript>()->Close();
    Engine::run(0.1f);
    Serve("/games.json", R"({"recommendGames":[]})", "application/json");
    popup = Open();
    EXPECT_TRUE(popup->loadingImage->shown());
    EXPECT_TRUE(WaitFor([&] { return popup->errorMessageText->shown(); }));
}
