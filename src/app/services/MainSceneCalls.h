#pragma once

#include "engine/base/Service.h"
#include "engine/scene/Object.h"

// The main scene's controller, as far as the layers below it need it.
struct MainSceneCalls {
    virtual ~MainSceneCalls() = default;
    virtual void GotoTitle() {}                         // leaves the farm, such as after a failure
    virtual void ShowSessionTimeout() {}                // the player was away for too long
    virtual void SetLastClickButton(Handle<Object>) {}  // nothing asks for it
};
