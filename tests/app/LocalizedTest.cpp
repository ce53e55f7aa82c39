#include <gtest/gtest.h>

#include "app/LocalizeFontMatSwapper.h"
#include "app/LocalizeSetFontManuallyByLocale.h"
#include "app/ReadTextFile.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "engine/base/Resources.h"
#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

namespace {

struct LocalizedTest : testing::Test {
    Handle<Text> text;
    void SetUp() override {
        GameData::INSTANCE = make<GameData>();
        setResourceFolder(CONTENT_DIR);
        text = newObject("text")->add<Text>();
    }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace

TEST_F(LocalizedTest, TextsTakeTheLettersOfTheirLanguage) {
    Ref<Font> usual = make<Font>(), chinese = make<Font>();
    text->font = usual;
    auto swapper = text->object.add<LocalizeFontMatSwapper>();
    swapper->fontSettings.add({Lang::ZH_TW, chinese});
    UserDataManager::SetLang(Lang::JA);
    EXPECT_FALSE(swapper->UpdateFont());
    EXPECT_EQ(text->font, usual);
    UserDataManager::SetLang(Lang::ZH_TW);
    EXPECT_TRUE(swapper->UpdateFont());
    EXPECT_FALSE(swapper->UpdateFont());  // it has the Chinese font already
    EXPECT_EQ(text->font, chinese);

    auto name = text->object.add<LocalizeSetFontManuallyByLocale>();
    name->txtTextToSet = text;
    name->fontSettings.add({Lang::JA, usual});
    name->SetText("ごゆるり", Lang::JA);
    EXPECT_EQ(text->font, usual);
}

TEST_F(LocalizedTest, LongTextsComeInTheirLanguageOrElseInEnglish) {
    auto file = text->object.add<ReadTextFile>();
    file->readTextName = "faq";
    UserDataManager::SetLang(Lang::ZH_TW);
    EXPECT_EQ(file->CreateSuffixedTextName(), "faq_zh_tw");
    EXPECT_EQ(file->GetTextFromAsset(), readText("Text/faq_zh_tw.txt"));
    file->readTextName = "faq_ja";  // which has no Chinese version of its own
    EXPECT_EQ(file->GetTextFromAsset(), readText("Text/faq_ja.txt"));
    file->readTextName = "nothing";
    EXPECT_EQ(file->GetTextFromAsset(), "");
}
