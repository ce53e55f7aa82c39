#pragma once

#include <optional>
#include <string>

#include "engine/scene/Routine.h"
#include "net/HttpClient.h"
#include "net/NetworkErrorRes.h"
#include "net/QueueTurn.h"
#include "net/ServerReply.h"
#include "net/wire/Endpoint.h"

struct SessionData;

// The versions of the server's tables and pictures, as its first answer named them.
struct DataVersions {
    int json = 0, asset = 0;
    // False if the answer names other versions. Throws Error if it names something else than numbers.
    bool Match(const HttpExchange& answer);
};

// One request to the server, from its making to its end: what to send, and what the answer means. The queue
// of NetworkManager drives it. `reply` gets one outcome at most.
class ApiCall {
public:
    enum class State {
        WAITING,
        STANDBY,
        CONNECTING,
        RESPONSE_READY,
        FINISH,
        NETWORK_ERROR  // the player reads `error`, and the whole queue fails
    };

    const EndpointInfo* endpoint = nullptr;  // none for a file on some other server
    Ref<QueueTurn::Place> turn;  // set if this is no request but a turn in the queue: see QueueTurn
    EndpointRules rules;
    std::string method = "POST";
    std::string url;
    std::string json;
    const Type* response = nullptr;
    Ref<SessionData> session;  // its id is sent, and its key encrypts; the answer renews both
    ServerReply reply;
    Func<void(const AnyRef& record, const HttpExchange& answer)> onSuccess;  // runs before `reply` succeeds
    Func<void(int status, int errorCode)> onFailure;
    bool mayBeRefused = false;  // a refusal is no error: the login that follows loads the server's state
    bool isRaw = false;         // for development: bodies are plain JSON, neither packed nor encrypted

    // Whether the server has carried out this request: NONE, it hasn't; UNKNOWN, it was sent, and no answer
    // has made it clear; KNOWN, the server has dealt with it, so the request is done or refused.
    enum class Effect { NONE, UNKNOWN, KNOWN };
    Effect effect = Effect::NONE;

    State state = State::WAITING;
    Ref<HttpExchange> exchange;
    Routine sending;
    float secondsConnecting = 0;
    NetworkErrorRes error;
    std::string redirectLocation;  // where to get a new version, or to read why the server is closed

    HttpRequest MakeRequest();
    bool HasWholeAnswer();                // false: send the request again
    void Handle(DataVersions& versions);  // processes the answer, which leads to FINISH or NETWORK_ERROR
    void TimeOut();
    void FailWithoutNetwork();  // nothing was sent
    void Fail(int status, int errorCode);
    void Refuse(int errorCode);  // turns an answer with status 200 into NETWORK_ERROR
    void Stop();                 // cancels the request; `reply` gets no outcome
    bool IsOver() const { return state == State::FINISH; }

private:
    std::string Key() const;
    void LearnEffect(int status);
    bool Accepts(int status, int errorCode) const;
    std::string ReadBody() const;
    AnyRef ReadResponse();
    // Runs onSuccess or onFailure and completes `reply`.
    void Tell(int status, int errorCode, const AnyRef& answer);
    void Deliver(const AnyRef& answer);
    void Renew(const struct Session& with);
    void Reject(int status, int errorCode);
    void ReadMaintenance();
    std::string ServerMessage() const;
    void BreakOff(const NetworkErrorRes& with);  // sets NETWORK_ERROR; the queue then fails `reply`
    void GiveUp(const NetworkErrorRes& with);    // the same, but fails `reply` at once
    void ExplainByCode(int errorCode);

    bool isRepeated = false;          // sent before without an answer, so the server may have done it
    std::optional<std::string> text;  // the unpacked body of the answer
};
