#include "features/mainscreen/FarmEntry.h"

Ref<FarmEntry>& farmEntry(FarmPlace place) {
    static Ref<FarmEntry> all[int(FarmPlace::Max)];
    Ref<FarmEntry>& entry = all[int(place)];
    if (!entry) entry = make<FarmEntry>();
    return entry;
}
