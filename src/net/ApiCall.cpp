#include "net/ApiCall.h"

#include "core/CommonUtil.h"
#include "core/StorageFull.h"
#include "core/records/SessionData.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Number.h"
#include "net/WrongAnswer.h"
#include "net/wire/ApiConstants.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Headers.h"
#include "net/wire/PomuNetworkError.h"
#include "net/wire/WireFormat.h"

namespace {

std::int64_t numberIn(const HttpExchange& answer, const char* header) {
    std::string text = answer.Header(header);
    std::int64_t number = 0;
    if (!readNumber(text, number)) throw Error(std::string(header) + " is no number: " + text);
    return number;
}

bool matches(int& held, const HttpExchange& answer, const char* header) {
    if (answer.Header(header).empty()) return true;
    int version = int(numberIn(answer, header));
    if (!held) held = version;
    return held == version;
}

int errorCodeOf(const HttpExchange& answer) {
    if (answer.Header(Headers::ERROR_CODE).empty()) return PomuNetworkError::NONE;
    try {
        return int(numberIn(answer, Headers::ERROR_CODE));
    } catch (const Error&) {
        return 0;  // no caller accepts this code, while some accept NONE
    }
}

void adjustClock(const HttpExchange& answer) {
    if (CommonUtil::IsServerDeltaTimeSet() || answer.Header(Headers::SERVER_TIMESTAMP).empty()) return;
    CommonUtil::SetServerDeltaTime(CommonUtil::LocalTime() - numberIn(answer, Headers::SERVER_TIMESTAMP));
}

// `texts` begins two keys of the text table: "common_maintenance" stands for "common_maintenance_title" and
// "common_maintenance_mes".
NetworkErrorRes errorWith(const std::string& texts, int status) {
    auto& table = *LocalizeHolder::INSTANCE;
    return {table.GetText(texts + "_title"), table.GetText(texts + "_mes"), status};
}

// Whether the game's server has answered, and not a proxy on the way to it.
bool isFromServer(const HttpExchange& answer) { return !answer.Header(Headers::SERVER_TIMESTAMP).empty(); }
// The server has done nothing: it is closed, or wants a newer game, or can't keep anything more.
bool isClosed(int status) { return status == 503 || status == 307 || status == ApiConstants::STATUS_FULL; }

std::string webAddress(const std::string& text) {
    return text.starts_with("https://") || text.starts_with("http://") ? text : "";
}

}  // namespace

bool DataVersions::Match(const HttpExchange& answer) {
    bool sameJson = matches(json, answer, Headers::JSON_VERSION);
    return matches(asset, answer, Headers::ASSET_VERSION) && sameJson;
}

std::string ApiCall::Key() const {
    return rules.isEncrypted && session && !session->sessionId.empty() ? session->GetCryptoKey() : "";
}

HttpRequest ApiCall::MakeRequest() {
    isRepeated |= effect == Effect::UNKNOWN;
    effect = Effect::UNKNOWN;
    HttpRequest request;
    request.method = method;
    request.url = url;
    request.headers.set(Headers::DEVICE_TIME, std::to_string(CommonUtil::DeviceTime()));
    request.timeout = endpoint ? ApiConstants::TIME_OUT_SECS : ApiConstants::PAGE_TIME_OUT_SECS;
    if (!endpoint) return request;
    request.headers.set(Headers::CLIENT, "TRUE");
    request.headers.set(Headers::DEBUG, "TRUE");  // from every build, also from those that players get
    request.headers.set(Headers::APP_VERSION, service<DeviceInfo>().AppVersion());
    request.headers.set(Headers::PLATFORM, std::to_string(int(service<DeviceInfo>().OS())));
    std::string key = Key();
    if (!key.empty()) request.headers.set(Headers::SESSION_ID, session->sessionId);
    // What should be encrypted is never sent without a key.
    request.hasBody = !key.empty() || !rules.isEncrypted;
    if (request.hasBody) request.body = isRaw ? json : WireFormat::Pack(json, key);
    return request;
}

