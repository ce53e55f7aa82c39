#include "WelcomePacks.h"

#include "Rules.h"
#include "ServerTable.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"

struct WelcomeOfferRow {
    int id = 0;  // of the pack
    int level = 0;
    int days = 0;
};
FIELDS(WelcomeOfferRow, id, level, days)
FIELDS(ServerTable<WelcomeOfferRow>, rows)

static void add(const WelcomeOfferRow& row) {
    if (UserDataManager::FindWelcomePackageStatus(row.id)) return;
    Ref<WelcomePackageStatus> pack =
        GameData::INSTANCE->welcomePackageData->statusList.add(make<WelcomePackageStatus>());
    pack->packageId = row.id;
    pack->unlockEndTime = CommonUtil::DeviceTime() + row.days * CommonUtil::DAY;
}

void WelcomePacks::offerForLevel(int level) {
    for (const Ref<WelcomeOfferRow>& row : ServerTable<WelcomeOfferRow>::read("welcome_offer"))
        if (row->level == level) add(*row);
}
void WelcomePacks::offer(int packageId) {
    Ref<WelcomeOfferRow> row =
        ServerTable<WelcomeOfferRow>::read("welcome_offer")
            .find([packageId](const Ref<WelcomeOfferRow>& each) { return each->id == packageId; });
    Rules::demand(bool(row), "there is no welcome pack " + std::to_string(packageId));
    add(*row);
}

Ref<WelcomePackageData> WelcomePacks::announceAll() {
    Ref<WelcomePackageData> told = make<WelcomePackageData>();
    for (const Ref<WelcomePackageStatus>& pack : GameData::INSTANCE->welcomePackageData->statusList) {
        told->statusList.add(make<WelcomePackageStatus>(*pack));
        pack->firstPopup = true;
    }
    return told;
}
