#pragma once

#include <gtest/gtest.h>
#include <sys/types.h>

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "net/NetworkManager.h"

// The game's server as a program of its own, on a free port of this machine, and the game's network manager,
// which plays on it. For both, time passes only with the game's frames and by Pass().
class ServerTest : public testing::Test {
protected:
    ServerTest();
    ~ServerTest() override;

    void StartServer();                  // on the same port and data as before
    void KillServer();                   // at once, as a crash would
    void RefuseWrites(bool isOn) const;  // lets all its writes fail, as on a read-only disk
    std::string Log() const;
    // Takes rows out of a table of content/tables. The server lacks them from its next start on, the game
    // from its next login on.
    void TakeOut(const std::string& table, const std::function<bool(int row, int id)>& isGone);
    // Changes the stored state of all players: sets the value at `path` of a member to `value`, which is
    // JSON. Only while the server isn't running.
    void SetState(const std::string& member, const std::string& path, const std::string& value);
    void SetFaults(const std::string& faults);  // a JSON list; see server/Faults.h

    void NewDevice();                             // as if the game was just installed
    void Enter();                                 // logs in, as a new user if there is none yet
    void Finish();                                // waits until every request is answered
    void AwaitAnswers(float frameSeconds) const;  // call it before each frame
    void Pass(int seconds);
    // Adds the result of a request to `heard`: "ok. ", or the status and error code.
    NetworkCallback Hear();

    // Sends a request that must succeed, and returns the answer.
    template <class Request, class Response>
    Ref<Response> Ask(const Endpoint<Request, Response>& endpoint, const Request& request) {
        Reply<Response> answer = network->Ask(endpoint, request);
        Finish();
        EXPECT_TRUE(answer.ok()) << endpoint.path;
        return answer.ok() ? *answer : make<Response>();
    }

    // Sends a request that may be refused, and returns what Hear() adds for it. Logs in again after an error.
    template <class Request, class Response>
    std::string Try(const Endpoint<Request, Response>& endpoint, const Request& request) {
        network->Ask(endpoint, request).Then(Hear());
        Finish();
        std::string answer = std::exchange(heard, "");
        if (answer != "ok. ") Enter();
        return answer;
    }

    struct Answer {
        int status = 0;
        std::string errorCode;
    };
    // Sends bytes as they are, with this session's id unless another one is given.
    Answer Send(const std::string& path, const std::string& body, std::string session = "now");

    Handle<NetworkManager> network;
    std::string heard;
    std::string folder;
    std::string content = CONTENT_DIR;  // the server's; TakeOut() makes a copy that lacks rows
    int port = 0;

private:
    pid_t server = 0;
    std::vector<int> held;  // sockets that keep a killed server's ports for it
    bool isServerSlow = false;
};
