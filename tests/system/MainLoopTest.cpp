#include <gtest/gtest.h>
#include <httplib.h>

#include <atomic>
#include <thread>

#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/Device.h"
#include "engine/system/MainLoop.h"
#include "engine/system/Options.h"
#include "engine/system/WebRequest.h"

namespace {

// Sends two requests, one after the other, as soon as the game pauses.
class LastEdits : public Component {
public:
    std::string url;
    Routine Save() {
        for (int i = 0; i < 2; ++i) {
            WebRequest request("POST", url);
            co_await request.send();
        }
    }
};

}  // namespace
COMPONENT(LastEdits, Component)

TEST(MainLoop, RequestsSentWhileTheGameClosesStillArrive) {
    httplib::Server server;
    std::atomic<int> saved = 0;
    server.set_keep_alive_max_count(1);
    server.Post("/save", [&](const httplib::Request&, httplib::Response&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        ++saved;
    });
    int port = server.bind_to_any_port("127.0.0.1");
    std::thread listening([&] { server.listen_after_bind(); });

    options().fast = true;
    auto edits = newObject("edits")->add<LastEdits>();
    edits->url = "http://127.0.0.1:" + std::to_string(port) + "/save";
    onPause.add({edits, [edits](bool) { edits->start(edits->Save()); }});
    onPause.add({edits, [](bool) { throw Error("on purpose"); }});
    MainLoop::close();
    EXPECT_EQ(saved, 2);
    onPause.clear();
    Engine::endScene();
    server.stop();
    listening.join();
}
