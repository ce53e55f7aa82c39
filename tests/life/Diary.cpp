#include "Diary.h"

#include <algorithm>
#include <cstdio>

#include "ShellWords.h"

void Diary::Write(std::int64_t now, const std::string& what) {
    char text[300];
    std::snprintf(text, sizeof text, "%6.1f  %2d %6d %5d  %3d/%-3d  %s", Minute(now), last.level, last.coins,
                  last.jewels, last.stored, last.room, what.c_str());
    lines.push_back(text);
    std::printf("diary: %s\n", text);  // at once, since a crash would lose what is kept until the end
    std::fflush(stdout);
}

void Diary::Look(std::int64_t now, const Holdings& has) {
    constexpr std::int64_t PAGE = 10 * 60000;
    bool isHigher = last.level && has.level > last.level;
    if (!chapters.count(has.level)) chapters[has.level] = {.began = Minute(now), .atFirst = has};
    int more = last.level ? has.coins - last.coins : 0;
    (more > 0 ? chapters[has.level].earned : chapters[has.level].spent) += std::abs(more);
    earnedToday += std::max(more, 0);
    last = has;
    if (isHigher) Write(now, "level " + std::to_string(has.level));
    if (now < lastRow + PAGE) return;
    lastRow = now;
    Write(now, "");
}

void Diary::Did(std::int64_t now, const std::string& what) {
    ++timesToday[what];
    if (!times[what]++) Write(now, "first: " + what);
}
void Diary::Note(std::int64_t now, const std::string& what) { Write(now, what); }

int Diary::Today(const std::string& what) const {
    int count = 0;
    for (auto [done, often] : timesToday) count += done.starts_with(what) ? often : 0;
    return count;
}
void Diary::EndDay(std::int64_t now, int day) {
    std::string text =
        "day " + std::to_string(day) + " is over: " + std::to_string(earnedToday) + " coins earned";
    for (const char* what : {"an order", "loading a ship", "cooking", "buying in the shop", "land"})
        text += ", " + std::string(what) + " ×" + std::to_string(Today(what));
    Write(now, text);
    timesToday.clear();
    earnedToday = 0;
}

void Diary::Waited(std::int64_t now, double seconds, const std::string& what) {
    constexpr double WORTH_A_LINE = 120;
    Chapter& chapter = chapters[last.level];
    idle += seconds / 60;
    chapter.waited += seconds / 60;
    chapter.longestWait = std::max(chapter.longestWait, idle);
    waitedFor[what] += seconds / 60;
    if (seconds >= WORTH_A_LINE)
        Write(now, "waited " + std::to_string(int(seconds / 60)) + " min for " + what);
}
double Diary::LongestWait() const {
    double longest = 0;
    for (const auto& [level, chapter] : chapters) longest = std::max(longest, chapter.longestWait);
    return longest;
}

void Diary::ReadPromises() {
    FILE* told = popen(shellWords({TABLES, "--economy", SOURCE_DIR "/content"}).c_str(), "r");
    char line[200];
    int level;
    Promise promise;
    while (told && std::fgets(line, sizeof line, told))
        if (std::sscanf(line, "%d %d %d", &level, &promise.minute, &promise.earned) == 3)
            promises[level] = promise;
    if (told) pclose(told);
}
double Diary::Began(int level) const { return chapters.count(level) ? chapters.at(level).began : 0; }
double Diary::Promised(int level) const { return promises.count(level) ? promises.at(level).minute : 0; }

std::string Diary::Text() const {
    std::string text = "minute level coins jewels store\n";
    for (const std::string& line : lines) text += line + "\n";
    text +=
        "\nlevel from minute (promised)  earned before (promised)  waited longest  spent  coins jewels "
        "store\n";
    int earned = 0;
    for (const auto& [level, was] : chapters) {
        Promise promise = promises.count(level) ? promises.at(level) : Promise{};
        char line[200];
        std::snprintf(line, sizeof line, "%5d %11.1f %10d %14d %10d %7.1f %7.1f %6d %6d %6d %d/%d\n", level,
                      was.began, promise.minute, earned, promise.earned, was.waited, was.longestWait,
                      was.spent, was.atFirst.coins, was.atFirst.jewels, was.atFirst.stored, was.atFirst.room);
        text += line;
        earned += was.earned;
    }
    text += "\nwaited, in minutes:";
    for (const auto& [what, minutes] : waitedFor)
        text += " " + what + " " + std::to_string(int(minutes + 0.5)) + ",";
    text += "\ndone:";
    for (const auto& [what, count] : times) text += " " + what + " ×" + std::to_string(count) + ",";
    return text + "\n";
}
