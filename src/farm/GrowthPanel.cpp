#include "farm/GrowthPanel.h"

#include <algorithm>
#include <cstdio>

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "farm/CropDecoObject.h"
#include "farm/FarmEvent.h"
#include "farm/ProductionDecoObject.h"
#include "farm/TreeDecoObject.h"

COMPONENT(GrowthPanel, DecoPanel)
FIELDS(GrowthPanel, nameText, timeText, fill)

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
static std::string clock(std::int64_t milliseconds) {
    auto seconds = int((milliseconds + 999) / 1000);
    char text[32];
    if (seconds >= 3600)
        std::snprintf(text, sizeof text, "%d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
    else
        std::snprintf(text, sizeof text, "%d:%02d", seconds / 60, seconds % 60);
    return text;
}

void GrowthPanel::SetUp(const Handle<DecoObject>& to) {
    if (deco != to) to->PlayTouchAnimation();
    deco = to;
    nameText->text = growthOf(*deco).name;
    OnLateUpdate();
}
void GrowthPanel::OnLateUpdate() {
    Growth growth = deco ? growthOf(*deco) : Growth();
    if (growth.milliseconds <= 0) return FarmEvent::Instance->CloseFarmMenus();
    fill->anchorMax.x = std::clamp(growth.part, 0.f, 1.f);
    timeText->text = clock(growth.milliseconds);
    StandOver(*deco);
}
