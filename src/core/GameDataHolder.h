#pragma once

#include <string>

#include "core/SingletonComponent.h"
#include "engine/base/Log.h"
#include "engine/scene/Routine.h"

// Holds nothing, despite its name: it watches the log for uncaught exceptions. After one, the player's state
// may be half changed, so a second later it tells the service FatalErrors. Other log entries, also errors,
// don't count.
class GameDataHolder : public SingletonComponent<GameDataHolder> {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void HandleLog(const std::string& condition, const std::string& stackTrace, LogLevel type);

private:
    Routine React(std::string condition);
};
