#pragma once

#include <string>

// The version of this build, as content/settings/buildVersion.json has it.
struct BuildVersionSetting {
    int MAJOR = 0, MINOR = 0, THIRD = 0, INTERNAL = 0;
};

struct SettingVersion {
    static BuildVersionSetting buildVersionSetting;

    static void LoadAsset();
    static std::string Version();     // "1.4.2"
    static std::string IOSVersion();  // "1.4.207": INTERNAL is 7
    static int AndroidVersion();      // 1040207
};
