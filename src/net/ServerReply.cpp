#include "net/ServerReply.h"

#include "net/NetworkManager.h"

ServerReply::operator NetworkCallback() const {
    Ref<Outcome> to = outcome;
    return {{NetworkManager::Instance(), [to] { to->over = to->ok = true; }},
            {NetworkManager::Instance(), [to](int status, int errorCode) {
                 to->over = true;
                 to->status = status, to->errorCode = errorCode;
             }}};
}

ServerReply::operator Wait() const {
    return {[of = outcome] { return of->over; }};
}
