#include "scenes/SettingVersion.h"

#include "engine/base/Json.h"
#include "engine/base/Resources.h"

FIELDS(BuildVersionSetting, MAJOR, MINOR, THIRD, INTERNAL)

BuildVersionSetting SettingVersion::buildVersionSetting;

void SettingVersion::LoadAsset() {
    buildVersionSetting = fromJson<BuildVersionSetting>(readText("settings/buildVersion.json"));
}

std::string SettingVersion::Version() {
    const BuildVersionSetting& v = buildVersionSetting;
    return std::to_string(v.MAJOR) + "." + std::to_string(v.MINOR) + "." + std::to_string(v.THIRD);
}

std::string SettingVersion::IOSVersion() {
    std::string internal = std::to_string(buildVersionSetting.INTERNAL);
    return Version() + (internal.size() < 2 ? "0" : "") + internal;
}

int SettingVersion::AndroidVersion() {
    const BuildVersionSetting& v = buildVersionSetting;
    return v.MAJOR * 1000000 + v.MINOR * 10000 + v.THIRD * 100 + v.INTERNAL;
}
