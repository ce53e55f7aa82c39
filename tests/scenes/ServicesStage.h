#pragma once

#include <gtest/gtest.h>
#include <httplib.h>

#include <thread>

#include "core/records/Lang.h"
#include "engine/scene/Engine.h"
#include "ui/popups/PopupManager.h"

// A scene with popups and music, and a small web server on this machine.
class ServicesStage : public testing::Test {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite();
    void SetUp() override;
    void TearDown() override;

    static void Speak(Lang lang);
    static void Shoot(const std::string& name, Lang lang);  // build/shots/services_NAME_LANGUAGE.png
    void Serve(const std::string& path, const std::string& content, const char* type = "text/html");
    std::string At(const std::string& path) const {
        return "http://127.0.0.1:" + std::to_string(port) + path;
    }
    template <class F>
    static bool WaitFor(F condition) {  // for up to ten seconds
        for (int i = 0; i < 1000 && !condition(); ++i) RunWithAnswers();
        return condition();
    }
    static void RunWithAnswers();

    Handle<PopupManager> popups;
    httplib::Server server;

private:
    std::thread listening;
    int port = 0;
};
