#include "net/offline/DummyNetworkManager.h"

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Routine.h"
#include "net/services/StartUp.h"
#include "net/wire/PomuNetworkError.h"

COMPONENT(DummyNetworkManager, Component)

ServerReply DummyNetworkManager::Save(const List<const OfflineModel*>& models) {
    if (!service<StartUp>().IsFinishInit()) return {};
    if (!write) write = make<Write>();
    for (const OfflineModel* model : models)
        if (!write->models.has(model)) write->models.add(model);
    return Answer(write);
}

void DummyNetworkManager::OnLateUpdate() {
    Ref<Write> now = std::exchange(write, nullptr);
    if (!now) return;
    try {
        for (const OfflineModel* model : now->models) Preferences::set(model->key, model->encode());
        Preferences::flush();
    } catch (const std::exception& problem) {
        logWarning(std::string("The tutorial's farm isn't saved: ") + problem.what());
        now->failed = true;
    }
}

ServerReply DummyNetworkManager::Answer(const Ref<Write>& what) {
    ServerReply reply;
    start(Tell(reply, what));
    return reply;
}
Routine DummyNetworkManager::Tell(ServerReply reply, Ref<Write> what) {
    co_await nextFrame();
    co_await nextFrame();
    if (what && what->failed)
        reply.Fail(0, PomuNetworkError::NONE);
    else
        reply.Succeed();
}

ServerReply DummyNetworkManager::Load(const OfflineModel& model) {
    if (!service<StartUp>().IsFinishInit()) return {};
    if (Preferences::has(model.key)) model.decode(Preferences::get(model.key));
    return Answer();
}

ServerReply DummyNetworkManager::CreateUser() {
    GameData::INSTANCE->localSaveData->EnterFarm({123456789, "00000000-0000-4000-8000-000000000000", true});
    return Answer();
}
