#include "core/CommonUtil.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "core/services/TutorialState.h"
#include "engine/base/DateTime.h"
#include "engine/base/Frame.h"

namespace {

std::int64_t serverDeltaTime = 0;  // how far the clock that DeviceTime reads is ahead of the server's
bool serverDeltaTimeSet = false;

int costOf(float seconds) { return int(std::ceil(seconds / 60 / 10)); }

}  // namespace

// Once the server's time is known, setting the device's clock doesn't change it.
std::int64_t CommonUtil::DeviceTime() {
    return (serverDeltaTimeSet ? steadyTime() : LocalTime()) - serverDeltaTime;
}
std::int64_t CommonUtil::LocalTime() { return deviceTime(); }
void CommonUtil::SetServerDeltaTime(std::int64_t deviceMinusServer) {
    serverDeltaTime = deviceMinusServer + steadyTime() - LocalTime();
    serverDeltaTimeSet = true;
}
void CommonUtil::ResetServerDeltaTime() {
    serverDeltaTime = 0;
    serverDeltaTimeSet = false;
}
void CommonUtil::AddServerDeltaTime(std::int64_t addend) { serverDeltaTime += addend; }
bool CommonUtil::IsServerDeltaTimeSet() { return serverDeltaTimeSet; }
std::int64_t CommonUtil::JapanDay(std::int64_t time) { return (time + JST_OFFSET) / DAY; }
std::string CommonUtil::JapanTimeText(std::int64_t time) {
    return utcDate(time + JST_OFFSET).text("yyyy/M/d HH:mm") + " (JST)";
}

int CommonUtil::CalcUnlockTimeCost(int totalSeconds) { return costOf(float(totalSeconds)); }
int CommonUtil::CalcUnlockTimeCost(std::int64_t unlockEndTime, std::int64_t deviceTime) {
    if (service<TutorialState>().IsTutorial()) return 0;
    return costOf(float(unlockEndTime - deviceTime) / 1000);
}

int CommonUtil::GetExpansionId(int x, int y) { return 1000000 + y * 1000 + x; }
void CommonUtil::GetExpansionGridPosition(int id, int& x, int& y) {
    x = (id - 1000000) % 1000;
    y = (id - 1000000) / 1000;
}
Vec2 CommonUtil::GetExpansionGridPosition(int id) {
    int x, y;
    GetExpansionGridPosition(id, x, y);
    return {float(x), float(y)};
}

bool CommonUtil::IsBlank(std::string_view text) {
    static constexpr std::string_view BLANKS[] = {" ",      "\u00a0", "\u2002", "\u2003", "\u2009", "\u200a",
                                                  "\u200b", "\u200d", "\u2800", "\u3000", "\u3164", "\ufeff"};
    while (!text.empty()) {
        auto blank = std::find_if(std::begin(BLANKS), std::end(BLANKS),
                                  [&](std::string_view each) { return text.starts_with(each); });
        if (blank == std::end(BLANKS)) return false;
        text.remove_prefix(blank->size());
    }
    return true;
}

std::string CommonUtil::CreateColorText(Color color, const std::string& text) {
    auto channel = [](float value) { return int(std::lround(std::clamp(value, 0.f, 1.f) * 255)); };
    char hex[10];
    std::snprintf(hex, sizeof hex, "%02X%02X%02X%02X", channel(color.r), channel(color.g), channel(color.b),
                  channel(color.a));
    return "<color=#" + std::string(hex) + ">" + text + "</color>";
}
