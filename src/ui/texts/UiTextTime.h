#pragma once

#include <string>

#include "engine/scene/Component.h"

class Text;

// A duration in the player's language, on the label of its object: its two largest units, or one where the
// other is 0.
class UiTextTime : public Component {
public:
    static constexpr int SECONDS_PER_DAY = 86400, SECONDS_PER_HOUR = 3600, SECONDS_PER_MIN = 60;
    struct TokenTextPair {  // a further placeholder in the formats, and its text
        std::string token, localizeKey, text;
    };
    std::string formatDaysKey = "common_time_format_days", formatDaysShortKey = "common_time_format_days_s",
                formatHoursKey = "common_time_format_hours",
                formatHoursShortKey = "common_time_format_hours_s", formatMinsKey = "common_time_format_mins",
                formatMinsShortKey = "common_time_format_mins_s",
                formatSecondsKey = "common_time_format_secs";
    List<TokenTextPair> tokenTextPairs;

    // A started second counts as a whole one. If the first amount is 0, the label keeps its text.
    void SetTimeAmount(float seconds);
    const std::string& SelectFormatKey(int days, int hours, int minutes, int seconds) const;

    void OnCreated() override;

private:
    void UseFormat(const std::string& key);
    int timeInWholeSeconds = 0;
    std::string currentFormatKey, currentFormat;
};
