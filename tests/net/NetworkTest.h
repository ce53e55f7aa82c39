#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "net/NetworkManager.h"

// What the test's server does with a request.
struct TestAnswer {
    int status = 200;
    std::string json;  // the members of the answer beside the session: "userId":7
    Map<std::string, std::string> headers;
    float seconds = 0.05f;  // until the answer arrives
    bool isLost = false;    // the request was handled, but its answer never arrives
    bool isGarbled = false, isCut = false;
    bool isForeign = false;  // a proxy answers, and the request never gets to the server
};

// A stand-in for the server that speaks its protocol: sessions with changing keys, and the stored answer for
// a request that is repeated.
class TestServer : public HttpClient {
public:
    Func<TestAnswer(const std::string& path, const std::string& json)> rule;
    std::vector<HttpRequest> requests;  // all that came in
    std::vector<std::string> log;       // the paths of those that were handled, without "api/v1/"
    std::vector<std::string> bodies;    // the JSON of the same requests
    std::vector<std::string> farm;      // the farm actions that took effect
    bool isDown = false;
    int troubleStatus = 0;  // if set, the HTTP status of all answers, and no request is handled

    Ref<HttpExchange> Send(const HttpRequest& request) override;
    void EnterElsewhere();  // as another device of the player does: the session is over

private:
    Ref<HttpExchange> Answer(const TestAnswer& answer, const std::string& json, const std::string& key);
    Ref<HttpExchange> Raw(const TestAnswer& answer, const std::string& body);
    void Renew();
    int sessions = 0;
    std::string session, key, oldSession, oldKey, oldBody;
    Ref<HttpExchange> oldAnswer;
};

// A network manager in an empty scene, with texts for the errors, and a server that answers everything.
class NetworkTest : public testing::Test {
protected:
    NetworkTest();
    ~NetworkTest() override;

    void Run(float seconds);
    void BeginSession();
    // A callback that adds `name` and the result to `heard`: "ok", or the status and error code.
    NetworkCallback Hear(const std::string& name);

    Ref<TestServer> server = make<TestServer>();
    Handle<NetworkManager> network;
    std::string heard;
    std::string popup;  // "title: message" of all that were shown
};
