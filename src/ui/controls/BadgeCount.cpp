#include "ui/controls/BadgeCount.h"

#include "engine/base/Fields.h"
#include "ui/controls/UiBadge.h"

FIELDS(BadgeCount, count)

void BadgeCount::AddToCount(int more) {
    count += more;
    for (int i = aggregates.size(); i-- > 0;)
        if (aggregates[i]) aggregates[i]->OnBadgeCountChange();
}
