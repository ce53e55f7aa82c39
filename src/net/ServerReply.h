#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Wait.h"
#include "net/NetworkCallback.h"

// The outcome of a server call, for routines to wait for. It takes the callback's place:
//
//   ServerReply reply;
//   network->RankUpDeco(request, reply);
//   co_await reply;
//   if (reply.ok()) ShowNewRank();
//
// `network->Ask(Api::LuckyBagDraw, request)` answers with a Reply, which brings what the server sent as well.
class ServerReply {
public:
    operator NetworkCallback() const;
    operator Wait() const;

    bool over() const { return outcome->over; }
    bool ok() const { return outcome->ok; }
    // After a failure: the HTTP status or an ApiConstants error, and the server's error code or -1.
    int status() const { return outcome->status; }
    int errorCode() const { return outcome->errorCode; }

private:
    struct Outcome {
        bool over = false, ok = false;
        int status = 0, errorCode = -1;
    };
    Ref<Outcome> outcome = make<Outcome>();
};

template <class Response>
class Reply : public ServerReply {
public:
    const Response* operator->() const { return &**answer; }  // throws unless the call went well
    const Ref<Response>& operator*() const { return *answer; }
    void Take(const Ref<Response>& from) const { *answer = from; }

private:
    Ref<Ref<Response>> answer = make<Ref<Response>>();
};
