#include "core/records/SecretGardenData.h"

#include <algorithm>

#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SecretFlowerHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"

FIELDS(SecretGarden, action, arrangeCount, flowerGrowthID, index, isFertilized, lastActionAt, movieCount,
       nextGrowthAt, plantedAt, point, userID)
FIELDS(SecretGardenData, secretGardens)
FIELDS(SecretPictureBook, flowerID, userID, rewardReceivedAt)
FIELDS(SecretPictureBookData, secretPictureBooks, seriesCompletedIDs)

std::int64_t SecretGarden::GetNextReloadTimeFrom(std::int64_t time) const {
    return time - (time - plantedAt) % MILLI_SECONDS_PER_DAY + MILLI_SECONDS_PER_DAY;
}

static int actionsPerWindow() { return setting("secret_field_actions_per_24h"); }
int SecretGarden::GetActionCount(std::int64_t now) const {
    return now < GetNextReloadTimeFrom(lastActionAt) ? action : actionsPerWindow();
}
int SecretGarden::GetMaxActionCountUntilNextStepup(std::int64_t now) const {
    std::int64_t beyondReload = nextGrowthAt - GetNextReloadTimeFrom(now);
    std::int64_t windows = beyondReload <= 0 ? 0 : (beyondReload - 1) / MILLI_SECONDS_PER_DAY + 1;
    return int(std::max<std::int64_t>(0, GetActionCount(now) + windows * actionsPerWindow()));
}

static Ref<SecretFlower> flowerOf(const Ref<SecretFlowerGrowth>& growth) {
    return growth ? SecretFlowerHolder::INSTANCE->FindById(growth->secret_flower_id) : nullptr;
}
// None, as for an empty bed, if all that the plant could grow into has left the tables.
static Ref<SecretFlower> flowerOf(const SecretGarden& bed) {
    Ref<SecretFlowerGrowth> growth = SecretFlowerGrowthHolder::INSTANCE->FindById(bed.flowerGrowthID);
    Ref<SecretFlower> flower = flowerOf(growth);
    return flower && !growth->IsDeadEnd() ? flower : nullptr;
}
int SecretGarden::GetSecretFlowerId() const {
    Ref<SecretFlower> flower = flowerOf(*this);
    return flower ? flower->id : 0;
}
bool SecretGarden::WillBeFinalFormAfterNextStepUp() const {
    Ref<SecretFlowerGrowth> growth = SecretFlowerGrowthHolder::INSTANCE->FindById(flowerGrowthID);
    Ref<SecretFlower> next = growth ? flowerOf(growth->GetNextGrowthOnPoint(point)) : nullptr;
    return next && next->is_final_form;
}
bool SecretGarden::CanBeHarvested() const {
    Ref<SecretFlower> flower = flowerOf(*this);
    return flower && flower->is_final_form;
}
bool SecretGarden::IsReadyToStepup(std::int64_t now) const { return IsGrowing() && now >= nextGrowthAt; }
int SecretGarden::GetGrowingUpDecoId() const {
    Ref<SecretFlower> flower = flowerOf(*this);
    return flower ? flower->deco_id : 0;
}
