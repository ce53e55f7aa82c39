#include "core/records/PresentEntity.h"

#include "core/CommonUtil.h"
#include "core/tables/BoxHolder.h"
#include "engine/base/Fields.h"

FIELDS(PresentBox, boxId, boxNumber, coinMax, coinMin, id, index, items, unlockEndTime, unlockStartTime)
FIELDS(PresentEntity, presentBoxes, present_chase_id, num_received, num_received_quest)

void PresentBox::SetUnlockTimeFromStaticData() {
    Ref<Box> box = BoxHolder::INSTANCE->FindById(boxId);
    std::int64_t hours = box ? box->hour : 0;
    SetAbsoluteUnlockTime(CommonUtil::DeviceTime() + hours * 3600000);
}
void PresentBox::SetAbsoluteUnlockTime(std::int64_t time) {
    unlockEndTime = time;
    unlockStartTime = CommonUtil::DeviceTime();
}
bool PresentBox::IsTimeInFuture() const { return unlockEndTime >= CommonUtil::DeviceTime(); }
