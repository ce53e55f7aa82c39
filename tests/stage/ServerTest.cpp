#include "ServerTest.h"

#include <fcntl.h>
#include <netinet/in.h>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Preferences.h"
#include "engine/base/Resources.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/WebRequest.h"
#include "net/wire/Headers.h"

static constexpr std::int64_t NOON = 1735300800000;  // 2024-12-27 12:00 UTC, a Friday

ServerTest::ServerTest() {
    std::string pattern = std::filesystem::temp_directory_path() / "farm-server-XXXXXX";
    folder = mkdtemp(pattern.data());
    setResourceFolder(CONTENT_DIR);
    MasterTables::LoadLocal(Lang::EN);
    driveDeviceTime(NOON);
    std::ofstream(folder + "/begin.json") << "{}";
    StartServer();
    NewDevice();
}

ServerTest::~ServerTest() {
    if (server) KillServer();
    for (int socket : held) close(socket);
    if (network) destroyNow(network->object);
    Engine::endScene();
    if (HasFailure()) std::fprintf(stderr, "The server said:\n%s\n", Log().c_str());
    std::filesystem::remove_all(folder);
    driveDeviceTime(0);
}

std::string ServerTest::Log() const {
    std::ifstream log(folder + "/log.txt");
    return {std::istreambuf_iterator<char>(log), {}};
}

