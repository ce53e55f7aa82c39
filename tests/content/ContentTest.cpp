#include <gtest/gtest.h>

#include "engine/scene/Assets.h"
#include "engine/scene/Templates.h"
#include "engine/system/Content.h"
#include "engine/system/Options.h"

// Every mistake in the content that can be found without playing: names, fields, handlers, pictures.
TEST(Content, HasNoMistakes) {
    options().headless = true;
    options().content = CONTENT_DIR;
    openContent(CONTENT_DIR, true);
    loadTemplates(SOURCE_DIR "/content/debug");
    EXPECT_GT(templateNames().size(), 0);
    EXPECT_EQ(checkAssets(), "");
    EXPECT_EQ(checkTemplates(), "");
}
