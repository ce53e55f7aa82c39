#include <cstdlib>
#include <sstream>

#include "GameStage.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "features/story/FAQText.h"
#include "features/story/StoryPopups.h"
#include "features/story/UiCharaTalkPopup.h"
#include "features/story/UiHelpPopup.h"
#include "features/story/UiHelpPopupListButton.h"
#include "features/story/UiHelpPopupListPopup.h"
#include "features/story/UiHintPopup.h"
#include "features/story/UiNarration.h"
#include "ui/popups/UiPopupScript.h"

// Whatever explains the game, read as a player does.
class ReadingTest : public GameStage {
protected:
    static constexpr int FIELDS_HELP = 1, SEA_HELP = 21;
};

TEST_F(ReadingTest, AHelpIsLeafedThroughAndClosedOnItsLastPage) {
    Open();
    int closed = 0;
    StoryPopups::CreateInitHelpPopup(FIELDS_HELP)->AddOnCloseListener({popups, [&closed] { ++closed; }});
    Run(0.5f);
    EXPECT_FALSE(findSeen("BtnOk"));
    EXPECT_FALSE(findSeen("BtnPrevArrow"));
    Tap("BtnNext");
    Run(1);
    EXPECT_FALSE(findSeen("BtnNextArrow"));
    PressBack();  // to the first page
    Run(1);
    EXPECT_TRUE(findSeen("BtnNext"));
    Tap("BtnNextArrow");
    Run(1);
    Tap("BtnOk");
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(findSeen("UiHelpPopup"));

    StoryPopups::CreateInitHelpPopup(SEA_HELP)->AddOnCloseListener({popups, [&closed] { ++closed; }});
    Run(0.5f);
    EXPECT_TRUE(findSeen("BtnOk"));  // its only page
    PressBack();
    EXPECT_EQ(closed, 2);
}

TEST_F(ReadingTest, APictureFitsItsPageAndIsNeverEnlarged) {
    struct {
        Vec2 picture, shown;
    } cases[] = {{{2000, 500}, {1000, 250}}, {{300, 200}, {300, 200}}, {{500, 1600}, {250, 800}}};
    for (const auto& each : cases) EXPECT_EQ(UiHelpPopupPage::Fit(each.picture, {1000, 800}), each.shown);
}

TEST_F(ReadingTest, HelpsOfToldStoriesCanBeReadAgain) {
    Open(R"({"stories": [3, 21, 22]})");
    auto list = UiHelpPopupListPopup::ShowSeen();
    List<int> shown;
    for (const auto& button : list->object.all<UiHelpPopupListButton>()) shown.add(button->helpPopId);
    EXPECT_TRUE(shown.has(1) && shown.has(21) && shown.has(22))
        << "the first help, and those of stories 21 and 22";
    EXPECT_FALSE(shown.has(23)) << "story 23 hasn't been told";
    Run(0.5f);
    Tap("UiHelpPopupListButton#1");
    EXPECT_TRUE(findSeen("UiHelpPopup"));
}

TEST_F(ReadingTest, TheFaqNamesTheCurrentRules) {
    Open();
    auto questions = popups->CreatePopup(findTemplate("UiFAQPopup")->get<UiPopupScript>(), true);
    std::string text = questions->object.below<FAQText>()->loadTextFileText->text;
    EXPECT_EQ(text.find("{{"), text.npos);
    EXPECT_NE(text.find(LocalizeHolder::INSTANCE->GetPicnicPointHelpText().substr(0, 12)), text.npos);
}

// To look at: build/shots/story_*.png. STORIES="101 42" draws these talks, HELPS="13 14" these helps.
class ReadingGallery : public ReadingTest, public testing::WithParamInterface<Lang> {
protected:
    void Draw(const std::string& name) {
        static const char* const languages[] = {"en", "ja", "zh_tw"};
        Shoot("story_" + name + "_" + languages[int(GetParam())]);
    }
};
INSTANTIATE_TEST_SUITE_P(Languages, ReadingGallery, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(ReadingGallery, Draws) {
    Open(R"({"level": 12, "coins": 12480, "stories": [3, 4, 21, 22, 23, 24, 31, 32]})", GetParam());
    const char* chosen = std::getenv("STORIES");
    std::istringstream talks(chosen ? chosen : "3 42 101");
    for (int talk; talks >> talk;) {
        auto popup = StoryPopups::CreateConversationPopup();
        popup->Init(talk);
        Run(1.2f);
        for (int page = 0; findSeen("UiCharaTalkPopup"); ++page) {
            Tap(Vec2{360, 300});
            Run(0.8f);
            Draw("talk_" + std::to_string(talk) + "_" + std::to_string(page));
            Tap(Vec2{360, 300});
            Run(0.7f);
        }
    }
    StoryPopups::CreateInitNarration(1, true, {});
    Run(0.8f);
    Tap(Vec2{360, 300});
    Run(0.3f);
    Draw("narration");
    popups->GetPopup<UiNarration>()->Close();

    std::istringstream helps(std::getenv("HELPS") ? std::getenv("HELPS") : "");
    for (int group; helps >> group;) {
        StoryPopups::CreateInitHelpPopup(group);
        Run(1);
        for (int page = 1; findSeen("UiHelpPopup"); ++page) {
            Draw("help_" + std::to_string(group) + "_" + std::to_string(page));
            Tap(findSeen("BtnOk") ? "BtnOk" : "BtnNext");
            Run(1);
        }
    }

    StoryPopups::CreateInitHelpPopup(1);
    Run(0.6f);
    Draw("help");
    Tap("BtnNext");
    Run(0.2f);
    Draw("help_leafing");
    Run(0.8f);
    Draw("help_last");
    Tap("BtnOk");
    UiHelpPopupListPopup::ShowSeen();
    Run(0.6f);
    Draw("help_list");
    PressBack();
    popups->CreatePopup<UiHintPopup>(true)->Init();
    Run(0.6f);
    Draw("hints");
    PressBack();
    popups->CreatePopup(findTemplate("UiFAQPopup")->get<UiPopupScript>(), true);
    Run(0.6f);
    Draw("faq");
}
