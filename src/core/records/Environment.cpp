#include "core/records/Environment.h"

#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"

FIELDS(Environment)

std::string Environment::GetAppVersion() const { return service<DeviceInfo>().AppVersion(); }
