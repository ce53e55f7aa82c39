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
    bool Match(const HttpExchange& answer);  // throws when the answer names something else than numbers
};

// One request to the server, from its making to its end: what to send, and what the answer means. The queue
// of NetworkManager drives it. Whoever waits for it hears one outcome, once.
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
    Ref<QueueTurn::Place> turn;              // instead of a request, somebody else does something
    EndpointRules rules;
    std::string method = "POST";
    std::string url;
    std::string json;
    const Type* response = nullptr;
    Ref<SessionData> session;  // whose id and key it uses and renews
    ServerReply reply;
    Func<void(const AnyRef& record, const HttpExchange& answer)> onSuccess;  // before the reply comes
    Func<void(int status, int errorCode)> onFailure;
    bool mayBeRefused = false;  // that is no error: a login follows, which puts it right
    bool isRaw = false;         // for development: plain JSON, both ways

    // What the server has done about it, as far as is known here.
    enum class Effect { NONE, UNKNOWN, KNOWN };
    Effect effect = Effect::NONE;

    State state = State::WAITING;
    Ref<HttpExchange> exchange;
    Routine sending;
    float secondsConnecting = 0;
    NetworkErrorRes error;
    std::string redirectLocation;  // where to get a new version, or to read why the server is closed

    HttpRequest MakeRequest();
    bool HasWholeAnswer();                // else it is worth another try
    void Handle(DataVersions& versions);  // the answer: leads to FINISH or NETWORK_ERROR
    void TimeOut();
    void FailWithoutNetwork();  // nothing was sent
    void Fail(int status, int errorCode);
    void Refuse(int errorCode);  // it was answered, but the game can't go on with that
    void Stop();                 // it is not sent any more, and nobody hears of it
    bool IsOver() const { return state == State::FINISH; }

private:
    std::string Key() const;
    void LearnEffect(int status);
    bool Accepts(int status, int errorCode) const;
    std::string ReadBody() const;
    AnyRef ReadResponse();
    void Tell(int status, int errorCode, const AnyRef& answer);  // those who wait
    void Deliver(const AnyRef& answer);
    void Renew(const struct Session& with);
    void Reject(int status, int errorCode);
    void ReadMaintenance();
    std::string ServerMessage() const;
    void BreakOff(const NetworkErrorRes& with);  // whoever waits hears it from the queue
    void GiveUp(const NetworkErrorRes& with);    // or at once
    void ExplainByCode(int errorCode);

    bool isRepeated = false;          // the server may have done it when it was asked before
    std::optional<std::string> text;  // of the answer, unpacked
};
