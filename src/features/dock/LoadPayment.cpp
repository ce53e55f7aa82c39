#include "features/dock/LoadPayment.h"

#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "core/services/ShownBalances.h"

LoadPayment::LoadPayment(const ShipItem& crate, DockLoadMethod by)
    : method(by), cost(crate.CalcCost(by)), before(Now()) {}

LoadPayment::Balance LoadPayment::Now() const {
    Balance now{UserDataManager::GetFreeJewel(), UserDataManager::GetPayJewel(), 0};
    for (auto [id, count] : cost) now.items += UserDataManager::GetItemCount(id);
    return now;
}

void LoadPayment::Pay(const ShipItem& crate) {
    Balance now = Now();
    bought = {before.freeJewels - now.freeJewels, before.payJewels - now.payJewels, now.items - before.items};
    addedXp = UserDataManager::PayForCompartment(crate, method);
}

void LoadPayment::GiveBack() const {
    UserDataManager::AddExp(-addedXp);
    if (int price = bought.freeJewels + bought.payJewels) {
        UserDataManager::AddFreeJewel(bought.freeJewels);
        UserDataManager::AddPayJewel(bought.payJewels);
        service<ShownBalances>().AddJewels(price);
    }
    for (auto [id, count] : cost) {
        int left = count - bought.items;
        if (left <= 0) continue;
        UserDataManager::AddItem(id, left, false);
        EventList::Raise(&EventList::AddToUIItemCount, id, left);
    }
}
