#pragma once

#include "engine/base/Service.h"

// The way from the title to the game, and the outside services that it starts.
struct StartUp {
    virtual ~StartUp() = default;
    virtual bool IsFinishInit() const { return true; }  // the title's login is done
    virtual void InitCrashReport() {}                   // a session has begun; nothing overrides this
    virtual void SetOfferwallUserLevel(int /*level*/) {}
};
