#pragma once

#include "core/tables/BaseHolder.h"

// When a variant of a kitchen or tree becomes available: kitchens by their grade, trees by the player's
// level. The kitchen or tree itself has a row, too, and counts as its first variant.
struct FunctionArrangeCondition {
    int id = 0;
    int deco_id = 0;
    int base_deco_id = 0;
    int arrange_grade = 0;
    int tree_arrange_unlock_lv = 0;
};

class FunctionArrangeConditionHolder
    : public BaseHolder<FunctionArrangeConditionHolder, FunctionArrangeCondition> {
public:
    Ref<FunctionArrangeCondition> FindByDecoId(int id) const { return decos.get(id); }
    List<int> FindArrangeFunctionIds(int baseDecoId, int grade) const;  // variants up to that grade
    List<int> FindArrangeFunctionGrade(int decoId) const;               // grades that bring a variant
    List<int> FindArrangeTreeIds(int decoId, int level) const;

private:
    void AfterLoadProcess() override;
    Map<int, Ref<FunctionArrangeCondition>> decos;
    RowGroups<FunctionArrangeCondition> families;
};
