#include <gtest/gtest.h>

#include "core/GameDataHolder.h"
#include "core/services/FatalErrors.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

TEST(GameDataHolder, ReportsOnlyExceptionsAsFatalErrors) {
    struct App : FatalErrors {
        std::string told;
        void OnFatalError(const std::string& text) override { told += text + "."; }
    };
    auto app = make<App>();
    provided<FatalErrors> = app;
    auto holder = newObject("holder")->add<GameDataHolder>();
    log(LogLevel::Error, "a shelf without its box");
    log(LogLevel::Exception, "null");
    Engine::runFrame(0.5f);
    EXPECT_EQ(app->told, "");
    Engine::runFrame(0.6f);
    EXPECT_EQ(app->told, "null.");
    destroyNow(holder->object);
    log(LogLevel::Exception, "nobody listens");
    Engine::runFrame(2);
    EXPECT_EQ(app->told, "null.");
    provided<FatalErrors> = nullptr;
    Engine::endScene();
}
