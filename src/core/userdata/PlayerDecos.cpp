/*
 * Resolves deco ids to the ids under which copies, ranks and facility grades are kept, and
 * computes the bonuses that grades bring. A variant leads to its base for counting, and a base
 * leads to its origin for its rank. Grades are stored with the production facilities and matched
 * by family, so a facility keeps its grade under any variant. The bonus methods look up the grade
 * first and then the bonus sum for it.
 */
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DecoEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/userdata/Amount.h"

int PlayerDecos::GetDecoBaseId(int decoId) {
    // Old ids of two decos: their copies are counted under the new ones.
    if (decoId == 3000800) decoId = 3000110;
    if (decoId == 4000100) decoId = 4000210;
    // The row is looked up after the replacement above, so an old id gets the treatment of its new
    // one. An id without a row is returned as it is.
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(decoId);
    return deco && deco->IsArrange() ? deco->arrange_base_deco_id : decoId;
}
// A variant whose row names no base yields 0 there; its copies are then counted under its own id.
int PlayerDecos::GetDecoStockId(int decoId) {
    int base = GetDecoBaseId(decoId);
    return base ? base : decoId;
}
// Rows without an origin are their own origin. Variants aren't resolved here, so pass the base id
// for them.
int PlayerDecos::GetDecoOriginId(int originOrBaseDecoId) {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(originOrBaseDecoId);
    return deco && deco->origin_deco_id > 0 ? deco->origin_deco_id : originOrBaseDecoId;
}
int PlayerDecos::GetDecoRank(int originId) {
    return GameData::INSTANCE->decoRankData->decoRanks.get(originId);
}
void PlayerDecos::SetDecoRank(int originId, int rank) {
    GameData::INSTANCE->decoRankData->decoRanks.set(originId, rank);
}
bool PlayerDecos::GetDecoIsRankUnlocked(int decoId) {
    Ref<Deco> deco = DecoHolder::INSTANCE->FindById(decoId);
    if (deco && deco->IsArrange()) deco = DecoHolder::INSTANCE->FindById(GetDecoBaseId(decoId));
    return deco && GetDecoRank(GetDecoOriginId(decoId)) >= deco->arrange_rank;
}
// The origin is compared separately, so it belongs to the family whether or not the list of ranks
// contains it.
bool PlayerDecos::IsOfDecoRankFamily(int decoId, int originDecoId) {
    return decoId == originDecoId || DecoHolder::INSTANCE->FindRankDecoIds(originDecoId).has(decoId);
}

// Picks the form exactly one rank above the stored one: at rank 2 it looks for 3. The form's
// rarity then selects the row.
Ref<DecoArrangeRank> PlayerDecos::FindNextDecoRank(int originId) {
    for (const Ref<Deco>& form : DecoHolder::INSTANCE->FindRankDecos(originId))
        if (form->arrange_rank == GetDecoRank(originId) + 1)
            return DecoArrangeRankHolder::INSTANCE->FindByRankRarity(form->arrange_rank, form->rarity);
    return nullptr;
}

// The facility that a deco is or varies; 0 when its grade can't rise.
static int facilityFamily(int decoId) {
    Ref<FunctionArrangeCondition> condition = FunctionArrangeConditionHolder::INSTANCE->FindByDecoId(decoId);
    return condition ? condition->base_deco_id : 0;
}
int PlayerDecos::GetFunctionGrade(int originId) {
    int family = facilityFamily(originId), grade = 0;
    // Decos without a grade all have family 0, so without this return they would match each
    // other's facilities.
    if (!family) return 0;
    for (const Ref<ProductionFacilityData>& facility : GameData::INSTANCE->facilityList->productionFacilities)
        if (facilityFamily(facility->decoId) == family) grade = facility->grade;
    return grade;
}
// Compares with the family id directly, so it needs the base id of a facility: a variant's id
// matches nothing. Every facility of the family gets the grade, which keeps GetFunctionGrade
// independent of their order.
void PlayerDecos::SetFunctionGrade(int originId, int grade) {
    for (const Ref<ProductionFacilityData>& facility : GameData::INSTANCE->facilityList->productionFacilities)
        if (facilityFamily(facility->decoId) == originId) facility->grade = grade;
}

// The cast selects the float overload; without it this would call itself. The fraction is dropped,
// so 10 % of 60000 gives 6000.
std::int64_t PlayerDecos::CalcLengthGradeUpTimeBonus(std::int64_t time, int decoId) {
    return std::int64_t(CalcLengthGradeUpTimeBonus(float(time), decoId));
}
float PlayerDecos::CalcLengthGradeUpTimeBonus(float time, int decoId) {
    // In this order, since 0.01f isn't exact: otherwise 10 % of a minute would be a millisecond short.
    return float(FoodFunctionUpgradeHolder::INSTANCE->GetTimeBonusSum(GetFunctionGrade(decoId))) *
           (0.01f * time);
}
// Each ingredient is rounded down on its own: 3 goods of 7 experience make 21, and 10 % adds 2,
// giving 23. Ingredients without a production row pay nothing, and grade 0 pays the plain amount.
int PlayerDecos::CalcExtraGradeUpXPBonus(const List<Ref<OrderIngredient>>& ingredients) {
    std::int64_t total = 0;
    for (const Ref<OrderIngredient>& ingredient : ingredients) {
        Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(ingredient->itemId);
        if (!item) continue;
        std::int64_t base = std::int64_t(item->order_xp) * ingredient->amount;
        int grade = GetFunctionGrade(item->deco_id);
        int percent = grade ? FoodFunctionUpgradeHolder::INSTANCE->GetXpBonusSum(grade) : 0;
        total += base + std::int64_t(float(percent) * float(base)) / 100;
    }
    return toAmount(total);
}
// Skips unknown goods and treats grade 0 as XP does, but adds base and bonus as floats: 21 coins
// with 10 % make 23.1, paid as 23.
int PlayerDecos::CalcExtraGradeUpCoinBonus(const List<Ref<OrderIngredient>>& ingredients) {
    std::int64_t total = 0;
    for (const Ref<OrderIngredient>& ingredient : ingredients) {
        Ref<ProductionItem> item = ProductionItemHolder::INSTANCE->FindById(ingredient->itemId);
        if (!item) continue;
        float base = float(std::int64_t(item->order_coin) * ingredient->amount);
        int grade = GetFunctionGrade(item->deco_id);
        float percent = grade ? float(FoodFunctionUpgradeHolder::INSTANCE->GetCoinBonusSum(grade)) : 0;
        total += std::int64_t(base + percent * base / 100);  // rounded last, unlike experience
    }
    return toAmount(total);
}
