#include "features/picnic/PointBonusContents.h"

#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/picnic/BonusContent.h"
#include "features/picnic/PicnicLook.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(PointBonusContents, Component)
FIELDS(PointBonusContents, pointIcon, bonusPointSegmentStartText, content)

void PointBonusContents::Init(int point, bool isDeco) {
    pointIcon->sprite = PicnicLook::Point();
    bonusPointSegmentStartText->SetSubstitution(formatAmount(point));
    content->Init(point, isDeco);
    object.show(content->object.childCount() > 0);
}
