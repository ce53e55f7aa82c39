#include <algorithm>
#include <cstdlib>

#include "GameStage.h"
#include "core/UserDataManager.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Search.h"
#include "engine/touch/TextField.h"
#include "features/debug/PanelTest.h"
#include "features/debug/UiTester.h"

class PanelTesterTest : public GameStage {
protected:
    Handle<UiTester> OpenTester(const std::string& panel);
    void Write(const std::string& field, const std::string& text);
    std::string Shown(const std::string& what) { return shownText(*See("UiTester/" + what)); }
    void FindGaps(const Object& stage, const std::string& where);
};

Handle<UiTester> PanelTesterTest::OpenTester(const std::string& panel) {
    if (!findSeen("UiTesterList")) Tap("PanelTesters");
    for (int i = 0; i < int(PanelTest::All().size()); ++i)
        if (PanelTest::All()[std::size_t(i)].name == panel)
            Tap(screenPlace(*See("UiTesterList/Content")->child(i)));
    return See("UiTester")->get<UiTester>();
}
void PanelTesterTest::Write(const std::string& field, const std::string& text) {
    auto input = See("UiTester/Fields/" + field)->get<TextField>();
    input->focus();
    Run(0.1f);
    input->value = text;
    input->focus(false);
    Run(0.1f);
}

// Fails for texts that a player would read as a mistake, texts that are cut off, and missing pictures.
void PanelTesterTest::FindGaps(const Object& stage, const std::string& where) {
    std::string words = shownText(stage);
    for (const char* mistake : {"NO KEY", "EMPTY", "FORMAT ERROR"})
        EXPECT_EQ(words.find(mistake), std::string::npos) << where << ": " << words;
    EXPECT_EQ(cutText(stage), "") << where;
    for (auto& image : stage.all<Image>())
        if (image->object.active() && image->enabled())
            EXPECT_TRUE(image->sprite) << where << " has no picture for " << image->object.name;
}

// With PANELS="Quest" in the environment, tests only that panel, and draws each of its rows.
TEST_F(PanelTesterTest, EveryRowOfEveryPanelHasItsWordsAndPictures) {
    const char* const LANGUAGES[] = {"en", "ja", "zh_tw"};
    const char* wanted = std::getenv("PANELS");
    for (Lang language : {Lang::EN, Lang::JA, Lang::ZH_TW}) {
        Open(R"({"level": 99, "coins": 5000})", language);
        findActive("MainScene/Farm")->hide();  // frames take less time without it
        for (const PanelTest& panel : PanelTest::All()) {
            if (wanted && std::string(wanted) != panel.name) continue;
            auto tester = OpenTester(panel.name);
            std::string name = std::string("panel_") + panel.name + "_" + LANGUAGES[int(language)];
            std::replace(name.begin(), name.end(), ' ', '_');
            Run(0.4f);
            Shoot(name);
            for (int i = 0; i < tester->CountRows(); ++i) {
                tester->OnActionNext();
                Run(0.01f);
                FindGaps(*tester->stage, name + " " + tester->txtId->text);
                if (wanted) Shoot(name + "_" + std::to_string(i));
            }
            PressBack();
            Run(0.4f);
        }
    }
}

TEST_F(PanelTesterTest, FindsARowByItsIdOrPositionAndGoesOnByItself) {
    Open(R"({"level": 12})");
    auto tester = OpenTester("Shop button");
    std::string all = "/" + std::to_string(tester->CountRows());
    EXPECT_EQ(Shown("Total"), "1" + all);
    Tap("UiTester/Prev");
    EXPECT_EQ(Shown("Total"), all.substr(1) + all);
    Write("Position", "1,0");
    EXPECT_EQ(Shown("Total"), "10" + all);
    Write("Position", "0");
    EXPECT_EQ(Shown("Total"), "10" + all);
    Write("Id", "1010100");
    EXPECT_EQ(Shown("RowId"), "ID: 1010100");
    Write("Id", "x");
    EXPECT_EQ(Shown("RowId"), "ID: 1010100");
    std::string before = Shown("Total");
    Tap("UiTester/Auto");
    Run(1);
    EXPECT_NE(Shown("Total"), before);
    Tap("UiTester/Auto");
    before = Shown("Total");
    Run(1);
    EXPECT_EQ(Shown("Total"), before);
    Write("Number", "250");
    EXPECT_NE(Shown("Stage").find("250"), std::string::npos);
}
