#include "features/picnic/UiPicnicBonusContentsPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/PicnicEventTypeHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/picnic/PointBonusContents.h"

COMPONENT(UiPicnicBonusContentsPopup, Component)
FIELDS(UiPicnicBonusContentsPopup, contentEmptyText, decosSegmentStart, decosGridLayoutGroup,
       dressesNormalSegmentStart, dressesGridLayoutGroup, pointBonusContentsTemplate)

void UiPicnicBonusContentsPopup::OnCreated() {
    Ref<PicnicEventType> picnic = UserDataManager::GetPicnicEventType();
    List<int> decos, dresses;
    if (picnic) {
        decos = PicnicEventType::PointsIn(picnic->bonus_point_decos);
        dresses = PicnicEventType::PointsIn(picnic->bonus_point_dresses);
    }
    contentEmptyText->show(!decos.size() && !dresses.size());
    AddContentToList(decos, true);
    AddContentToList(dresses, false);
}

void UiPicnicBonusContentsPopup::AddContentToList(const List<int>& points, bool isDeco) {
    Handle<Object> group = isDeco ? decosGridLayoutGroup : dressesGridLayoutGroup;
    group->show(points.size() > 0);
    (isDeco ? decosSegmentStart : dressesNormalSegmentStart)->show(points.size() > 0);
    for (int each : points) instantiate(pointBonusContentsTemplate, group)->Init(each, isDeco);
}
