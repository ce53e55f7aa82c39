#include "ui/texts/UiTextTime.h"

#include <cmath>

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiTextTime, Component)
FIELDS(UiTextTime, formatDaysKey, formatDaysShortKey, formatHoursKey, formatHoursShortKey, formatMinsKey,
       formatMinsShortKey, formatSecondsKey, tokenTextPairs)
FIELDS(UiTextTime::TokenTextPair, token, localizeKey, text)

static void replaceAll(std::string& in, const std::string& what, const std::string& by) {
    if (what.empty()) return;
    for (std::size_t at = 0; (at = in.find(what, at)) != std::string::npos; at += by.size())
        in.replace(at, what.size(), by);
}

// "{h}" is the plain number, "{hh}" has two digits.
static void putNumber(std::string& format, const std::string& letter, int value) {
    std::string digits = std::to_string(value);
    replaceAll(format, "{" + letter + "}", digits);
    replaceAll(format, "{" + letter + letter + "}", digits.size() < 2 ? "0" + digits : digits);
}

void UiTextTime::OnCreated() {
    for (TokenTextPair& each : tokenTextPairs)
        if (!each.localizeKey.empty()) each.text = LocalizeHolder::INSTANCE->GetText(each.localizeKey);
}

const std::string& UiTextTime::SelectFormatKey(int days, int hours, int minutes, int seconds) const {
    if (days > 0) return hours ? formatDaysKey : formatDaysShortKey;
    if (hours > 0) return minutes ? formatHoursKey : formatHoursShortKey;
    if (minutes > 0) return seconds ? formatMinsKey : formatMinsShortKey;
    return formatSecondsKey;
}

void UiTextTime::UseFormat(const std::string& key) {
    if (key == currentFormatKey) return;
    currentFormatKey = key;
    currentFormat = LocalizeHolder::INSTANCE->GetText(key);
    for (const TokenTextPair& each : tokenTextPairs) replaceAll(currentFormat, each.token, each.text);
}

void UiTextTime::SetTimeAmount(float amount) {
    int whole = int(std::ceil(amount));
    if (whole == timeInWholeSeconds) return;
    timeInWholeSeconds = whole;
    int days = whole / SECONDS_PER_DAY, hours = whole % SECONDS_PER_DAY / SECONDS_PER_HOUR;
    int minutes = whole % SECONDS_PER_HOUR / SECONDS_PER_MIN, seconds = whole % SECONDS_PER_MIN;
    UseFormat(SelectFormatKey(days, hours, minutes, seconds));
    std::string shown = currentFormat;
    putNumber(shown, "d", days);
    putNumber(shown, "h", hours);
    putNumber(shown, "m", minutes);
    putNumber(shown, "s", seconds);
    object.get<Text>()->text = shown;
}
