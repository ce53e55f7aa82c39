#include "NetworkTest.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Frame.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "net/services/ErrorPopup.h"
#include "net/wire/FarmApi.h"
#include "net/wire/Headers.h"
#include "net/wire/PomuNetworkError.h"
#include "net/wire/WireFormat.h"

namespace {

struct TestExchange : HttpExchange {
    double arrival = 0;
    int status = 0;
    std::string body;
    Map<std::string, std::string> headers;
    bool IsOver() override { return frame.time >= arrival; }
    int Status() const override { return status; }
    const std::string& Body() const override { return body; }
    std::string Header(const std::string& name) const override { return headers.get(name); }
};

struct TestPopup : ErrorPopup {
    std::string& shown;
    explicit TestPopup(std::string& to) : shown(to) {}
    bool IsShown() const override { return !shown.empty(); }
    void Show(const std::string& title, const std::string& message) override {
        shown += title + ": " + message;
    }
};

}  // namespace

void TestServer::Renew() {
    oldSession = session;
    oldKey = key;
    session = "session " + std::to_string(++sessions);
    key = std::string(14, 'k') + std::to_string(10 + sessions % 90);
}

void TestServer::EnterElsewhere() {
    Renew();
    Renew();
}

Ref<HttpExchange> TestServer::Raw(const TestAnswer& answer, const std::string& body) {
    Ref<TestExchange> exchange = make<TestExchange>();
    bool isTooLate = answer.seconds > 60;
    exchange->arrival = frame.time + (isTooLate ? 60 : answer.seconds);
    exchange->status = answer.isLost || isTooLate ? 0 : answer.status;
    exchange->body = body;
    exchange->headers = answer.headers;
    if (exchange->status && exchange->status != 200 && !answer.isForeign) {  // proxies send no timestamp
        exchange->headers = {};
        for (auto [name, value] : answer.headers) exchange->headers.set(name, value);
        exchange->headers.set(Headers::SERVER_TIMESTAMP, std::to_string(CommonUtil::LocalTime()));
    }
    if (answer.isCut) exchange->body.resize(body.size() / 2);
    if (answer.isGarbled && !body.empty()) exchange->body[body.size() / 2] ^= 0x55;
    return exchange;
}

Ref<HttpExchange> TestServer::Answer(const TestAnswer& answer, const std::string& json,
                                     const std::string& with) {
    return Raw(answer, WireFormat::Pack(json, with));
}

Ref<HttpExchange> TestServer::Send(const HttpRequest& request) {
    requests.push_back(request);
    if (isDown) return Raw({.status = 0}, "");
    if (troubleStatus) return Raw({.status = troubleStatus}, "");
    std::string path = request.url.substr(request.url.find("/", 10) + 1);
    if (request.method != "POST") {
        TestAnswer answer = rule(path, "");
        return Raw(answer, answer.json);
    }
    if (path.starts_with("api/v1/")) path = path.substr(7);
    bool isOpen = path == "farm/find" || path == "users/create" || path == "sessions/create";
    std::string from = request.headers.get(Headers::SESSION_ID);
    if (!isOpen && from == oldSession && request.body == oldBody) return oldAnswer;
    if (!isOpen && from != session) {
        TestAnswer over{.status = 401};
        over.headers.set(Headers::ERROR_CODE, std::to_string(PomuNetworkError::NO_SESSION));
        return Answer(over, R"({"code":51,"message":"unknown session"})", key);
    }

    std::string json = request.hasBody ? WireFormat::Unpack(request.body, isOpen ? "" : key) : "";
    TestAnswer answer = rule(path, json);
    if (answer.isForeign) return Raw(answer, answer.json);
    std::string with = isOpen ? "" : key;
    if (answer.status != 200)
        return answer.status == 503 ? Raw(answer, answer.json) : Answer(answer, answer.json, with);
    log.push_back(path);
    bodies.push_back(json);
    if (path == "farm/update")
        for (const Ref<FarmAction>& action : fromJson<UpdateFarmReq>(json).actions)
            farm.push_back(action->action);
    Renew();
    std::string members = R"({"session":{"sessionId":")" + session + R"(","cryptoKey":)" +
                          toJson(WireFormat::KeyList(key)) + "}" + (answer.json.empty() ? "" : ",") +
                          answer.json + "}";
    oldBody = request.body;
    oldAnswer = Answer({.headers = answer.headers}, members, with);
    return Answer(answer, members, with);
}

NetworkTest::NetworkTest() {
    driveDeviceTime(deviceTime());  // a busy machine makes nothing late
    Preferences::clear();
    GameData::INSTANCE = make<GameData>();
    GameData::INSTANCE->localSaveData->userId = 7;
    GameData::INSTANCE->localSaveData->uuid = "device";
    CommonUtil::ResetServerDeltaTime();
    SettingHolder::Install(fromJson<Ref<SettingHolder>>(R"({"rows":[]})"));
    LocalizeHolder::Install(fromJson<Ref<LocalizeHolder>>(R"({"rows":[
        {"key":"common_network_error_title","en":"Error"}, {"key":"common_network_error_mes","en":"failed"},
        {"key":"common_not_connected_error_title","en":"Offline"}, {"key":"common_not_connected_error_mes","en":"no net"},
        {"key":"common_maintenance_title","en":"Closed"}, {"key":"common_maintenance_mes","en":"for now"},
        {"key":"common_force_update_title","en":"Update"}, {"key":"common_force_update_mes","en":"needed"},
        {"key":"common_data_update_title","en":"New data"}, {"key":"common_data_update_mes","en":"restart"},
        {"key":"common_farm_elsewhere_title","en":"Elsewhere"}, {"key":"common_farm_elsewhere_mes","en":"moved"},
        {"key":"common_network_timeout_title","en":"Slow"}, {"key":"common_network_timeout_mes","en":"too slow"},
        {"key":"date_setting_gap_error","en":"wrong date"}, {"key":"special_net_error_4001","en":"private"}]})"));
    LocalizeHolder::SetMap(Lang::EN);
    server->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
    provided<HttpClient> = server;
    provided<ErrorPopup> = make<TestPopup>(popup);
    network = newObject("network")->add<NetworkManager>();
}

NetworkTest::~NetworkTest() {
    destroyNow(network->object);
    Engine::endScene();
    provided<HttpClient> = nullptr;
    provided<ErrorPopup> = nullptr;
    driveDeviceTime(0);
}

void NetworkTest::Run(float seconds) { Engine::run(seconds); }

void NetworkTest::BeginSession() {
    network->CreateSession();
    Run(0.5f);
    ASSERT_EQ(network->GetQueueCount(), 0);
    server->log.clear();
    server->bodies.clear();
    server->requests.clear();
}

NetworkCallback NetworkTest::Hear(const std::string& name) {
    return {{network, [this, name] { heard += name + " ok. "; }},
            {network, [this, name](int status, int errorCode) {
                 heard += name + " " + std::to_string(status) + " " + std::to_string(errorCode) + ". ";
             }}};
}
