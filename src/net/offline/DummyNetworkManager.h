#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Component.h"
#include "net/NetworkCallback.h"
#include "net/offline/OfflineModel.h"

// Stands in for the server while the tutorial runs. The game has changed the player's state already; this
// keeps what changed on the device, encrypted, and answers two frames later, as if from far away. It is there
// only while the game plays offline.
class DummyNetworkManager : public Component {
public:
    // What is saved several times in one frame is written once, at its end.
    void Save(const List<const OfflineModel*>& models, const NetworkCallback& callback = {});
    void Load(const OfflineModel& model, const NetworkCallback& callback);
    void CreateUser(const NetworkCallback& callback);

    void OnLateUpdate() override;

private:
    struct Write {
        List<const OfflineModel*> models;
        bool failed = false;
    };
    Routine Answer(NetworkCallback callback, Ref<Write> write);
    Ref<Write> write;  // of this frame
};
