#include "net/KeptFarmActions.h"

#include "core/StorageManager.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "net/wire/FarmApi.h"

FIELDS(KeptFarmActions, userId, unanswered, session, unsent)

static constexpr const char* KEY = "farmactions";

KeptFarmActions KeptFarmActions::Load() {
    if (!Preferences::has(KEY)) return {};
    try {
        return fromJson<KeptFarmActions>(StorageManager::Decode(Preferences::get(KEY)));
    } catch (const Error& error) {
        logWarning(std::string("The last edits of the farm can't be read: ") + error.what());
        return {};
    }
}

void KeptFarmActions::Save() const {
    if (unanswered.size() || unsent.size())
        Preferences::set(KEY, StorageManager::Encode(toJson(*this)));
    else
        Preferences::remove(KEY);
    Preferences::flush();
}
