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
// which plays on it. Time stands still, for both, until a test lets it pass.
class ServerTest : public testing::Test {
protected:
    ServerTest();
    ~ServerTest() override;

    void StartServer();                  // on the same port and data as before
    void KillServer();                   // at once, as a crash would
    void RefuseWrites(bool isOn) const;  // whether all its writes fail, as on a read-only disk
    std::string Log() const;
    // Takes rows out of a table of content/tables. The server has it so from its next start on, and the game
    // from its next login on.
    void TakeOut(const std::string& table, const std::function<bool(int row, int id)>& isGone);
    // Changes the stored state of all players: sets the value at `path` of a member to `value`, which is
    // JSON. Only while the server isn't running.
    void SetState(const std::string& member, const std::string& path, const std::string& value);
    void SetFaults(const std::string& faults);  // a JSON list; see server/Faults.h

    void NewDevice();  // forgets everything but the tables; nobody has played on it yet
    void Enter();      // from a fresh start or after an error: user, session, downloads, login
    void Finish();     // until everything is answered
    void AwaitAnswers(float frameSeconds) const;  // before the next frame, unless they are late on purpose
    void Pass(int seconds);
    // What the caller of a request hears: "ok" or the status and error code.
    NetworkCallback Hear();

    // For what must succeed.
    template <class Request, class Response>
    Ref<Response> Ask(const Endpoint<Request, Response>& endpoint, const Request& request) {
        Reply<Response> answer = network->Ask(endpoint, request);
        Finish();
        EXPECT_TRUE(answer.ok()) << endpoint.path;
        return answer.ok() ? *answer : make<Response>();
    }

    // For what may be refused: what its caller hears. The game goes on after it.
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
    std::string content = CONTENT_DIR;  // of the server; CONTENT_DIR has all rows
    int port = 0;

private:
    pid_t server = 0;
    bool isServerSlow = false;
};
