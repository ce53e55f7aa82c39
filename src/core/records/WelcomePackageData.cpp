/*
 * Lists the fields of the welcome packs' records for code that works from field descriptions.
 */
#include "core/records/WelcomePackageData.h"

#include "engine/base/Fields.h"

FIELDS(WelcomePackageStatus, firstPopup, isChecked, packageId, purchased, remind, unlockEndTime)
FIELDS(WelcomePackageData, statusList)
