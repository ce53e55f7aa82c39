#include "core/tables/FunctionArrangeConditionHolder.h"

#include "engine/base/Fields.h"

FIELDS(FunctionArrangeCondition, id, deco_id, base_deco_id, arrange_grade, tree_arrange_unlock_lv)
FIELDS(FunctionArrangeConditionHolder, rows)

List<int> FunctionArrangeConditionHolder::FindArrangeFunctionIds(int baseDecoId, int grade) const {
    List<int> decoIds;
    for (const Ref<FunctionArrangeCondition>& row : families.Get(baseDecoId))
        if (row->arrange_grade <= grade) decoIds.add(row->deco_id);
    return decoIds;
}

List<int> FunctionArrangeConditionHolder::FindArrangeFunctionGrade(int decoId) const {
    List<int> grades;
    for (const Ref<FunctionArrangeCondition>& row : families.Get(decoId))
        if (row->arrange_grade) grades.add(row->arrange_grade);
    return grades;
}

List<int> FunctionArrangeConditionHolder::FindArrangeTreeIds(int decoId, int level) const {
    List<int> decoIds;
    for (const Ref<FunctionArrangeCondition>& row : families.Get(decoId))
        if (row->tree_arrange_unlock_lv <= level) decoIds.add(row->deco_id);
    return decoIds;
}

void FunctionArrangeConditionHolder::AfterLoadProcess() {
    KeepRows([](const FunctionArrangeCondition& row) { return row.id != 0; });
    IndexById();
    decos = IndexBy(&FunctionArrangeCondition::deco_id);
    families = {};
    for (const Ref<FunctionArrangeCondition>& row : RowsById()) {
        families.Add(row->deco_id, row);
        if (row->base_deco_id != row->deco_id) families.Add(row->base_deco_id, row);
    }
}
