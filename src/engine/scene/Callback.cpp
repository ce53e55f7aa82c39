#include "engine/scene/Callback.h"

#include "engine/scene/Engine.h"

const Callback Callback::Created{1, "OnCreated", &Component::OnCreated};
const Callback Callback::Enabled{2, "OnEnabled", &Component::OnEnabled};
const Callback Callback::Started{4, "OnStarted", &Component::OnStarted};
const Callback Callback::Update{8, "OnUpdate", &Component::OnUpdate};
const Callback Callback::LateUpdate{16, "OnLateUpdate", &Component::OnLateUpdate};
const Callback Callback::Disabled{32, "OnDisabled", &Component::OnDisabled};
const Callback Callback::Destroyed{64, "OnDestroyed", &Component::OnDestroyed};

void Callback::operator()(Component& on) const {
    const Type& type = *Engine::in(on).type;
    if (!(type.overrides & bit)) return;
    Engine::guarded([&] { return std::string(type.name) + "." + name + " on " + on.object.name; },
                    [&] { (on.*call)(); });
}