// Something on the way may cut or garble an answer, which shows when it is unpacked.
bool ApiCall::HasWholeAnswer() {
    if (!endpoint) return true;  // files of other servers aren't worth a retry
    if (exchange->Status() != 200) return !ApiConstants::IsUnanswered(exchange->Status());
    try {
        text = ReadBody();
    } catch (const Error& problem) {
        logWarning("The answer of " + url + " came damaged: " + problem.what());
    }
    return text.has_value();
}

void ApiCall::Handle(DataVersions& versions) {
    if (!exchange)  // an exception ended Send, and is in the log
        return GiveUp(errorWith("common_network_error", ApiConstants::ERROR_IO));
    int status = exchange->Status(), errorCode = errorCodeOf(*exchange);
    logInfo(url + " answered " + std::to_string(status));
    if (isFromServer(*exchange)) LearnEffect(status);
    if (status != 200 && !Accepts(status, errorCode)) return Reject(status, errorCode);

    AnyRef answer;
    bool sameVersions = false;
    try {
        if (status == 200) answer = ReadResponse();
        if (answer) effect = Effect::KNOWN;  // a readable answer is the server's, and no proxy's
        sameVersions = !endpoint || rules.ignoresVersions || versions.Match(*exchange);
    } catch (const std::exception& problem) {
        logWarning("The answer of " + url + " can't be read: " + problem.what());
        if (!rules.acceptsAnyFailure)
            return GiveUp(errorWith("common_network_error", ApiConstants::ERROR_CONVERT_RESPONSE));
        state = State::FINISH;
        return Fail(ApiConstants::ERROR_CONVERT_RESPONSE, PomuNetworkError::NONE);
    }
    if (!sameVersions) return GiveUp(errorWith("common_data_update", ApiConstants::STATUS_DATA_CHANGED));
    Tell(status, errorCode, answer);
}

// A server that is closed or answers 500 has done nothing this time, but may have done the request when it
// was sent before. A call that may be refused isn't repeated after a 500: a lasting fault would keep the
// player out of the game.
void ApiCall::LearnEffect(int status) {
    bool isUndone = isClosed(status) || (status == ApiConstants::STATUS_SERVER_ERROR && !mayBeRefused);
    if (!isUndone)
        effect = Effect::KNOWN;
    else if (!isRepeated)
        effect = Effect::NONE;
}

void ApiCall::Tell(int status, int errorCode, const AnyRef& answer) {
    state = State::FINISH;
    try {
        if (status == 200)
            Deliver(answer);
        else
            Fail(status, errorCode);
    } catch (const StorageFull& problem) {
        logWarning("The answer of " + url + " is given up: " + problem.what());
        GiveUp(errorWith("common_storage_full", ApiConstants::STATUS_BAD_HANDLING));
    } catch (const WrongAnswer& problem) {
        logWarning("The answer of " + url + " belongs elsewhere: " + problem.what());
        GiveUp(errorWith("common_network_error", ApiConstants::ERROR_CONVERT_RESPONSE));
    } catch (const std::exception& problem) {
        logWarning("Handling the answer of " + url + " failed: " + problem.what());
        GiveUp({"NETWORK ERROR", "BAD RESULT OR HANDLING: 607", ApiConstants::STATUS_BAD_HANDLING});
    }
}

bool ApiCall::Accepts(int status, int errorCode) const {
    if (mayBeRefused && effect == Effect::KNOWN) return true;
    return rules.Accept(status, errorCode);
}

std::string ApiCall::ReadBody() const {
    std::string key = Key();
    bool isPacked = endpoint && !isRaw && (!key.empty() || !rules.isEncrypted);
    return isPacked ? WireFormat::Unpack(exchange->Body(), key) : exchange->Body();
}

// Null when the answer has no body.
AnyRef ApiCall::ReadResponse() {
    adjustClock(*exchange);
    if (!response) return {};
    std::string said = text ? *std::exchange(text, {}) : ReadBody();
    if (said.empty()) return {};
    AnyRef record = response->makeRecord();
    fromJson(said, record.raw(), *response);
    return record;
}

