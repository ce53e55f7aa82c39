#include "ui/rewards/BoxOpenRankUpTracker.h"

BoxOpenRankUpTracker& BoxOpenRankUpTracker::Instance() {
    static BoxOpenRankUpTracker tracker;
    return tracker;
}
