#include "UiStage.h"
#include "ui/BlockLayer.h"
#include "ui/UiOkPopup.h"
#include "ui/UiYesNoPopup.h"

// To look at: build/shots/ui_*.png, in each language.
class GalleryTest : public UiStage, public testing::WithParamInterface<Lang> {
protected:
    void SetUp() override {
        UiStage::SetUp();
        Speak(GetParam());
    }
    void Show(const std::string& name) {
        Engine::run(0.5f);
        const char* const languages[] = {"en", "ja", "zh_tw"};
        Shoot("ui_" + name + "_" + languages[int(GetParam())]);
    }
};
INSTANTIATE_TEST_SUITE_P(Languages, GalleryTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(GalleryTest, Dialogs) {
    auto question = popups->CreateYesNoPopup({});
    question->SetTitleFromKey("common_download");
    question->SetBodyTextFromKey("common_download_body", 12);
    question->SetYesButtonTextFromKey("common_download_start");
    Show("question");
    question->Close();
    BlockLayer::On("NetworkError", BlockLayer::Type::Popup,
                   LocalizeHolder::INSTANCE->GetText("common_network_error_mes"),
                   LocalizeHolder::INSTANCE->GetText("common_network_error_title"));
    Show("error");
}
