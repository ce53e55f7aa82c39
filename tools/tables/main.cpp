#include <cstdio>
#include <filesystem>
#include <stdexcept>
#include <string>

#include "Checker.h"
#include "Content.h"
#include "Economy.h"
#include "Pack.h"

//   tables CONTENT OUT         checks the tables and texts, and packs them into OUT/Json and OUT/Text
//   tables --check CONTENT     only checks them
//   tables --economy CONTENT   tells how fast players rise and what they earn

static int run(const std::string& folder, const std::string& out) {
    Faults faults;
    Content content(folder, faults);
    Checker(content, faults).checkAll();
    for (const std::string& line : faults.all()) std::fprintf(stderr, "%s\n", line.c_str());
    if (!faults.all().empty()) return 1;
    if (out.empty()) return 0;
    for (const TableForm& form : content.forms())
        writeIfChanged(out + "/Json/" + form.file + ".json", packed(content.tables.at(form.name)));
    for (const auto& file : std::filesystem::directory_iterator(folder + "/texts/long"))
        writeIfChanged(out + "/Text/" + file.path().filename().string(), readText(file.path()));
    return 0;
}

// Two hours on the first evening, then four visits of ten minutes a day, for a year.
static int tellEconomy(const std::string& folder) {
    constexpr int EVENING = 120, NIGHT = 600, WEEK = 7, YEAR = 365;
    Faults faults;
    Content content(folder, faults);
    Economy economy(content.tables, 1);
    auto tell = [&](const std::string& when) {
        std::printf("%-8s %5d %7d %8d %7d %5d %9d %9d\n", when.c_str(), economy.level, economy.delivered,
                    economy.coins, economy.purse, economy.land, economy.capacity, economy.eventPoints);
    };
    std::printf("         level  orders   earned   purse  land warehouse  festival points\n");
    for (int minutes = 10; minutes <= EVENING; minutes += 10) {
        economy.play(10);
        tell(std::to_string(minutes) + " min");
    }
    economy.rest(NIGHT);
    double most = 0;  // coins left unspent, in days of income
    int mostOn = 0;
    for (int day = 2; day <= YEAR; ++day) {
        economy.spendDay();
        tell("day " + std::to_string(day));
        if (double left = economy.purse / economy.income(); day >= WEEK && left > most) {
            most = left;
            mostOn = day;
        }
    }
    std::printf("\nFrom the first week on, the purse never holds more than %.1f days' income, on day %d.\n",
                most, mostOn);
    std::printf("\nlevel  minutes played  coins earned until then\n");  // the diary of tests/life reads it
    for (auto [level, moment] : economy.reached)
        std::printf("%5d %15d %13d\n", level, moment.minutes, moment.coins);
    return 0;
}

int main(int count, char** arguments) {
    if (count != 3) {
        std::fprintf(stderr, "usage: tables CONTENT OUT\n       tables --check|--economy CONTENT\n");
        return 2;
    }
    std::string first = arguments[1], second = arguments[2];
    try {
        if (first == "--economy") return tellEconomy(second);
        return first == "--check" ? run(second, "") : run(first, second);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
