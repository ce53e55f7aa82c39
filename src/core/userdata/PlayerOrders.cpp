/*
 * Keeps the customers' orders in a map from slot to order, works out what an order pays, and
 * carries out a delivery. The map lies in the game data; a slot can hold an order, hold null while
 * it waits for one, or be missing altogether. Pay depends on the ingredients and on the bonus
 * event at the moment `now`, which the caller passes in. A delivery leaves the order in its slot,
 * so replacing or trashing it is a separate call.
 */
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/BonusData.h"
#include "core/records/OrderEntity.h"
#include "core/services/TutorialState.h"

Ref<OrderData> PlayerOrders::CreateAndAddReplaceOrderData(int buttonId, int xp, int coin, int jewel,
                                                          std::int64_t unlockTime,
                                                          const List<Ref<OrderIngredient>>& ingredients) {
    Ref<OrderData> order = make<OrderData>();
    // `id` is a running number that differs from one order to the next, while `orderId` below is
    // the slot and comes back with each new order there.
    order->id = GameData::INSTANCE->orderList->order_chase_id++;
    order->orderId = buttonId;
    order->xp = xp;
    order->coin = coin;
    order->jewel = jewel;
    order->ingredients = ingredients;
    order->unlockStartTime = CommonUtil::DeviceTime();
    order->unlockEndTime = unlockTime;
    GetOrderDataDict().remove(buttonId);
    return GetOrderDataDict().set(buttonId, order);
}

// The methods below write through the returned map, so they rely on its copies sharing their
// content with the stored one.
Map<int, Ref<OrderData>> PlayerOrders::GetOrderDataDict() { return GameData::INSTANCE->orderList->orders; }
void PlayerOrders::SetOrderDataDict(const Map<int, Ref<OrderData>>& orders) {
    GameData::INSTANCE->orderList->orders = orders;
}
Ref<OrderData> PlayerOrders::GetOrderData(int slot) { return GetOrderDataDict().get(slot); }
void PlayerOrders::TrashOrderData(int slot) {
    // Null keeps the key, so UpdateOrderData still accepts an order for this slot. After
    // RemoveOrderData the key is gone, and an update for it is ignored.
    if (GetOrderDataDict().has(slot)) GetOrderDataDict().set(slot, nullptr);
}
void PlayerOrders::RemoveOrderData(int slot) { GetOrderDataDict().remove(slot); }
void PlayerOrders::UpdateOrderData(const Ref<OrderData>& order) {
    if (GetOrderDataDict().has(order->orderId)) GetOrderDataDict().set(order->orderId, order);
}

// ---- The bonus event

bool PlayerOrders::IsOrderBonusHolding(std::int64_t now) {
    const Ref<BonusData>& bonus = GameData::INSTANCE->bonusData;
    // The end itself no longer belongs to the event. During the tutorial there is no bonus.
    return bonus && !service<TutorialState>().IsTutorial() && bonus->startTime <= now && now < bonus->endTime;
}
int PlayerOrders::GetCurrentOrderXpBonusRate(std::int64_t now) {
    const Ref<BonusData>& bonus = GameData::INSTANCE->bonusData;
    // IsOrderBonusHolding comes first because it also rules out a null `bonus`.
    return IsOrderBonusHolding(now) && bonus->hasOrderXpBonus() ? bonus->increase
                                                                : UserDataManager::ORDER_NORMAL_BONUS_RATE;
}
int PlayerOrders::GetCurrentOrderCoinBonusRate(std::int64_t now) {
    const Ref<BonusData>& bonus = GameData::INSTANCE->bonusData;
    return IsOrderBonusHolding(now) && bonus->hasOrderCoinBonus() ? bonus->increase
                                                                  : UserDataManager::ORDER_NORMAL_BONUS_RATE;
}
float PlayerOrders::GetOrderBonusRemainingTime(std::int64_t now) {
    // The times are in milliseconds and are subtracted as integers, before float could round them:
    // 90500 left gives 90.5.
    return IsOrderBonusHolding(now) ? float(GameData::INSTANCE->bonusData->endTime - now) / 1000 : 0;
}

// ---- Delivery

OrderPay PlayerOrders::CalcOrderPay(const OrderData& order, std::int64_t now) {
    return {UserDataManager::CalcBonusOrderXp(UserDataManager::CalcExtraGradeUpXPBonus(order.ingredients),
                                              GetCurrentOrderXpBonusRate(now)),
            UserDataManager::CalcBonusOrderCoin(UserDataManager::CalcExtraGradeUpCoinBonus(order.ingredients),
                                                GetCurrentOrderCoinBonusRate(now)),
            order.jewel};
}

// The caller must make sure that the goods are there: UseItem spends nothing when there are too
// few, and its result isn't looked at here. ORDER_ITEM counts 1 for each ingredient, whatever its
// amount.
OrderPay PlayerOrders::DeliverOrder(const OrderData& order, std::int64_t now) {
    for (const Ref<OrderIngredient>& ingredient : order.ingredients) {
        UserDataManager::UseItem(ingredient->itemId, ingredient->amount);
        UserDataManager::RaiseQuestEvent(QuestType::ORDER_ITEM, ingredient->itemId, 1);
    }
    UserDataManager::RaiseQuestEvent(QuestType::ORDER_ALL, 0, 1);
    UserDataManager::RaiseQuestEvent(QuestType::ORDER_CUSTOMER, order.orderId, 1);
    OrderPay pay = CalcOrderPay(order, now);
    UserDataManager::AddExp(pay.xp);
    if (pay.jewel) UserDataManager::AddFreeJewel(pay.jewel);
    if (pay.coin) UserDataManager::AddCoin(pay.coin);
    return pay;
}

bool PlayerOrders::AddOrderHeart() {
    // If MAX_HEARTS were 5, the fifth heart would set the count to 0 and return true. Handing out
    // the present is left to the caller.
    int hearts = UserDataManager::GetHeartCount() + 1;
    bool makePresent = hearts >= MaxDirectory::MAX_HEARTS;
    UserDataManager::SetHeartCount(makePresent ? 0 : hearts);
    return makePresent;
}
