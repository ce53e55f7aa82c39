#include "net/offline/DummyServerOnly.h"

#include "engine/base/Fields.h"
#include "net/NetworkManager.h"

COMPONENT(DummyServerOnly, Component)

void DummyServerOnly::OnCreated() {
    if (!NetworkManager::Instance()->offlineMode) destroy(object);
}
