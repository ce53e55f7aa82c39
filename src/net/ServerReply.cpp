/*
 * Keeps one outcome for a call, shared by the copies of its reply, so that whoever answers can end
 * it through one copy while routines and callbacks wait on others. Callbacks that come early are
 * stored until the end; late ones run at once.
 */
#include "net/ServerReply.h"

#include <utility>

#include "net/NetworkManager.h"

ServerReply::operator Wait() const {
    return {[of = outcome] { return of->over; }};
}

static void tell(const NetworkCallback& callback, const ServerReply& of) {
    if (of.ok())
        callback.onSuccess();
    else
        callback.onFailure(of.status(), of.errorCode());
}

const ServerReply& ServerReply::Then(const NetworkCallback& callback) const {
    if (over())
        tell(callback, *this);
    else
        outcome->waiting.push_back(callback);
    return *this;
}

void ServerReply::End(bool ok, int status, int errorCode) const {
    if (over()) return;
    outcome->over = true;
    outcome->ok = ok;
    outcome->status = status;
    outcome->errorCode = errorCode;
    // The list is taken out and `over` is set before the callbacks run, so one that calls `Then`
    // on this reply is told directly and doesn't change the list during the loop.
    for (const NetworkCallback& callback : std::exchange(outcome->waiting, {})) tell(callback, *this);
}

ServerReply ServerReply::Done() {
    ServerReply reply;
    reply.Succeed();
    return reply;
}

ServerReply ServerReply::Both(const ServerReply& first, const ServerReply& second) {
    ServerReply both;
    Ref<int> missing = make<int>(2);
    NetworkCallback count{
        {NetworkManager::Instance(),
         [both, missing] {
             // Two successes count 2, 1, 0, and the second one ends `both`. After a failure the
             // count can't reach 0, and a second failure is dropped by `End`.
             if (!--*missing) both.Succeed();
         }},
        {NetworkManager::Instance(), [both](int status, int errorCode) { both.Fail(status, errorCode); }}};
    first.Then(count);
    second.Then(count);
    return both;
}
