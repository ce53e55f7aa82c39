#pragma once

#include "engine/base/Set.h"
#include "engine/scene/Component.h"
#include "net/ServerReply.h"
#include "net/offline/OfflineModel.h"

// Stands in for the server while the tutorial runs. The game has changed the player's state already; this
// keeps what changed on the device, encrypted, and answers two frames later, since callers don't expect an
// answer at once. It exists only while the game plays offline. Until the title's login is done, Save and Load
// do nothing, and their replies never end.
class DummyNetworkManager : public Component {
public:
    // What is saved several times in one frame is written once, at its end.
    ServerReply Save(const List<const OfflineModel*>& models);
    ServerReply Load(const OfflineModel& model);
    ServerReply CreateUser();

    void OnLateUpdate() override;

private:
    struct Write {
        List<const OfflineModel*> models;
        bool failed = false;
    };
    ServerReply Answer(const Ref<Write>& write = {});
    static Routine Tell(ServerReply reply, Ref<Write> write);
    Ref<Write> write;  // of this frame
};
