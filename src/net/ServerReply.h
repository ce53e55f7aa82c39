#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Wait.h"
#include "net/NetworkCallback.h"

// The outcome of a server call. The caller waits for it in a routine:
//
//   ServerReply reply = network->RankUpDeco(request);
//   co_await reply;
//   if (reply.ok()) ShowNewRank();
//
// or passes callbacks to `Then`, or ignores it. When it succeeds, the answer is already in the player's
// state. A Reply also holds what the server sent: `network->Ask(Api::LuckyBagDraw, request)`.
class ServerReply {
public:
    operator Wait() const;
    bool over() const { return outcome->over; }
    bool ok() const { return outcome->ok; }
    // After a failure: the HTTP status or an ApiConstants error, and the server's error code or -1.
    int status() const { return outcome->status; }
    int errorCode() const { return outcome->errorCode; }
    const ServerReply& Then(const NetworkCallback& callback) const;  // at once if it is over

    // ---- For those who answer. Only the first outcome counts.
    void Succeed() const { End(true, 200, -1); }
    void Fail(int status, int errorCode) const { End(false, status, errorCode); }
    static ServerReply Done();  // a success without a call
    // One outcome for two calls: success when both have succeeded, or the first failure.
    static ServerReply Both(const ServerReply& first, const ServerReply& second);

private:
    struct Outcome {
        bool over = false, ok = false;
        int status = 0, errorCode = -1;
        std::vector<NetworkCallback> waiting;
    };
    void End(bool ok, int status, int errorCode) const;
    Ref<Outcome> outcome = make<Outcome>();
};

template <class Response>
class Reply : public ServerReply {
public:
    const Response* operator->() const { return &**answer; }  // throws without an answer
    const Ref<Response>& operator*() const { return *answer; }
    void Take(const Ref<Response>& from) const { *answer = from; }

private:
    Ref<Ref<Response>> answer = make<Ref<Response>>();
};
