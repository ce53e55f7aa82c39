#include "net/NetworkCallback.h"

#include <utility>

#include "net/NetworkManager.h"

NetworkCallback NetworkCallback::ForRequests(int count) const {
    Ref<int> missing = make<int>(count);  // 0: the outcome is known
    NetworkCallback caller = *this;
    return {{NetworkManager::Instance(),
             [missing, caller] {
                 if (*missing && --*missing == 0) caller.onSuccess();
             }},
            {NetworkManager::Instance(), [missing, caller](int status, int errorCode) {
                 if (std::exchange(*missing, 0)) caller.onFailure(status, errorCode);
             }}};
}
