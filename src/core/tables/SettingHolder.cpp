#include "core/tables/SettingHolder.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"

FIELDS(Setting, key, value, value_x, value_str)
FIELDS(SettingHolder, rows)

int SettingHolder::FindValueByKey(const std::string& key) const {
    Ref<Setting> setting = FindByKey(key);
    return setting ? setting->value : -1;
}

int setting(const char* key) {
    if (Ref<Setting> found = SettingHolder::INSTANCE->FindByKey(key)) return found->value;
    logWarning(std::string("there is no setting ") + key);
    return -1;
}

bool isInSetting(const char* key, int id) {
    Ref<Setting> ids = SettingHolder::INSTANCE->FindByKey(key);
    return ids && ids->value_x && ids->value_x.has(id);
}

void SettingHolder::AfterLoadProcess() { byKey = IndexBy(&Setting::key); }
