#pragma once

#include <compare>
#include <cstdint>
#include <string>

// A calendar date with its time of day. The default value, 1 January of year 1, means none. Everywhere else,
// moments are milliseconds since 1970 in UTC.
struct DateTime {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;
    auto operator<=>(const DateTime&) const = default;

    int weekday() const;  // 0 is Sunday
    // The pattern may contain yyyy, M or MM, d or dd, H or HH, m or mm, s or ss, fff (milliseconds), MMM and
    // ddd (English names), and text in single quotes.
    std::string text(const std::string& pattern) const;
};
DateTime utcDate(std::int64_t moment);
DateTime localDate(std::int64_t moment);  // in the device's time zone
std::int64_t utcMoment(const DateTime& date);
std::int64_t localMoment(const DateTime& date);

std::string iso8601(std::int64_t moment);           // 2026-01-31T08:30:00.000Z
std::int64_t fromIso8601(const std::string& text);  // also with an offset or without ms; throws Error
std::string rfc1123(std::int64_t moment);           // Sat, 31 Jan 2026 08:30:00 GMT, as HTTP has it
std::int64_t fromRfc1123(const std::string& text);  // throws Error
