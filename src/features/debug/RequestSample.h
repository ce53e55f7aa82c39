#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Routine.h"
#include "net/ApiCall.h"
#include "net/ServerReply.h"

// Base of samples that send requests without a login at the title and without the game's request queue. The
// log shows status codes, but nothing secret.
class RequestSample : public Component {
public:
    std::string url;  // of the server, with a slash at its end; empty: the one that the game plays on

protected:
    template <class Request, class Response>
    Reply<Response> Ask(const Endpoint<Request, Response>& to, const Request& request) {
        Reply<Response> reply;
        Ref<ApiCall> call = make<ApiCall>();
        call->endpoint = &to;
        call->json = toJson(&request, typeOf<Request>);
        call->reply = reply;
        call->onSuccess = [reply](const AnyRef& answer, const HttpExchange&) {
            reply.Take(Ref<Response>(answer));
        };
        start(Send(call));
        return reply;
    }

private:
    Routine Send(Ref<ApiCall> call);
};
