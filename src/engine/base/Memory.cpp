#include "engine/base/Memory.h"

#include <fstream>
#ifdef __linux__
#include <unistd.h>
#endif

int megabytesInUse() {
#ifdef __linux__
    long whole = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> whole >> resident;
    return int(resident * sysconf(_SC_PAGESIZE) >> 20);
#else
    return 0;
#endif
}
