#include "net/NetRequestCallbackManager.h"

#include "net/NetworkManager.h"

int NetRequestCallbackManager::RegisterNewOwner() {
    static int lastId = -1;
    return ++lastId;
}

int NetRequestCallbackManager::ManageCallback(int ownerId, const NetworkCallback& networkCallback,
                                              NetworkCallback& resultCallback) {
    static int lastId = -1;
    int id = ++lastId;
    callbacks.set(id, make<ManagedCallback>(ownerId, networkCallback));
    resultCallback = {{NetworkManager::Instance(), [from = callbacks, id] { Take(from, id).onSuccess(); }},
                      {NetworkManager::Instance(), [from = callbacks, id](int status, int errorCode) {
                           Take(from, id).onFailure(status, errorCode);
                       }}};
    return id;
}

NetworkCallback NetRequestCallbackManager::Take(const Map<int, Ref<ManagedCallback>>& from, int id) {
    Ref<ManagedCallback> managed = from.get(id);
    from.remove(id);
    return managed ? managed->callback : NetworkCallback();
}

void NetRequestCallbackManager::DisableCallbacksFromOwner(int ownerId) {
    List<int> ids;
    for (auto [id, managed] : callbacks)
        if (managed->ownerId == ownerId) ids.add(id);
    for (int id : ids) callbacks.remove(id);
}
