#include "features/inventory/DecoDisplaySortType.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"

using Key = DecoDisplaySortType::Key;

// The level that still locks the deco; 0: it isn't locked.
static int lockingLevel(const Deco& deco) {
    bool isLocked =
        CountDirectory::GetUIPlayerLevel() < deco.unlock_lv && UserDataManager::NeverHadDeco(deco.id);
    return isLocked ? deco.unlock_lv : 0;
}

static int valueOf(Key key, const Deco& deco) {
    switch (key) {
        case Key::Size: return deco.size;
        case Key::Rarity: return deco.rarity;
        case Key::RecyclePoint: return UserDataManager::RecyclePointToCalculate(deco.id, 1);
        default: return deco.id;
    }
}

bool DecoDisplaySortType::ComesBefore(const Deco& first, const Deco& second) const {
    int firstLock = lockingLevel(first), secondLock = lockingLevel(second);
    if (firstLock != secondLock) return firstLock < secondLock;
    int firstValue = valueOf(key, first), secondValue = valueOf(key, second);
    if (firstValue != secondValue) return (firstValue < secondValue) != isDescending;
    return first.id < second.id;
}

std::string DecoDisplaySortType::GetSimpleSortNameText() const {
    static const char* const names[] = {"normal", "size", "rarity", "recycle_point"};
    return LocalizeHolder::INSTANCE->GetText(std::string("menu_item_sort_type_") + names[int(key)]);
}
std::string DecoDisplaySortType::GetDirectionText() const {
    return LocalizeHolder::INSTANCE->GetText(isDescending ? "menu_item_sort_type_descending"
                                                          : "menu_item_sort_type_ascending");
}
