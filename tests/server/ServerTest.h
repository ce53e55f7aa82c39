#pragma once

#include <gtest/gtest.h>
#include <sys/types.h>

#include <string>
#include <vector>

#include "net/NetworkManager.h"

// The game's server as a program of its own, on a free port of this machine, and the game's network manager,
// which plays on it.
class ServerTest : public testing::Test {
protected:
    ServerTest();
    ~ServerTest() override;

    void StartServer(std::vector<std::string> options = {});  // on the same port and data as before
    void KillServer();                                        // at once, as a crash would
    std::string Log() const;

    void NewDevice();  // forgets everything but the tables; nobody has played on it yet
    void Enter();      // from a fresh start or after an error: user, session, downloads, login
    void Finish();     // until everything is answered
    std::string Url(const std::string& path) const;
    // What its caller hears is added to `heard`: "ok" or the status and error code.
    NetworkCallback Hear();

    Handle<NetworkManager> network;
    std::string heard;
    std::string folder;
    int port = 0;

private:
    pid_t server = 0;
};
