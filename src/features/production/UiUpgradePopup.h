#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

class ProductionDecoObject;
class Text;
class UiProductionMaterialInfo;

// What a kitchen's next grade brings and costs.
class UiUpgradePopup : public Component {
public:
    Handle<Text> nowGrade, nextGrade;
    Handle<Object> coinLine, xpLine, timeLine;  // each with the bonus now and next
    Handle<UiProductionMaterialInfo> oreCostGroup, hammerCostGroup, shovelCostGroup;
    Color gainColor;  // for the next bonus where it is larger
    Event<> onGradeUp;

    void SetUp(const Handle<ProductionDecoObject>& its);
    void OnBtnUpgradeDecision();

private:
    void ShowBonus(const Object& line, const std::string& textKey, int now, int next) const;
    static void ShowCost(UiProductionMaterialInfo& cost, int itemId, int count);
    Routine ProcessFunctionGradeUp();
    Handle<ProductionDecoObject> facility;
    int decoID = 0;
    Routine upgrading;
};
