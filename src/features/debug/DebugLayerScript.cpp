#include "features/debug/DebugLayerScript.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"

COMPONENT(DebugLayerScript, FpsCounter)

void DebugLayerScript::SetTextEnabled(bool on) { object.get<Text>()->enable(on); }
bool DebugLayerScript::GetTextEnabled() const { return object.get<Text>()->enabled(); }

void DebugLayerScript::OnUpdate() {
    longest = std::max(longest, int(frame.realSeconds * 1000));
    FpsCounter::OnUpdate();
}
std::string DebugLayerScript::Describe() {
    return FpsCounter::Describe() + "\n" + std::to_string(std::exchange(longest, 0)) + "ms";
}
