#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/Vec2.h"

// The game's only notion of "now", and small calculations that every subsystem uses. Times are milliseconds
// since 1970 in UTC; the clock follows the server's, so that a device with a wrong date still plays right.
struct CommonUtil {
    static constexpr std::int64_t JST_OFFSET = 32400000;  // Japan is nine hours ahead
    static constexpr std::int64_t DAY = 86400000;

    // Now by the server's clock, despite its name. Until the server has answered, by the device's.
    static std::int64_t DeviceTime();
    static std::int64_t LocalTime();  // now by the device's clock, like the engine's deviceTime()
    static void SetServerDeltaTime(std::int64_t deviceMinusServer);
    static void ResetServerDeltaTime();
    static void AddServerDeltaTime(std::int64_t addend);  // above 0: sets the game's clock back
    static bool IsServerDeltaTimeSet();
    static std::int64_t JapanDay(std::int64_t time);  // the day's number; a new day resets daily limits

    static std::string JapanTimeText(std::int64_t time);  // "2026/1/31 18:40 (JST)"

    // The jewels that finish a wait at once: one for each started ten minutes. A wait that is long over has
    // a negative price, which callers must not charge. In the tutorial, a wait given by its end is free.
    static int CalcUnlockTimeCost(int totalSeconds);
    static int CalcUnlockTimeCost(std::int64_t unlockEndTime, std::int64_t deviceTime);

    // The id of an expansion area tells the grid cell where the area begins; see ExpansionHolder.h.
    static int GetExpansionId(int x, int y);
    static void GetExpansionGridPosition(int id, int& x, int& y);
    static Vec2 GetExpansionGridPosition(int id);

    static bool IsBlank(std::string_view text);  // empty, or only characters that can't be seen
    static std::string CreateColorText(Color color, const std::string& text);
};
