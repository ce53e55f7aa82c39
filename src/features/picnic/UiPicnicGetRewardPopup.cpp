#include "features/picnic/UiPicnicGetRewardPopup.h"

#include <algorithm>

#include "core/records/PicnicEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/picnic/UiPicnicGetRewardItem.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiPicnicGetRewardPopup, Component)
FIELDS(UiPicnicGetRewardPopup, itemParent, itemTemplate)

void UiPicnicGetRewardPopup::Init(const List<PicnicGain>& gains) {
    int reached = 0;
    for (const PicnicGain& gain : gains) {
        instantiate(itemTemplate, itemParent)->Init(gain);
        reached = std::max(reached, gain.reward->point);
    }
    object.get<UiPopupScript>()->SetBodyText(
        LocalizeHolder::INSTANCE->GetText("popup_picnic_sys_reward_get", reached));
}
