#include <gtest/gtest.h>

#include "engine/draw/Font.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Object.h"
#include "engine/scene/Templates.h"
#include "engine/system/Content.h"
#include "engine/system/Options.h"

// Inked fonts draw a dark edge around letters (Font::inked), so only light letters are readable in them.
static void expectNoDarkEdgeAroundDarkLetters(Object& object, const std::string& path) {
    auto text = object.get<Text>();
    if (text && text->font && text->font->inked)
        EXPECT_GT(text->color.r + text->color.g + text->color.b, 2) << path;
    for (auto& child : object.children()) expectNoDarkEdgeAroundDarkLetters(*child, path + "/" + child->name);
}

// Every mistake in the content that can be found without playing: names, fields, handlers, pictures.
TEST(Content, HasNoMistakes) {
    options().headless = true;
    options().content = CONTENT_DIR;
    openContent(CONTENT_DIR, true);
    loadTemplates(SOURCE_DIR "/content/debug");
    EXPECT_GT(templateNames().size(), 0);
    EXPECT_EQ(checkAssets(), "");
    EXPECT_EQ(checkTemplates(), "");
    for (const std::string& name : templateNames())
        expectNoDarkEdgeAroundDarkLetters(*findTemplate(name), name);
}
