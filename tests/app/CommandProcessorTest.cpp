#include <gtest/gtest.h>

#include "app/CommandProcessor.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

namespace {

struct CommandProcessorTest : testing::Test {
    Handle<CommandProcessor> processor = newObject("sequence")->add<CommandProcessor>();
    std::string done;
    bool tapped = false;
    Func<void()> Write(char letter) {
        return [this, letter] { done += letter; };
    }
    void SetUp() override { processor->Init(); }
    void TearDown() override { Engine::endScene(); }
};

}  // namespace

TEST_F(CommandProcessorTest, StepsWaitOnlyForTheirConditions) {
    processor->EnqueueCommand(Write('a'));
    processor->EnqueueCommand(Write('b'), [this] { return tapped; });
    processor->EnqueueCommand(Write('c'));
    EXPECT_EQ(done, "");
    Engine::runFrame(0.016f);
    EXPECT_EQ(done, "ab");
    Engine::runFrame(0.016f);
    EXPECT_EQ(done, "ab");
    tapped = true;
    Engine::runFrame(0.016f);
    EXPECT_EQ(done, "abc");
}

TEST_F(CommandProcessorTest, InitDropsWaitingCommandsEvenFromACommand) {
    processor->EnqueueCommand([this] {
        processor->Init();
        processor->EnqueueCommand(Write('n'));
    });
    processor->EnqueueCommand(Write('x'));
    Engine::runFrame(0.016f);
    EXPECT_EQ(done, "");
    Engine::runFrame(0.016f);
    EXPECT_EQ(done, "n");
}

TEST_F(CommandProcessorTest, ACommandMayAddMore) {
    processor->EnqueueCommand([this] { processor->EnqueueCommand(Write('b')); });
    processor->EnqueueCommand(Write('a'));
    Engine::runFrame(0.016f);
    EXPECT_EQ(done, "ab");
}
