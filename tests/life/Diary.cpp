#include "Diary.h"

#include <algorithm>
#include <cstdio>

void Diary::Write(std::int64_t now, const std::string& what) {
    char text[300];
    std::snprintf(text, sizeof text, "%6.1f  %2d %6d %5d  %3d/%-3d  %s", Minute(now), last.level, last.coins,
                  last.jewels, last.stored, last.room, what.c_str());
    lines.push_back(text);
    std::printf("diary: %s\n", text);  // at once, too: a life may end early
    std::fflush(stdout);
}

void Diary::Look(std::int64_t now, const Holdings& has) {
    constexpr std::int64_t PAGE = 10 * 60000;
    bool isHigher = last.level && has.level > last.level;
    last = has;
    if (isHigher) Write(now, "level " + std::to_string(has.level));
    if (now < lastRow + PAGE) return;
    lastRow = now;
    Write(now, "");
}

void Diary::Did(std::int64_t now, const std::string& what) {
    if (!times[what]++) Write(now, "first: " + what);
}
void Diary::Note(std::int64_t now, const std::string& what) { Write(now, what); }

void Diary::Waited(std::int64_t now, double seconds, const std::string& what) {
    constexpr double WORTH_A_LINE = 120;
    waited += seconds / 60;
    longestWait = std::max(longestWait, seconds / 60);
    waitedFor[what] += seconds / 60;
    if (seconds >= WORTH_A_LINE)
        Write(now, "waited " + std::to_string(int(seconds / 60)) + " min for " + what);
}

std::string Diary::Text() const {
    std::string text = "minute level coins jewels store\n";
    for (const std::string& line : lines) text += line + "\n";
    text += "\nwaited " + std::to_string(int(waited)) + " minutes:";
    for (const auto& [what, minutes] : waitedFor)
        text += " " + what + " " + std::to_string(int(minutes + 0.5)) + ",";
    text += "\ndone:";
    for (const auto& [what, count] : times) text += " " + what + " ×" + std::to_string(count) + ",";
    return text + "\n";
}
