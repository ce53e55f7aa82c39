#include "UiStage.h"
#include "engine/draw/Sprite.h"
#include "ui/AssetDownloadOverlay.h"
#include "ui/BlockLayer.h"
#include "ui/LoadingOverlay.h"
#include "ui/ReceivedOkPopupContent.h"
#include "ui/SlidingNotificationManager.h"
#include "ui/UiButtonListPopup.h"
#include "ui/UiOkPopup.h"
#include "ui/UiPopupScript.h"
#include "ui/UiYesNoPopup.h"

// To look at: build/shots/ui_*.png, in each language.
class GalleryTest : public UiStage, public testing::WithParamInterface<Lang> {
protected:
    void SetUp() override {
        UiStage::SetUp();
        Speak(GetParam());
    }
    void Show(const std::string& name) {
        Engine::run(0.4f);
        const char* const languages[] = {"en", "ja", "zh_tw"};
        Shoot("ui_" + name + "_" + languages[int(GetParam())]);
    }
    static std::string Text(const std::string& key) { return LocalizeHolder::INSTANCE->GetText(key); }
};
INSTANTIATE_TEST_SUITE_P(Languages, GalleryTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(GalleryTest, Controls) {
    auto controls = instantiate(findTemplate("Controls"));
    controls->setIndex(0);
    Show("controls");
}

TEST_P(GalleryTest, Popups) {
    auto question = popups->CreateYesNoPopup({});
    question->SetTitleFromKey("common_download");
    question->SetBodyTextFromKey("common_download_body", 12);
    question->SetYesButtonTextFromKey("common_download_start");
    Show("question");
    question->Close();

    auto received = popups->CreateReceivedOkPopupContent();
    received->Init(Text("popup_inbox_mes_received_info"), 3, sprite("icon_present"));
    auto message = popups->CreateOkPopup();
    message->SetTitleFromKey("common_quest_clear");
    message->SetContent(received->object);
    Show("received");
    message->Close();

    auto choice = popups->CreatePopup<UiButtonListPopup>(true);
    choice->object.get<UiPopupScript>()->SetTitle(Text("common_check"));
    choice->Init({1, 2, 3, 4}, {}, true, [](int rarity) { return Text("rarity_" + std::to_string(rarity)); });
    Show("choice");
}

TEST_P(GalleryTest, Blocker) {
    BlockLayer::On("request");
    Show("busy");
    BlockLayer::On("load", BlockLayer::Type::Loading);
    Show("loading");
    auto loading = BlockLayer::Instance()->loadingPanel;
    loading->Init();
    loading->SetTargetProgress(0.65f);
    BlockLayer::On("asset_download", BlockLayer::Type::AssetDownload);
    Engine::run(0.1f);
    BlockLayer::GetAssetDownloadOverlay()->Init();
    BlockLayer::GetAssetDownloadOverlay()->SetTargetProgress(0.3f);
    Show("loading_card");
    BlockLayer::Create();
    BlockLayer::On("farm", BlockLayer::Type::MoveFarm, "ミンゼリの農場");
    Show("move_farm");
    BlockLayer::On("NetworkError", BlockLayer::Type::Popup, Text("common_network_error_mes"),
                   Text("common_network_error_title"));
    Show("error");
}

TEST_P(GalleryTest, Banners) {
    for (int id : {1, 2})
        SlidingNotificationManager::Instance->ShowNotification(Text("common_quest_clear"),
                                                               Text("card_" + std::to_string(id)));
    Engine::run(0.8f);
    Show("banners");
}
