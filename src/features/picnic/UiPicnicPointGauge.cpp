#include "features/picnic/UiPicnicPointGauge.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/picnic/PicnicLook.h"
#include "ui/controls/UiGauge.h"

COMPONENT(UiPicnicPointGauge, Component)
FIELDS(UiPicnicPointGauge, pointGauge, pointText, pointIcon, nextReward, completeText)

void UiPicnicPointGauge::Init() {
    pointIcon->sprite = PicnicLook::Point();
    UpdatePoint();
}

void UiPicnicPointGauge::UpdatePoint() {
    pointGauge->SetValue(UserDataManager::GetPicnicPointGaugeValue());
    Ref<PicnicReward> next = UserDataManager::GetNextPicnicReward();
    pointText->object.show(bool(next));
    nextReward->object.show(bool(next));
    completeText->show(!next);
    if (!next) return;
    pointText->text = LocalizeHolder::INSTANCE->GetText("picnic_points_to_go",
                                                        next->point - UserDataManager::GetPicnicTotalPoint());
    nextReward->sprite = SpriteDirectory::Instance()->GetPresentSprite(next->presentType, next->presentCode);
}
