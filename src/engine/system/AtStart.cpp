#include "engine/system/AtStart.h"

#include <vector>

static std::vector<void (*)()>& calls() {
    static std::vector<void (*)()> calls;
    return calls;
}

AtStart::AtStart(void (*run)()) { calls().push_back(run); }

void AtStart::runAll() {
    for (auto call : calls()) call();
}
