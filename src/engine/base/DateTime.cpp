#include "engine/base/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>

#include "engine/base/Error.h"

static const char* const months[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                     "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
static const char* const weekdays[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
static constexpr std::int64_t msPerDay = 86400000;

static std::chrono::sys_days daysOf(const DateTime& d) {
    using namespace std::chrono;
    return sys_days(year(d.year) / month(unsigned(d.month)) / day(unsigned(d.day)));
}

// ---- moments and dates
DateTime utcDate(std::int64_t moment) {
    using namespace std::chrono;
    auto days = floor<std::chrono::days>(sys_time<milliseconds>(milliseconds(moment)));
    year_month_day date(days);
    int rest = int(moment - days.time_since_epoch().count() * msPerDay);
    return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())),
            rest / 3600000,   rest / 60000 % 60,           rest / 1000 % 60,
            rest % 1000};
}
std::int64_t utcMoment(const DateTime& d) {
    return daysOf(d).time_since_epoch().count() * msPerDay +
           ((d.hour * 60LL + d.minute) * 60 + d.second) * 1000 + d.millisecond;
}

DateTime localDate(std::int64_t moment) {
    int ms = utcDate(moment).millisecond;
    std::time_t seconds = (moment - ms) / 1000;
    std::tm t{};
    localtime_r(&seconds, &t);
    return {t.tm_year + 1900, t.tm_mon + 1, t.tm_mday, t.tm_hour, t.tm_min, t.tm_sec, ms};
}
std::int64_t localMoment(const DateTime& d) {
    std::tm t{};
    t.tm_year = d.year - 1900;
    t.tm_mon = d.month - 1;
    t.tm_mday = d.day;
    t.tm_hour = d.hour;
    t.tm_min = d.minute;
    t.tm_sec = d.second;
    t.tm_isdst = -1;  // the system finds out whether it is summer time
    return std::mktime(&t) * 1000LL + d.millisecond;
}
int DateTime::weekday() const { return int(std::chrono::weekday(daysOf(*this)).c_encoding()); }

// ---- texts
static std::string digits(int number, std::size_t count) {
    std::string text = std::to_string(number);
    return std::string(count - std::min(count, text.size()), '0') + text;
}
static std::string part(const DateTime& d, char letter, std::size_t count) {
    switch (letter) {
        case 'y': return count == 2 ? digits(d.year % 100, 2) : digits(d.year, count);
        case 'M': return count == 3 ? months[d.month - 1] : digits(d.month, count);
        case 'd': return count == 3 ? weekdays[d.weekday()] : digits(d.day, count);
        case 'H': return digits(d.hour, count);
        case 'm': return digits(d.minute, count);
        case 's': return digits(d.second, count);
        case 'f': return digits(d.millisecond, 3).substr(0, count);
        default: return std::string(count, letter);
    }
}
std::string DateTime::text(const std::string& pattern) const {
    std::string text;
    for (std::size_t at = 0; at < pattern.size();) {
        if (pattern[at] == '\'') {
            std::size_t end = std::min(pattern.find('\'', at + 1), pattern.size());
            text += pattern.substr(at + 1, end - at - 1);
            at = end + 1;
            continue;
        }
        std::size_t end = std::min(pattern.find_first_not_of(pattern[at], at), pattern.size());
        text += part(*this, pattern[at], end - at);
        at = end;
    }
    return text;
}

static std::int64_t checked(const DateTime& d, const std::string& text) {
    using namespace std::chrono;
    bool right = (year(d.year) / month(unsigned(d.month)) / day(unsigned(d.day))).ok() && d.hour < 24 &&
                 d.minute < 60 && d.second <= 60;
    if (!right) throw Error("'" + text + "' is no date");
    return utcMoment(d);
}

std::string iso8601(std::int64_t moment) { return utcDate(moment).text("yyyy-MM-dd'T'HH:mm:ss.fff'Z'"); }
std::int64_t fromIso8601(const std::string& text) {
    DateTime d;
    int end = 0;
    if (std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d:%2d%n", &d.year, &d.month, &d.day, &d.hour, &d.minute,
                    &d.second, &end) != 6)
        throw Error("'" + text + "' is no date");
    std::string rest = text.substr(std::size_t(end));
    if (rest.starts_with('.')) {
        std::size_t count = std::min(rest.find_first_not_of("0123456789", 1), rest.size()) - 1;
        d.millisecond =
            std::atoi((rest.substr(1, std::min<std::size_t>(count, 3)) + "00").substr(0, 3).c_str());
        rest.erase(0, count + 1);
    }
    int hours = 0, minutes = 0;
    char sign = '+';
    if (rest != "Z" && !rest.empty() && std::sscanf(rest.c_str(), "%c%2d:%2d", &sign, &hours, &minutes) != 3)
        throw Error("'" + text + "' is no date");
    return checked(d, text) - (sign == '-' ? -1 : 1) * (hours * 60LL + minutes) * 60000;
}

std::string rfc1123(std::int64_t moment) { return utcDate(moment).text("ddd, dd MMM yyyy HH:mm:ss 'GMT'"); }
std::int64_t fromRfc1123(const std::string& text) {
    DateTime d;
    char month[4] = "";
    int found = std::sscanf(text.c_str(), "%*3c, %2d %3s %4d %2d:%2d:%2d GMT", &d.day, month, &d.year,
                            &d.hour, &d.minute, &d.second);
    auto at = std::find(std::begin(months), std::end(months), std::string(month));
    if (found != 6 || at == std::end(months)) throw Error("'" + text + "' is no date");
    d.month = int(at - months) + 1;
    return checked(d, text);
}
