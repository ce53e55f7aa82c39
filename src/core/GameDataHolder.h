#pragma once

#include <string>

#include "core/SingletonComponent.h"
#include "engine/base/Log.h"
#include "engine/scene/Routine.h"

// Watches the log for uncaught exceptions: after one, the player's state may be half changed, and a second
// later the app is told. Errors that the game itself reports are none of these.
class GameDataHolder : public SingletonComponent<GameDataHolder> {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void HandleLog(const std::string& condition, const std::string& stackTrace, LogLevel type);

private:
    Routine React(std::string condition);
};
