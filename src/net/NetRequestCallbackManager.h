#pragma once

#include "engine/base/Map.h"
#include "net/NetworkCallback.h"

// The callbacks of a popup whose parts come and go. Each part is an owner; when it is done, the answers that
// it still waits for find nobody.
class NetRequestCallbackManager {
public:
    static int RegisterNewOwner();
    // `resultCallback` is for the server call and passes its outcome on.
    int ManageCallback(int ownerId, const NetworkCallback& networkCallback, NetworkCallback& resultCallback);
    void DisableCallbacksFromOwner(int ownerId);
    void IgnoreCallback(int id) { callbacks.remove(id); }  // nothing was sent, so nothing will be heard

private:
    struct ManagedCallback {
        int ownerId = 0;
        NetworkCallback callback;
    };
    static NetworkCallback Take(const Map<int, Ref<ManagedCallback>>& from, int id);
    Map<int, Ref<ManagedCallback>> callbacks;  // by id, until they are called
};