void ServerTest::SetState(const std::string& member, const std::string& path, const std::string& value) {
    sqlite3* file;
    ASSERT_EQ(sqlite3_open((folder + "/data/players.db").c_str(), &file), SQLITE_OK);
    std::string sql = "UPDATE state SET json = json_set(CAST(json AS TEXT), '$." + path + "', json('" +
                      value + "')) WHERE CAST(member AS TEXT) = '" + member + "'";
    EXPECT_EQ(sqlite3_exec(file, sql.c_str(), nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(file);
    EXPECT_GT(sqlite3_changes(file), 0) << member;
    sqlite3_close(file);
}

void ServerTest::TakeOut(const std::string& table, const std::function<bool(int row, int id)>& isGone) {
    namespace fs = std::filesystem;
    std::string name = "/Json/" + table + ".json";
    if (std::exchange(content, folder + "/content") != content) {
        fs::create_directory(content);
        for (auto& each : fs::directory_iterator(CONTENT_DIR))
            if (each.path().filename() != "Json")
                fs::create_symlink(each.path(), content / each.path().filename());
        fs::copy(CONTENT_DIR "/Json", content + "/Json");
    }
    rapidjson::Document json;
    std::ifstream in(CONTENT_DIR + name);
    json.Parse(std::string{std::istreambuf_iterator<char>(in), {}}.c_str());
    rapidjson::Value kept(rapidjson::kArrayType);
    int number = 0;
    for (rapidjson::Value& row : json["rows"].GetArray())
        if (!isGone(number++, row.HasMember("id") ? row["id"].GetInt() : 0))
            kept.PushBack(row, json.GetAllocator());
    json["rows"] = kept;
    rapidjson::StringBuffer text;
    rapidjson::Writer<rapidjson::StringBuffer> out(text);
    json.Accept(out);
    std::ofstream(content + name) << text.GetString();
}

void ServerTest::SetFaults(const std::string& faults) {
    static int number = 0;  // differs in each file, so that the server notices the change
    isServerSlow = faults.find("delay") != std::string::npos;
    std::string next = folder + "/next.json";
    std::ofstream(next) << "{\"number\":" << ++number << ",\"faults\":" << faults << "}";
    std::filesystem::rename(next, folder + "/faults.json");
}

void ServerTest::StartServer() {
    std::size_t before = Log().size();
    std::vector<std::string> words{SERVER,   "--data",   folder + "/data",       "--content",
                                   content,  "--port",   std::to_string(port),   "--clock",
                                   "device", "--faults", folder + "/faults.json"};
    words.insert(words.end(), {"--begin", folder + "/begin.json"});
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    server = fork();
    if (!server) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);  // the server ends even if the test crashes
        signal(SIGXFSZ, SIG_IGN);          // a write that RefuseWrites forbids fails, and doesn't end it
        int log = open((folder + "/log.txt").c_str(), O_WRONLY | O_CREAT | O_APPEND, 0600);
        dup2(log, STDOUT_FILENO);
        dup2(log, STDERR_FILENO);
        execv(SERVER, arguments.data());
        _exit(127);
    }
    for (int i = 0; i < 3000; ++i) {
        std::string said = Log().substr(before), sign = "listens on 127.0.0.1:";
        if (std::size_t at = said.find(sign); at != std::string::npos && said.back() == '\n') {
            port = std::stoi(said.substr(at + sign.size()));
            return;
        }
        if (waitpid(server, nullptr, WNOHANG) == server) {
            server = 0;
            break;
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    throw Error("the server doesn't start: " + Log());
}

// A socket that only occupies a port. A server can still open that, but the system gives it to nobody else.
static int hold(int port) {
    int socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(std::uint16_t(port));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    bind(socket, reinterpret_cast<sockaddr*>(&address), sizeof address);
    return socket;
}

void ServerTest::KillServer() {
    kill(server, SIGKILL);
    waitpid(server, nullptr, 0);
    server = 0;
    for (int each : {port, port + 1}) held.push_back(hold(each));  // until it is back
}

void ServerTest::RefuseWrites(bool isOn) const {
    rlimit longestFile{isOn ? 0 : RLIM_INFINITY, RLIM_INFINITY};
    ASSERT_EQ(prlimit(server, RLIMIT_FSIZE, &longestFile, nullptr), 0);
}

void ServerTest::NewDevice() {
    if (network) destroyNow(network->object);
    Preferences::clear();
    GameData::INSTANCE = make<GameData>();
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    save.serverData->protocol = Protocol::http;
    save.serverData->hostServerType = HostServerType::LOCAL;
    save.serverData->localPort = port;
    CommonUtil::ResetServerDeltaTime();
    network = newObject("network")->add<NetworkManager>();
}

// Makes the game wait for the server, so that it takes no more frames on a busy machine than on an idle one.
// While faults delay answers, frames go on, and the game's time with them.
void ServerTest::AwaitAnswers(float frameSeconds) const {
    constexpr float PATIENCE = 20;
    if (!WebRequest::underWay()) return;
    if (isServerSlow)
        WebRequest::wait(frameSeconds);
    else
        WebRequest::advanceFor(PATIENCE);
}

void ServerTest::Finish() {
    auto isBusy = [this] { return network->GetQueueCount() > 0; };
    for (int i = 0; i < 20000 && isBusy(); ++i) {
        AwaitAnswers(0.005f);
        Engine::runFrame(1 / 60.f);
    }
    ASSERT_FALSE(isBusy());
}

void ServerTest::Enter() {
    network->Reset();
    if (GameData::INSTANCE->localSaveData->uuid.empty()) {
        network->CreateUser();
        Finish();
    }
    heard = "";
    network->SessionAndLogin().Then(Hear());
    Finish();
    ASSERT_EQ(std::exchange(heard, ""), "ok. ");
}

void ServerTest::Pass(int seconds) {
    driveDeviceTime(CommonUtil::LocalTime() + seconds * std::int64_t(1000));
}

ServerTest::Answer ServerTest::Send(const std::string& path, const std::string& body, std::string session) {
    WebRequest request("POST", "http://127.0.0.1:" + std::to_string(port) + "/api/v1/" + path);
    if (session == "now") session = GameData::INSTANCE->sessionData->sessionId;
    request.setHeader(Headers::SESSION_ID, session);
    request.setHeader(Headers::DEVICE_TIME, std::to_string(CommonUtil::DeviceTime()));
    request.setBody(body);
    request.send();
    while (!request.done()) {
        WebRequest::wait(0.005f);
        Engine::runFrame(1 / 60.f);
    }
    return {request.status(), request.header(Headers::ERROR_CODE)};
}

NetworkCallback ServerTest::Hear() {
    return {{network, [this] { heard += "ok. "; }}, {network, [this](int status, int errorCode) {
                                                         heard += std::to_string(status) + " " +
                                                                  std::to_string(errorCode) + ". ";
                                                     }}};
}
