#include "ui/BoxOpenRankUpTracker.h"

BoxOpenRankUpTracker& BoxOpenRankUpTracker::Instance() {
    static BoxOpenRankUpTracker tracker;
    return tracker;
}
