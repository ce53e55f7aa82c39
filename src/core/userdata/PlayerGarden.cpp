/*
 * Keeps the player's flowerbeds and the picture book of grown flower forms, both in lists of
 * GameData that are created on first use. Beds are identified by index and stay sorted by it,
 * while a page's presence means that its form has grown. Series completion isn't stored but worked
 * out from the pages; what is stored is which rewards were taken. The reward counts combine the
 * two, so they change as soon as a page is added or a reward is marked as received.
 */
#include "core/userdata/PlayerGarden.h"

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SettingHolder.h"

// ---- Flowerbeds

static List<Ref<SecretGarden>>& beds() {
    // Bound by reference so that a missing list is created in the player's data itself, and
    // callers need no null test.
    List<Ref<SecretGarden>>& all = GameData::INSTANCE->secretGardenData->secretGardens;
    if (!all) all = {};
    return all;
}

List<int> PlayerGarden::GetAvailableSecretFieldIndexes() {
    std::int64_t now = CommonUtil::DeviceTime();
    List<int> indexes;
    // Beds of ended subscriptions are skipped, not removed, so what they hold is still there.
    for (const Ref<SecretGarden>& bed : beds())
        if (!UserDataManager::IsDisabledSubscriptionSecretField(bed->index, now)) indexes.add(bed->index);
    return indexes;
}
Ref<SecretGarden> PlayerGarden::FindSecretGardenFromIndex(int bedIndex) {
    return beds().find([bedIndex](const Ref<SecretGarden>& bed) { return bed->index == bedIndex; });
}
void PlayerGarden::PutSecretGarden(const Ref<SecretGarden>& bed) {
    for (Ref<SecretGarden>& each : beds())
        if (each->index == bed->index) {
            // The loop variable is a reference, so this replaces the entry in the list. The index
            // is the same, so the order still holds.
            each = bed;
            return;
        }
    beds().add(bed);
    // With beds 0 and 2 in the list, a new bed 1 is appended and then sorted to its place between
    // them.
    beds().sort([](const Ref<SecretGarden>& a, const Ref<SecretGarden>& b) { return a->index < b->index; });
}
void PlayerGarden::AddInitedSecretFieldDataIfNotExists(int bedIndex) {
    // Without this test PutSecretGarden() would overwrite an existing bed with an empty one.
    if (FindSecretGardenFromIndex(bedIndex)) return;
    Ref<SecretGarden> bed = make<SecretGarden>();
    bed->index = bedIndex;
    bed->userID = UserDataManager::GetUserId();
    PutSecretGarden(bed);
}
bool PlayerGarden::IsNoCostSeed(int seedItemId) {
    return isInSetting("secret_flower_default_seeds", seedItemId);
}

// ---- The picture book

static List<Ref<SecretPictureBook>>& pages() {
    List<Ref<SecretPictureBook>>& all = GameData::INSTANCE->secretPictureBookData->secretPictureBooks;
    if (!all) all = {};
    return all;
}

Ref<SecretPictureBook> PlayerGarden::FindPictureBookPage(int secretFlowerId) {
    return pages().find(
        [secretFlowerId](const Ref<SecretPictureBook>& page) { return page->flowerID == secretFlowerId; });
}
void PlayerGarden::AddSecretFlowerToPictureBook(int secretFlowerId) {
    // Keeps one page per form, since a second page would not carry the reward time of the first.
    if (HasGrown(secretFlowerId)) return;
    Ref<SecretPictureBook> page = pages().add(make<SecretPictureBook>());
    page->flowerID = secretFlowerId;
    page->userID = UserDataManager::GetUserId();
}
bool PlayerGarden::HasReceivedGrownRewardOf(int secretFlowerId) {
    Ref<SecretPictureBook> page = FindPictureBookPage(secretFlowerId);
    return page && page->rewardReceivedAt > 0;
}

bool PlayerGarden::HasCompletedSeries(int seriesId) {
    List<Ref<SecretFlowerGrowth>> forms = SecretFlowerGrowthHolder::INSTANCE->FindBySeriesId(seriesId);
    for (const Ref<SecretFlowerGrowth>& form : forms) {
        Ref<SecretFlower> flower = SecretFlowerHolder::INSTANCE->FindById(form->secret_flower_id);
        // Forms without a row in the flower table can't hold the series back either.
        if (flower && flower->list_target && !HasGrown(flower->id)) return false;
    }
    // A series without forms never fails the loop, so this keeps it from counting as complete.
    return forms.size() > 0;
}
bool PlayerGarden::HasReceivedSeriesCompleteReward(int seriesId) {
    const List<int>& series = GameData::INSTANCE->secretPictureBookData->seriesCompletedIDs;
    return series && series.has(seriesId);
}
void PlayerGarden::SetSeriesCompleteRewardReceived(int seriesId) {
    // Keeps the series from being listed twice.
    if (HasReceivedSeriesCompleteReward(seriesId)) return;
    List<int>& series = GameData::INSTANCE->secretPictureBookData->seriesCompletedIDs;
    if (!series) series = {};
    series.add(seriesId);
}

int PlayerGarden::CountPictureBookRewards() {
    int count = 0;
    for (int series : SecretFlowerGrowthHolder::INSTANCE->GetSeriesIds())
        count += CountPictureBookRewards(series);
    return count;
}
int PlayerGarden::CountPictureBookRewards(int seriesId) {
    // The condition counts as 1 or 0. For a complete series of three forms, with its own reward
    // and two form rewards still to take, the result is 1 + 2 = 3.
    int count = HasCompletedSeries(seriesId) && !HasReceivedSeriesCompleteReward(seriesId);
    const SecretFlowerGrowthHolder& growths = *SecretFlowerGrowthHolder::INSTANCE;
    for (const Ref<SecretFlowerGrowth>& growth : growths.FindBySeriesId(seriesId)) {
        int form = growth->secret_flower_id;
        count += growths.HasForm(form) && HasGrown(form) && !HasReceivedGrownRewardOf(form);
    }
    return count;
}
