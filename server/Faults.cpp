#include "Faults.h"

#include <filesystem>
#include <fstream>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

struct FaultList {
    List<Ref<Fault>> faults;
};
FIELDS(Fault, path, after, times, status, errorCode, location, maintenance, delay, lost, cut, garbled,
       dataVersion)
FIELDS(FaultList, faults)

void Faults::readIfChanged() {
    std::error_code problem;
    auto changed = std::filesystem::last_write_time(file, problem).time_since_epoch().count();
    if (problem || changed == readAt) return;
    readAt = changed;
    std::ifstream text(file);
    try {
        faults = fromJson<FaultList>({std::istreambuf_iterator<char>(text), {}}).faults;
    } catch (const Error& error) {
        logWarning("The faults in " + file + " can't be read: " + error.what());
    }
}

Fault Faults::next(const std::string& path) {
    if (file.empty()) return {};
    std::lock_guard lock(oneAtATime);
    readIfChanged();
    for (const Ref<Fault>& fault : faults) {
        if ((!fault->path.empty() && fault->path != path) || !fault->times) continue;
        if (fault->after-- > 0) continue;
        fault->after = 0;
        if (fault->times > 0) --fault->times;
        return *fault;
    }
    return {};
}
