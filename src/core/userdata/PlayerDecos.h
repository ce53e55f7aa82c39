#pragma once

#include <cstdint>

#include "engine/base/List.h"

struct DecoArrangeRank;
struct OrderIngredient;

// Deco identity, ranks and facility grades. See UserDataManager.
class PlayerDecos {
public:
    static int GetDecoBaseId(int decoId);                // the deco that this one is a variant of, or itself
    static int GetDecoStockId(int decoId);               // the id under which its copies are counted
    static int GetDecoOriginId(int originOrBaseDecoId);  // the id under which its rank is kept
    static int GetDecoRank(int originId);
    static void SetDecoRank(int originId, int rank);
    static bool GetDecoIsRankUnlocked(int decoId);  // always false for a variant
    static bool IsOfDecoRankFamily(int decoId, int originDecoId);
    static Ref<DecoArrangeRank> FindNextDecoRank(int originId);  // null at the highest rank
    static int GetFunctionGrade(int originId);
    static void SetFunctionGrade(int originId, int grade);
    static std::int64_t CalcLengthGradeUpTimeBonus(std::int64_t time, int decoId);  // the time saved
    static float CalcLengthGradeUpTimeBonus(float time, int decoId);
    // What an order pays for these goods: the usual amount with the bonus of the kitchens' grades.
    static int CalcExtraGradeUpXPBonus(const List<Ref<OrderIngredient>>& ingredients);
    static int CalcExtraGradeUpCoinBonus(const List<Ref<OrderIngredient>>& ingredients);
};
