#pragma once

#include <string>

#include "core/tables/BaseHolder.h"

// A tuning value of the game: a number, a list of ids or a text.
struct Setting {
    std::string key;
    int value = 0;
    List<int> value_x;
    std::string value_str;
};

// Read a setting at every use instead of keeping its value: a login may change it.
class SettingHolder : public BaseHolder<SettingHolder, Setting> {
public:
    Ref<Setting> FindByKey(const std::string& key) const { return byKey.get(key); }
    int FindValueByKey(const std::string& key) const;  // -1 without the setting
    Ref<Setting> GetOrderCancelInterval() const { return FindByKey("order_cancel_interval"); }
    int FindLikeLimit() const { return FindValueByKey("farm_like_limit"); }
    int GetDockUnlockLevel() const { return FindValueByKey("dock_unlock_level"); }
    int GetDockUnlockGridX() const { return FindValueByKey("dock_unlock_open_grid_x"); }
    int GetDockBuildCost() const { return FindValueByKey("dock_build_cost"); }
    int GetDockBuildTime() const { return FindValueByKey("dock_build_time"); }  // minutes

private:
    void AfterLoadProcess() override;
    Map<std::string, Ref<Setting>> byKey;
};
// The value of a setting. Without it, -1 and a warning in the log.
int setting(const char* key);
bool isInSetting(const char* key, int id);  // for settings with a list of ids
