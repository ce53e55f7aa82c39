#include "app/OfferwallUtil.h"

#include "app/services/Offerwall.h"
#include "engine/base/Log.h"

void OfferwallUtil::SetUserLevel(int level) {
    logInfo("Offerwall: the player has level " + std::to_string(level));
    service<Offerwall>().SetUserLevel(level);
}
