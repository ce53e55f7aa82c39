#include "scenes/DrawInternalVersion.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/system/Device.h"
#include "scenes/SettingVersion.h"

COMPONENT(DrawInternalVersion, Component)
FIELDS(DrawInternalVersion, internalVersionText, maxLimitCount)
HANDLERS(DrawInternalVersion, DisplayInternalVersion)

void DrawInternalVersion::DisplayInternalVersion() {
    if (touchCount++ < maxLimitCount) return;
    internalVersionText->text = "内部バージョン: " + GetVersionCode();
    internalVersionText->object.show();
}

std::string DrawInternalVersion::GetVersionCode() {
    if (device().platform == "Android") return std::to_string(SettingVersion::AndroidVersion());
    return device().platform == "iOS" ? SettingVersion::IOSVersion() : "EDITOR/PC";
}
