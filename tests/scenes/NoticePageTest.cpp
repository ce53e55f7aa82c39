#include "ScenesTest.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "scenes/AboutButton.h"
#include "scenes/UiWebViewPopup.h"
#include "scenes/services/LinkTargets.h"
#include "ui/popups/UiPopupScript.h"

class NoticePageTest : public ScenesTest {
protected:
    std::string Shown() {
        for (int i = 0; i < 200 && !IsLoaded(); ++i) {
            Finish();
            Engine::run(0.05f);
        }
        Handle<UiPopupScript> popup = popups->GetPopup<UiWebViewPopup>();
        std::string text = popup ? shownText(popup->object) : "no popup";
        if (popup) popup->Close();
        Engine::run(0.1f);
        return text;
    }
    bool IsLoaded() const {
        Handle<UiPopupScript> popup = popups->GetPopup<UiWebViewPopup>();
        return popup && !popup->object.get<UiWebViewPopup>()->loading->shown();
    }
};

TEST_F(NoticePageTest, TheServersNewsAndThePagesAboutTheGameOpenInTheGame) {
    Enter();
    service<LinkTargets>().ShowNoticePopup();
    EXPECT_NE(Shown().find("Nothing withers here."), std::string::npos);

    auto terms = instantiate(findTemplate("AboutButton"))->get<AboutButton>();
    terms->uiText->text = "Rules of the house";
    terms->OnClick();
    std::string page = Shown();
    EXPECT_NE(page.find("Rules of the house"), std::string::npos) << page;
    EXPECT_EQ(page.find("could not be opened"), std::string::npos) << page;
}
