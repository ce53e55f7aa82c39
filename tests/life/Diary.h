#pragma once

#include <map>
#include <string>
#include <vector>

// What a player remembers of the first hours: when each level came and each thing was done for the first
// time, how much there was of everything, and how long there was nothing to do.
class Diary {
public:
    struct Holdings {
        int level = 0, coins = 0, jewels = 0, stored = 0, room = 0;
    };

    void Begin(std::int64_t now) { began = now; }
    double Minute(std::int64_t now) const { return double(now - began) / 60000; }

    void Look(std::int64_t now, const Holdings& has);     // often
    void Did(std::int64_t now, const std::string& what);  // the first time counts
    void Waited(std::int64_t now, double seconds, const std::string& what);
    void Note(std::int64_t now, const std::string& what);

    bool Knows(const std::string& what) const { return times.count(what); }
    double WaitedMinutes() const { return waited; }
    double LongestWait() const { return longestWait; }  // minutes
    std::string Text() const;

private:
    void Write(std::int64_t now, const std::string& what);
    std::int64_t began = 0, lastRow = 0;
    Holdings last;
    std::map<std::string, int> times;
    std::map<std::string, double> waitedFor;  // minutes
    double waited = 0, longestWait = 0;
    std::vector<std::string> lines;
};
