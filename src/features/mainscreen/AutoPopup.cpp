#include "features/mainscreen/AutoPopup.h"

Func<bool()>& autoPopup(AutoPopup kind) {
    static Func<bool()> all[int(AutoPopup::Max)];
    return all[int(kind)];
}
bool showAutoPopup(AutoPopup kind) { return autoPopup(kind) && autoPopup(kind)(); }
