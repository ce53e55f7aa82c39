#include "farm/panels/GrowthPanel.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "ui/controls/UiGauge.h"
#include "ui/texts/UiTextTime.h"

COMPONENT(GrowthPanel, DecoPanel)
FIELDS(GrowthPanel, nameText, timeText, gauge)

namespace {
struct Growth {
    std::string name;
    float part = 1;
    std::int64_t milliseconds = 0;  // that it still takes
};
}  // namespace
static Growth growthOf(const DecoObject& deco) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (auto crop = dynamic_cast<const CropDecoObject*>(&deco))
        return {texts.GetItemName(crop->GetCropId()), crop->GetProgressValue(), crop->GetToCompleteTime()};
    if (auto tree = dynamic_cast<const TreeDecoObject*>(&deco))
        return {texts.GetItemName(tree->GetCreateItemId()), tree->GetProgressValue(),
                tree->GetToCompleteTime()};
    if (auto site = dynamic_cast<const ProductionDecoObject*>(&deco))
        return {texts.GetDecoName(site->decoId), site->GetProgressValue(), site->GetToCompleteTime()};
    return {};
}

void GrowthPanel::SetUp(const Handle<DecoObject>& to) {
    if (deco != to) to->PlayTouchAnimation();
    deco = to;
    nameText->text = growthOf(*deco).name;
    StandOver(*deco);
    OnLateUpdate();
}
void GrowthPanel::OnLateUpdate() {
    Growth growth = deco ? growthOf(*deco) : Growth();
    if (growth.milliseconds <= 0) return Close();
    gauge->SetValue(growth.part);
    timeText->SetTimeAmount(float(growth.milliseconds) / 1000);
}
