/*
 * Picks the fault, if there is one, that hits a call with a given path. Both lookups go through
 * find, which under one lock rereads the file and moves the counters of the stored faults; the
 * caller gets a copy, and a default Fault means that nothing goes wrong.
 */
#include "Faults.h"

#include <fstream>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

struct FaultList {
    List<Ref<Fault>> faults;
};
FIELDS(Fault, path, after, times, status, foreign, errorCode, location, maintenance, delay, lost, cut,
       garbled, dataVersion)
FIELDS(FaultList, faults)

void Faults::readIfChanged() {
    std::ifstream stream(file);
    std::string text{std::istreambuf_iterator<char>(stream), {}};
    if (text.empty() || text == read) return;
    // Noted before parsing, so that a broken text is logged once and the faults read earlier stay
    // in force.
    read = text;
    try {
        faults = fromJson<FaultList>(text).faults;
    } catch (const Error& error) {
        logWarning("The faults in " + file + " can't be read: " + error.what());
    }
}

Fault Faults::next(const std::string& path) { return find(path, false); }
Fault Faults::nextOfDownload(const std::string& path) { return find(path, true); }

Fault Faults::find(const std::string& path, bool onlyNamed) {
    if (file.empty()) return {};
    std::lock_guard lock(oneAtATime);
    readIfChanged();
    for (const Ref<Fault>& fault : faults) {
        if (fault->path.empty() ? onlyNamed : fault->path != path) continue;
        if (!fault->times) continue;
        // With after = 2, two matching calls pass and leave 1, then 0; the third is hit and leaves
        // -1, which the next line resets.
        if (fault->after-- > 0) continue;
        fault->after = 0;
        if (fault->times > 0) --fault->times;
        return *fault;
    }
    return {};
}
