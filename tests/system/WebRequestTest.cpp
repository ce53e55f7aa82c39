#include <gtest/gtest.h>
#include <httplib.h>

#include <thread>

#include "engine/scene/Engine.h"
#include "engine/system/WebRequest.h"

// Asks a small server on this machine.
class WebRequestTest : public testing::Test {
protected:
    void SetUp() override {
        server.Post("/echo", [](const httplib::Request& asked, httplib::Response& answer) {
            for (const char* name : {"Content-Type", "Content-Length", "X-Key"})
                if (asked.has_header(name))
                    answer.set_header("Got-" + std::string(name), asked.get_header_value(name));
            answer.set_content(asked.body, "application/octet-stream");
        });
        server.Get("/moved", [](const httplib::Request&, httplib::Response& answer) {
            answer.set_redirect("/here", 301);
        });
        server.Get("/here", [](const httplib::Request&, httplib::Response& answer) {
            answer.status = 404;
            answer.set_content("lost", "text/plain");
        });
        server.Get("/slow", [](const httplib::Request&, httplib::Response&) {
            std::this_thread::sleep_for(std::chrono::milliseconds(500));
        });
        server.set_keep_alive_max_count(1);
        port = server.bind_to_any_port("127.0.0.1");
        listening = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    void TearDown() override {
        server.stop();
        listening.join();
    }
    std::string at(const std::string& path) { return "http://127.0.0.1:" + std::to_string(port) + path; }
    static void finish(WebRequest& request) {
        request.send();
        EXPECT_FALSE(request.done());
        for (int i = 0; i < 500 && !request.done(); ++i) {
            WebRequest::wait(0.01f);
            Engine::runFrame(1 / 60.f);
        }
        EXPECT_TRUE(request.done());
    }

    httplib::Server server;
    std::thread listening;
    int port = 0;
};

TEST_F(WebRequestTest, SendsRawBytesAndOnlyTheHeadersItWasGiven) {
    WebRequest request("POST", at("/echo"));
    std::string bytes("\0\xff\r\n", 4);
    request.setBody(bytes);
    request.setHeader("X-Key", "old");
    request.setHeader("x-key", "new");
    finish(request);
    EXPECT_EQ(request.status(), 200);
    EXPECT_EQ(request.answer(), bytes);
    EXPECT_EQ(request.received(), 4);
    EXPECT_EQ(request.header("got-content-type"), "");
    EXPECT_EQ(request.header("GOT-X-KEY"), "new");

    WebRequest empty("POST", at("/echo"));
    finish(empty);
    EXPECT_EQ(empty.status(), 200);
    EXPECT_EQ(empty.header("Got-Content-Length"), "0");
}

TEST_F(WebRequestTest, FollowsOnlyAsManyRedirectsAsAsked) {
    WebRequest stays("GET", at("/moved"));
    finish(stays);
    EXPECT_EQ(stays.status(), 301);
    EXPECT_EQ(stays.header("Location"), "/here");

    WebRequest follows("GET", at("/moved"));
    follows.redirects = 1;
    finish(follows);
    EXPECT_EQ(follows.status(), 404);
    EXPECT_EQ(follows.answer(), "lost");
    EXPECT_EQ(follows.header("Location"), "");

    WebRequest head("HEAD", at("/here"));
    finish(head);
    EXPECT_EQ(head.status(), 404);
    EXPECT_EQ(head.answer(), "");
}

TEST_F(WebRequestTest, EveryConnectionFailureHasStatusZero) {
    WebRequest late("GET", at("/slow"));
    late.timeout = 0.1f;
    WebRequest nobody("GET", "http://127.0.0.1:1/");
    WebRequest file("GET", "file:///etc/hostname");
    for (WebRequest* each : {&late, &nobody, &file}) {
        finish(*each);
        EXPECT_EQ(each->status(), 0);
        EXPECT_NE(each->error(), "");
    }
    EXPECT_THROW(WebRequest("PUT", at("/echo")), Error);
    EXPECT_THROW(late.setHeader("X-A", "b\r\nX-C: d"), Error);
}

TEST_F(WebRequestTest, AnAnswerThatIsTooLongIsRefused) {
    for (std::int64_t longest : {4, 3}) {
        WebRequest request("GET", at("/here"));
        request.longestAnswer = longest;
        finish(request);
        EXPECT_EQ(request.status(), longest == 4 ? 404 : 0);
        EXPECT_EQ(request.error(), longest == 4 ? "" : "the answer is longer than 3 bytes");
    }
}

TEST_F(WebRequestTest, EndsWithItsOwner) {
    {
        WebRequest dropped("GET", at("/slow"));
        dropped.send();
        EXPECT_EQ(WebRequest::underWay(), 1);
    }
    EXPECT_EQ(WebRequest::underWay(), 0);
    Engine::runFrame(1 / 60.f);
}
