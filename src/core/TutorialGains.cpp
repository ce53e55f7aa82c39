/*
 * Applies the tutorial's work to the player's data in one go: milk, level, strawberries, juice,
 * orders and present. The order matters, as the juice uses up materials and the level depends on
 * the experience from the milk.
 */
#include "core/TutorialGains.h"

#include "core/LevelRise.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ProductionItemHolder.h"

using User = UserDataManager;

// Gives the item and its experience, as a harvest does. The id must be in ProductionItemHolder:
// the row is used without a check for null.
static void collect(int itemId, int count) {
    User::AddItem(itemId, count, false);
    User::AddExp(ProductionItemHolder::INSTANCE->FindById(itemId)->xp * count);
}

void TutorialGains::Give() {
    constexpr std::int64_t BEFORE_ALL_EVENTS = 0;
    collect(MILK, COWS);
    if (LevelRise rise; rise.IsDue()) rise.Do();  // the milk is enough for level 2
    collect(STRAWBERRY, User::CountNumPlacedDecos(Deco::ID_HATAKE));
    for (auto [material, count] : ProductionItemHolder::INSTANCE->GetMaterials(JUICE))
        User::UseItem(material, count);
    collect(JUICE, 1);
    // Time 0 is passed as the time of delivery, so that no event applies to it.
    for (auto [slot, order] : User::CreateTutorialOrders()) User::DeliverOrder(*order, BEFORE_ALL_EVENTS);
    User::AddPresentRewardsToData(User::CreateTutorialPresent()->items);
    User::CalcNextBoxId(false, true);
}
