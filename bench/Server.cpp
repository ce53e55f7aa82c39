// How long the player waits for the server: a login with the player's whole state and all tables, and
// everyday requests, each from the call to the readable answer.

#include <benchmark/benchmark.h>
#include <httplib.h>
#include <signal.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "core/GameData.h"
#include "core/records/SyncEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Json.h"
#include "net/wire/FarmApi.h"
#include "net/wire/Headers.h"
#include "net/wire/SessionApi.h"
#include "net/wire/WireFormat.h"

namespace {

constexpr int PORT = 18008;

class Client {
public:
    Client() {
        std::filesystem::remove_all(folder);
        server = fork();
        if (!server) {
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            execl(SERVER, SERVER, "--data", folder.c_str(), "--content", CONTENT_DIR, "--port",
                  std::to_string(PORT).c_str(), nullptr);
            _exit(127);
        }
        http.set_tcp_nodelay(true);
        http.set_keep_alive(true);
        while (!http.Get("/")) usleep(10000);
        auto user = ask<CreateUserRes>("users/create", "{}");
        userId = user.userId;
        CreateSessionReq request{userId, user.uuid};
        begin(ask<ApiResponse>("sessions/create", toJson(request)));
    }
    ~Client() {
        kill(server, SIGKILL);
        waitpid(server, nullptr, 0);
        std::filesystem::remove_all(folder);
    }

    std::string send(const std::string& path, const std::string& json) {
        auto answer = http.Post("/api/v1/" + path, {{Headers::SESSION_ID, session}},
                                WireFormat::Pack(json, key), "application/octet-stream");
        if (!answer || answer->status != 200) throw Error(path + " isn't answered");
        return WireFormat::Unpack(answer->body, key);
    }
    template <class Response>
    Response ask(const std::string& path, const std::string& json) {
        return fromJson<Response>(send(path, json));
    }
    // To be called with each answer that has a session: its id and key are for the next request.
    void begin(const ApiResponse& answer) {
        session = answer.session->sessionId;
        key = "";
        for (std::uint8_t byte : answer.session->cryptoKey) key += char(byte);
    }
    int userId = 0;

private:
    std::string folder = std::filesystem::temp_directory_path() / "bench_server";
    pid_t server = 0;
    httplib::Client http{"127.0.0.1", PORT};
    std::string session, key;
};

Client& client() {
    static Client one;
    return one;
}
std::string user() { return "{\"userId\":" + std::to_string(client().userId) + "}"; }

void Login(benchmark::State& state) {
    for (auto _ : state) {
        std::string answer = client().send("login", user());
        state.PauseTiming();
        client().begin(fromJson<ApiResponse>(answer));
        state.ResumeTiming();
    }
}
BENCHMARK(Login)->Unit(benchmark::kMillisecond)->UseRealTime();

void Sync(benchmark::State& state) {
    for (auto _ : state) client().begin(client().ask<ApiResponse>("sync", user()));
}
BENCHMARK(Sync)->Unit(benchmark::kMillisecond)->UseRealTime();

void TurnThreeDecos(benchmark::State& state) {
    bool isTurned = false;
    for (auto _ : state) {
        isTurned = !isTurned;
        UpdateFarmReq request;
        request.userId = client().userId;
        for (int y : {51, 53, 55}) {
            MoveDecoReq move;
            move.arrangeDecoId = 1010100;
            move.previousX = move.currentX = 55;
            move.previousY = move.currentY = y;
            move.flip = isTurned;
            request.actions.add(make<FarmAction>(toJson(move), FarmActionType::DECO_MOVE));
        }
        client().begin(client().ask<ApiResponse>("farm/update", toJson(request)));
    }
}
BENCHMARK(TurnThreeDecos)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
