#include <gtest/gtest.h>

#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Templates.h"

// Every mistake in the content that can be found without playing: names, fields, handlers, pictures.
TEST(Content, HasNoMistakes) {
    Pictures::open(CONTENT_DIR "/pictures");
    FontFile::openFolder(CONTENT_DIR "/fonts");
    loadAssets(SOURCE_DIR "/content/assets");
    loadTemplates(SOURCE_DIR "/content/templates");
    EXPECT_GT(templateNames().size(), 0);
    EXPECT_EQ(checkAssets(), "");
    EXPECT_EQ(checkTemplates(), "");
}