void ApiCall::Deliver(const AnyRef& answer) {
    if (endpoint && rules.renewsSession) {
        auto* envelope = static_cast<ApiResponse*>(answer.raw());
        if (!envelope || !envelope->session) throw Error("It brings no session");
        Renew(*envelope->session);
    }
    onSuccess(answer, *exchange);
    onFailure = {};
    reply.Succeed();
}

// Takes the id and key for the next request. Without a key, that request has no body.
void ApiCall::Renew(const Session& with) {
    int size = with.cryptoKey ? with.cryptoKey.size() : 0;
    // AES takes keys of 16, 24 or 32 bytes.
    if (size % 8 || size == 8 || size > 32) throw Error("Its key has " + std::to_string(size) + " bytes");
    for (char sign : with.sessionId)
        if (sign < ' ' || sign > '~') throw Error("Its session id fits no header");
    session->sessionId = with.sessionId;
    session->cryptoKey = with.cryptoKey;
}

void ApiCall::Fail(int status, int errorCode) {
    std::exchange(onFailure, {})(status, errorCode);
    reply.Fail(status, errorCode);
}

void ApiCall::Reject(int status, int errorCode) {
    logWarning(url + " failed with " + std::to_string(status) + ": " + ServerMessage());
    BreakOff(errorWith("common_network_error", status));
    error.errorCode = errorCode;
    if (status == 0) error = errorWith("common_not_connected_error", status);
    if (status == 307) {
        error = errorWith("common_force_update", status);
        redirectLocation = webAddress(exchange->Header(Headers::LOCATION));
    }
    if (status == 503) ReadMaintenance();
    if (status == ApiConstants::STATUS_FULL) error = errorWith("common_server_full", status);
    if (errorCode == PomuNetworkError::NO_SESSION) error = errorWith("common_farm_elsewhere", status);
    if (!isClosed(status)) ExplainByCode(errorCode);
    Fail(status, errorCode);
}

void ApiCall::ExplainByCode(int errorCode) {
    std::string special = "special_net_error_" + std::to_string(errorCode);
    if (LocalizeHolder::INSTANCE->HasText(special))
        error.message = LocalizeHolder::INSTANCE->GetText(special);
}

void ApiCall::Refuse(int errorCode) {
    BreakOff(errorWith("common_network_error", exchange->Status()));
    error.errorCode = errorCode;
    ExplainByCode(errorCode);
}

// The server says itself why it is closed, and perhaps where to read more.
void ApiCall::ReadMaintenance() {
    MaintenanceRes said;
    try {
        said = fromJson<MaintenanceRes>(exchange->Body());
    } catch (const Error& problem) {
        logWarning(std::string("The maintenance message can't be read: ") + problem.what());
    }
    error = errorWith("common_maintenance", 503);
    if (!said.maintenanceTitle.empty()) error.title = said.maintenanceTitle;
    if (!said.maintenanceMessage.empty()) error.message = said.maintenanceMessage;
    redirectLocation = webAddress(said.maintenanceUrl);
}

std::string ApiCall::ServerMessage() const {
    try {
        ErrorRes said = fromJson<ErrorRes>(WireFormat::Unpack(exchange->Body(), Key()));
        return std::to_string(said.code) + " " + said.message;
    } catch (const Error&) {
        return "no reason given";
    }
}

void ApiCall::BreakOff(const NetworkErrorRes& with) {
    error = with;
    state = State::NETWORK_ERROR;
}
void ApiCall::GiveUp(const NetworkErrorRes& with) {
    BreakOff(with);
    Fail(with.statusCode, PomuNetworkError::NONE);
}

void ApiCall::TimeOut() {
    logWarning(url + " takes too long");
    BreakOff(errorWith("common_network_timeout", ApiConstants::ERROR_IO));
}

void ApiCall::FailWithoutNetwork() {
    GiveUp(errorWith("common_not_connected_error", ApiConstants::ERROR_NOT_CONNECTED));
    if (rules.acceptsAnyFailure) state = State::FINISH;
}

void ApiCall::Stop() {
    if (turn) turn->isLost = true;
    sending.stop();
    exchange = nullptr;
    state = State::FINISH;
}
