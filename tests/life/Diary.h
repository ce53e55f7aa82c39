#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

// Records how a simulated player (Person) fares in the first hours: when each level came and each thing was
// done for the first time, how much there was of everything, what was earned, and how long there was nothing
// to do.
class Diary {
public:
    struct Holdings {
        int level = 0, coins = 0, jewels = 0, stored = 0, room = 0;
    };

    void Begin(std::int64_t now) { began = now; }
    double Minute(std::int64_t now) const { return double(now - began) / 60000; }

    void Look(std::int64_t now, const Holdings& has);     // call it often
    void Did(std::int64_t now, const std::string& what);  // only the first time gets a line
    void Waited(std::int64_t now, double seconds, const std::string& what);
    void WentOn() { idle = 0; }                                       // ends a wait: there is something to do
    void Slept(std::int64_t milliseconds) { began += milliseconds; }  // sleep doesn't count as played
    void Note(std::int64_t now, const std::string& what);
    int Today(const std::string& what) const;  // how often something that begins with `what` was done
    void EndDay(std::int64_t now, int day);

    void ReadPromises();            // what `tables --economy` expects of each level
    double Began(int level) const;  // minutes
    double Promised(int level) const;

    bool Knows(const std::string& what) const { return times.count(what); }
    double LongestWait() const;  // minutes
    std::string Text() const;

private:
    struct Chapter {                                    // a level
        double began = 0, waited = 0, longestWait = 0;  // minutes
        int earned = 0, spent = 0;                      // coins
        Holdings atFirst;
    };
    struct Promise {
        int minute = 0, earned = 0;  // coins earned until that minute
    };
    void Write(std::int64_t now, const std::string& what);
    std::int64_t began = 0, lastRow = 0;
    Holdings last;
    std::map<std::string, int> times, timesToday;
    int earnedToday = 0;
    std::map<std::string, double> waitedFor;  // minutes
    std::map<int, Chapter> chapters;          // by level
    std::map<int, Promise> promises;          // by level
    double idle = 0;                          // minutes since the last thing to do
    std::vector<std::string> lines;
};
