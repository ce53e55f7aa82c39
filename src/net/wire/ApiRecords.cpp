#include "engine/base/Fields.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/BundleManifest.h"

FIELDS(ApiRequest, userId)
FIELDS(Session, cryptoKey, sessionId)
FIELDS(ApiResponse, session)
FIELDS(ErrorRes, code, message)
FIELDS(MaintenanceRes, maintenanceUrl, maintenanceTitle, maintenanceMessage)
FIELDS(BundleManifest, bundles)
