#include "OrderBoard.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/OrderEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Random.h"
#include "engine/base/Set.h"

namespace {

// The most pieces that an order asks for. A kitchen makes one dish after the other, so three slow ones would
// keep it busy for an hour.
int mostOf(const ProductionItem& item) {
    constexpr int PATIENCE = 15 * 60;
    bool isDish = item.material1_id;
    return isDish ? std::max(PATIENCE / item.time, 1) : std::numeric_limits<int>::max();
}

bool canMake(const ProductionItem& item, const Set<int>& makers) {
    if (item.unlock_lv > UserDataManager::GetLevel() ||
        !makers.has(UserDataManager::GetDecoBaseId(item.deco_id)))
        return false;
    for (auto [id, count] : ProductionItemHolder::INSTANCE->GetMaterials(item.id))
        if (Ref<ProductionItem> material = ProductionItemHolder::INSTANCE->FindById(id);
            !material || !canMake(*material, makers))
            return false;
    return true;
}

// What the customers are waiting for already. New orders prefer other goods and idle kitchens, and something
// else than the last customer at the same place wanted.
class Demand {
public:
    enum Weight { GONE = 1, WAITING };  // an item of the order that is replaced counts less
    explicit Demand(int place) {
        for (const auto& [slot, order] : UserDataManager::GetOrderDataDict())
            if (order)
                for (const Ref<OrderIngredient>& each : order->ingredients)
                    if (auto item = ProductionItemHolder::INSTANCE->FindById(each->itemId))
                        add(*item, each->amount, slot == place ? GONE : WAITING);
    }
    void add(const ProductionItem& item, int amount, Weight weight) {
        weights.set(item.id, weights.get(item.id) + weight);
        if (item.material1_id) seconds.set(item.deco_id, seconds.get(item.deco_id) + item.time * amount);
    }
    std::pair<int, int> of(const ProductionItem& item) const {
        constexpr int SOON = 5 * 60;  // kitchens whose work differs by less than this are equally busy
        return {weights.get(item.id), seconds.get(item.deco_id) / SOON};
    }

private:
    Map<int, int> weights;  // by item
    Map<int, int> seconds;  // of work that the orders need, by kitchen
};

List<Ref<OrderIngredient>> drawIngredients(int place) {
    Ref<Level> level = LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel());
    List<Ref<ProductionItem>> goods = OrderBoard::whatThePlayerCanMake();
    List<Ref<OrderIngredient>> ingredients;
    if (!level || !goods.size()) return ingredients;
    shuffle(goods);
    Demand demand(place);
    int kinds = std::min(randomInt(1, level->order_item_type + 1), goods.size());
    for (int i = 0; i < kinds; ++i) {
        goods.sort([&](const Ref<ProductionItem>& a, const Ref<ProductionItem>& b) {
            return demand.of(*a) < demand.of(*b);
        });
        Ref<ProductionItem> next = goods[0];
        goods.removeAt(0);
        int amount = std::min(randomInt(level->order_item_min, level->order_item_max + 1), mostOf(*next));
        ingredients.add(make<OrderIngredient>(next->id, amount));
        demand.add(*next, amount, Demand::WAITING);
    }
    return ingredients;
}

// False if the order asks for something that is no longer in the tables.
bool canBeMet(const Ref<OrderData>& order) {
    if (!order || !order->ingredients.size()) return false;
    for (const Ref<OrderIngredient>& each : order->ingredients)
        if (!ProductionItemHolder::INSTANCE->FindById(each->itemId)) return false;
    return true;
}

}  // namespace

// Leaves out facilities that are still being built, and dishes whose ingredients can't be made. If nothing
// is left, it is what everybody can grow from the beginning.
List<Ref<ProductionItem>> OrderBoard::whatThePlayerCanMake() {
    Set<int> makers;
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList())
        if (!UserDataManager::IsUnderBuild({tile->decoId, tile->x, tile->y}))
            makers.add(UserDataManager::GetDecoBaseId(tile->decoId));
    List<Ref<ProductionItem>> goods;
    Ref<ProductionItem> first;
    for (const Ref<ProductionItem>& item : ProductionItemHolder::INSTANCE->FindAll()) {
        if (!first || item->unlock_lv < first->unlock_lv) first = item;
        if (canMake(*item, makers)) goods.add(item);
    }
    if (!goods.size() && first) goods.add(first);
    return goods;
}

void OrderBoard::fill() {
    Ref<Level> level = LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel());
    for (int slot = 1; level && slot <= level->order_store_num; ++slot)
        if (!canBeMet(UserDataManager::GetOrderData(slot))) replace(slot, CommonUtil::DeviceTime(), 0);
}

void OrderBoard::renew() {
    List<int> slots;
    for (const auto& [slot, order] : UserDataManager::GetOrderDataDict()) slots.add(slot);
    for (int slot : slots) replace(slot, CommonUtil::DeviceTime(), 0);
}

Ref<OrderData> OrderBoard::find(int slot) {
    Ref<OrderData> order = UserDataManager::GetOrderData(slot);
    Rules::demand(bool(order), "there is no order at place " + std::to_string(slot));
    return order;
}

Ref<OrderData> OrderBoard::replace(int slot, std::int64_t since, std::int64_t secondsUntilOpen) {
    List<Ref<OrderIngredient>> ingredients = drawIngredients(slot);
    int coins = 0, xp = 0;
    UserDataManager::CalcOrderXpCoinFromItems(ingredients, coins, xp);
    Ref<OrderData> order = UserDataManager::CreateAndAddReplaceOrderData(
        slot, xp, coins, 0, since + secondsUntilOpen * 1000, ingredients);
    order->unlockStartTime = since;
    return order;
}
