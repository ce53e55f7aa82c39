#include <gtest/gtest.h>

#include "engine/draw/AnimationSet.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Templates.h"
#include "engine/system/Options.h"

// Every mistake in the content that can be found without playing: names, fields, handlers, pictures.
TEST(Content, HasNoMistakes) {
    options().headless = true;
    options().content = CONTENT_DIR;
    Pictures::open(CONTENT_DIR "/pictures");
    FontFile::openFolder(CONTENT_DIR "/fonts");
    openAnimations(SOURCE_DIR "/content/animations");
    loadAssets(SOURCE_DIR "/content/assets");
    loadTemplates(SOURCE_DIR "/content/templates");
    loadTemplates(SOURCE_DIR "/content/debug");
    EXPECT_GT(templateNames().size(), 0);
    EXPECT_EQ(checkAssets(), "");
    EXPECT_EQ(checkTemplates(), "");
}
