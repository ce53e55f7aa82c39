#include "core/GameDataHolder.h"

#include "core/services/FatalErrors.h"
#include "engine/base/Fields.h"

COMPONENT(GameDataHolder, Component)

void GameDataHolder::OnEnabled() {
    onLog.add({this, [this](std::string condition, std::string stackTrace, LogLevel type) {
                   HandleLog(condition, stackTrace, type);
               }});
}
void GameDataHolder::OnDisabled() { onLog.remove(this); }
void GameDataHolder::HandleLog(const std::string& condition, const std::string& stackTrace, LogLevel type) {
    if (type != LogLevel::Exception) return;
    logWarning("An exception that nobody caught: " + condition + "\n" + stackTrace);
    start(React(condition));
}
Routine GameDataHolder::React(std::string condition) {
    co_await seconds(1);
    service<FatalErrors>().OnFatalError(condition);
}
