#pragma once

#include <mutex>
#include <string>

#include "engine/base/List.h"
#include "net/wire/ApiResponse.h"

// Something that goes wrong on purpose, so that one can see how the game takes it.
struct Fault {
    std::string path;  // of the calls that it hits, such as "api/v1/sync"; empty for all
    int after = 0;     // how many of these calls it spares first
    int times = 1;     // how many it hits then; -1: all

    // If set, the call isn't done, but answered with this status: 503 is maintenance, 307 a forced update.
    int status = 0;
    bool foreign = false;  // as if a proxy between game and server had answered
    int errorCode = 0;
    std::string location;  // of a forced update: its URL
    Ref<MaintenanceRes> maintenance;

    int delay = 0;                      // milliseconds until the answer
    bool lost = false;                  // the call is done, but its answer never arrives
    bool cut = false, garbled = false;  // half of the answer is missing; one byte of it is wrong
    int dataVersion = 0;                // the version of the tables that the answer names; 0: the real one
};

// The faults that a file lists. It is read again whenever it changes, so faults can come and go during the
// game: {"faults": []} ends them all. An empty or missing file changes nothing.
class Faults {
public:
    explicit Faults(const std::string& fromFile) : file(fromFile) {}
    bool areOn() const { return !file.empty(); }
    Fault next(const std::string& path);            // for an API call that has just come in
    Fault nextOfDownload(const std::string& path);  // for a file: only faults that name its path

private:
    Fault find(const std::string& path, bool onlyNamed);
    void readIfChanged();

    std::mutex oneAtATime;
    std::string file, read;
    List<Ref<Fault>> faults;
};
