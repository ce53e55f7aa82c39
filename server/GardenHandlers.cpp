// The secret garden: beds in which rare flowers grow through several forms, depending on how they are cared
// for, and the picture book of the forms that the player has seen.

#include "Balance.h"
#include "Handlers.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/wire/GardenApi.h"

namespace {

// Returns the bed itself, not a copy: what the handlers change in it is changed in the player's
// garden.
SecretGarden& bedAt(int index) {
    Ref<SecretGarden> bed = UserDataManager::FindSecretGardenFromIndex(index);
    Rules::demand(bool(bed), "there is no flowerbed " + std::to_string(index));
    return *bed;
}
SecretGarden& growingBedAt(int index) {
    SecretGarden& bed = bedAt(index);
    Rules::demand(bed.IsGrowing(), "nothing grows in the flowerbed");
    return bed;
}

// Shared by sow and grow. Points and the counts of care and videos start anew with each form, so
// their limits hold for one form. The allowance of actions isn't touched and runs on when the form
// changes.
void takeForm(SecretGarden& bed, const SecretFlowerGrowth& form, std::int64_t now) {
    bed.flowerGrowthID = form.id;
    bed.point = form.init_points;
    bed.arrangeCount = bed.movieCount = 0;
    // Seconds become milliseconds. The 64-bit factor matters: 30 days are 2,592,000 seconds, and a
    // thousand times that doesn't fit into 32 bits.
    bed.nextGrowthAt = now + form.until_next_grade_time * std::int64_t(1000);
    UserDataManager::AddSecretFlowerToPictureBook(form.secret_flower_id);
}

// Assigns a default bed to the existing object, so that all of the old plant goes, while the bed
// keeps its place and owner.
void empty(SecretGarden& bed) {
    SecretGarden fresh;
    fresh.index = bed.index;
    fresh.userID = bed.userID;
    bed = fresh;
}

// The first visit lays out the bed that everybody has.
void show(const SecretGardenShowReq&, SecretGardenRes& answer) {
    UserDataManager::AddInitedSecretFieldDataIfNotExists(0);
    answer.gardenData = GameData::INSTANCE->secretGardenData;
}

void payForFertiliser(Fertiliser method, UpdatedStatus& counts) {
    // The value comes from the request and may lie outside the enumeration. Without this check, an
    // unknown one would cost nothing but still count as fertilised in sow.
    Rules::demand(method >= Fertiliser::None && method <= Fertiliser::Jewels,
                  "there is no such way to fertilise");
    int fertiliser = setting("secret_field_fertiliser_item_id");
    if (method == Fertiliser::Jewels) Rules::payJewels(setting("secret_field_fertiliser_jewel_cost"));
    if (method != Fertiliser::Item) return;
    Rules::demand(UserDataManager::UseItem(fertiliser, 1), "there is no fertiliser");
    // Only the item is entered in the counts; a payment in jewels leaves them as they are.
    counts.UpdateItem(fertiliser);
}

void sow(const SecretGardenPlantReq& request, SecretGardenRes& answer) {
    SecretGarden& bed = bedAt(request.index);
    // The bed and the seed are checked before anything is paid for.
    Rules::demand(!bed.IsPlantedSomething(), "something grows in the flowerbed already");
    Rules::demand(UserDataManager::GetAvailableSecretFieldIndexes().has(bed.index),
                  "the flowerbed's course is over");
    Ref<SecretFlowerGrowth> form = SecretFlowerGrowthHolder::INSTANCE->FindById(request.flowerGrowthID);
    Ref<SecretFlower> seed = form ? SecretFlowerHolder::INSTANCE->FindById(form->secret_flower_id) : nullptr;
    // An unknown growth id leaves seed null and is refused here as well. Requiring a seed keeps a
    // request from planting a later form directly.
    Rules::demand(seed && seed->IsSeed(), std::to_string(request.flowerGrowthID) + " is no seed");

    UpdatedStatus counts;
    // Some seeds are free; they take nothing from the inventory and don't appear in the counts.
    if (!UserDataManager::IsNoCostSeed(seed->seed_item_id)) {
        Rules::payItems(seed->seed_item_id, 1);
        counts.UpdateItem(seed->seed_item_id);
    }
    payForFertiliser(request.fertilizeMethod, counts);

    std::int64_t now = CommonUtil::DeviceTime();
    bed.isFertilized = request.fertilizeMethod != Fertiliser::None;
    bed.plantedAt = now;
    bed.lastActionAt = 0;
    // A new plant starts with the full allowance, and lastActionAt = 0 says that it had no care
    // yet.
    bed.action = setting("secret_field_actions_per_24h");
    takeForm(bed, *form, now);
    Balance::compare(request.updatedStatus, counts, "sowing a secret flower");
    answer.gardenData = GameData::INSTANCE->secretGardenData;
}

void care(const SecretGardenActionReq& request, SecretGardenRes& answer) {
    SecretGarden& bed = growingBedAt(request.index);
    std::int64_t now = CommonUtil::DeviceTime();
    // The game's clock may be ahead, so that a new day has begun for it already.
    if (!bed.GetActionCount(now) && bed.GetActionCount(now + Rules::LEEWAY)) now += Rules::LEEWAY;
    // Fertiliser doubles what care brings: a talk worth 10 points adds 20. It was paid for at
    // sowing and lasts through all forms, since takeForm leaves isFertilized alone.
    int actions = bed.GetActionCount(now), fertilised = bed.isFertilized ? 2 : 1;
    Rules::demand(actions > 0 || request.actionType == FlowerCare::WATCH_A_VIDEO,
                  "the flower had enough care today");

    UpdatedStatus counts;
    if (request.actionType == FlowerCare::TALK) {
        bed.point += setting("secret_flower_talk_point") * fertilised;
    } else if (request.actionType == FlowerCare::TAKE_CARE) {
        // Compares the old count and then raises it: with a limit of 3, the counts 0, 1 and 2 pass
        // and the fourth attempt is refused.
        Rules::demand(bed.arrangeCount++ < setting("secret_field_take_care_count_limit"),
                      "this form of the flower is well cared for");
        int shovel = setting("farm_expansion_item_id");
        Rules::payItems(shovel, 1);
        counts.UpdateItem(shovel);
        bed.point += setting("secret_flower_care_point") * fertilised;
    } else {
        Rules::demand(request.actionType == FlowerCare::WATCH_A_VIDEO, "there is no such care");
        Rules::demand(bed.movieCount++ < setting("secret_field_video_count_limit"),
                      "there were enough videos for this form of the flower");
        Rules::watchVideo(RewardVideoType::SECRET_FIELD_GROW_SHORTEN, now);
        // A video brings no points but ends the wait, so that the next call can be the growth.
        bed.nextGrowthAt = now;
    }
    bed.action = std::max(actions - 1, 0);  // a video uses one up, too, but can be watched without any left
    bed.lastActionAt = now;
    Balance::compare(request.updatedStatus, counts, "care for a secret flower");
    answer.gardenData = GameData::INSTANCE->secretGardenData;
}

// The game has to ask for growth; a form whose time is over stays until then, and the wait for the
// next one counts from this call.
void grow(const SecretGardenGrowthReq& request, SecretGardenRes& answer) {
    SecretGarden& bed = growingBedAt(request.index);
    Rules::demand(Rules::isOver(bed.nextGrowthAt), "the flower needs more time");
    Ref<SecretFlowerGrowth> form = SecretFlowerGrowthHolder::INSTANCE->FindById(bed.flowerGrowthID);
    // The points gathered in the present form choose the next one. They are handed over before
    // takeForm overwrites them with the new form's initial points.
    takeForm(bed, *form->GetNextGrowthOnPoint(bed.point), CommonUtil::DeviceTime());
    answer.gardenData = GameData::INSTANCE->secretGardenData;
}

void harvest(const SecretGardenReceiveReq& request, SecretGardenRes& answer) {
    SecretGarden& bed = bedAt(request.index);
    Rules::demand(bed.CanBeHarvested(), "the flower isn't fully grown");
    // Must be read before the bed is emptied, as it depends on the plant in it.
    int deco = bed.GetGrowingUpDecoId();
    // Checked before anything changes, so a player without room keeps the flower in the bed and
    // can harvest it later.
    Rules::demand(MaxDirectory::CheckWontGoOverMaxDeco(deco, 1), "the player can't hold more of that flower");
    UserDataManager::AddDeco(deco, 1);
    empty(bed);
    UpdatedStatus counts;
    counts.UpdateDeco(deco);
    Balance::compare(request.updatedStatus, counts, "the harvest of a secret flower");
    answer.gardenData = GameData::INSTANCE->secretGardenData;
}

// `amount` is the name of a setting, not a number. `digest` is what the game sent as its updated
// status, to be compared with the counts here.
void giveBookReward(const char* amount, const std::string& digest) {
    int item = setting("function_upgrade_item_id");
    UserDataManager::AddItem(item, setting(amount), false);
    UpdatedStatus counts;
    counts.UpdateItem(item);
    Balance::compare(digest, counts, "a reward of the picture book");
}

void rewardPage(const PictureBookRewardReq& request, PictureBookRewardRes& answer) {
    Ref<SecretPictureBook> page = UserDataManager::FindPictureBookPage(request.flowerID);
    // The page exists once takeForm has entered the flower. A reward time above 0 means that its
    // reward was taken.
    Rules::demand(page && page->rewardReceivedAt <= 0,
                  "flower " + std::to_string(request.flowerID) + " brings no reward now");
    // The same time goes into the page and the answer, and it makes a second request for this
    // flower fail the check above.
    answer.rewardReceivedAt = page->rewardReceivedAt = CommonUtil::DeviceTime();
    giveBookReward("secret_field_bonus_item_amount_for_each", request.updatedStatus);
}

void rewardSeries(const PictureBookSeriesRewardReq& request, ApiResponse&) {
    Rules::demand(UserDataManager::HasCompletedSeries(request.seriesID) &&
                      !UserDataManager::HasReceivedSeriesCompleteReward(request.seriesID),
                  "series " + std::to_string(request.seriesID) + " brings no reward now");
    // From here on the condition above refuses the series, so its reward is given once.
    UserDataManager::SetSeriesCompleteRewardReceived(request.seriesID);
    giveBookReward("secret_field_bonus_item_amount_for_series", request.updatedStatus);
}

}  // namespace

// These handlers need no ServerContext: they reach the player's state through GameData::INSTANCE
// and UserDataManager.
void addGardenHandlers(Handlers& handlers) {
    handlers.on(Api::SecretGardenShow, show);
    handlers.on(Api::SecretGardenPlant, sow);
    handlers.on(Api::SecretGardenAction, care);
    handlers.on(Api::SecretGardenGrowth, grow);
    handlers.on(Api::SecretGardenReceive, harvest);
    handlers.on(Api::PictureBookReward, rewardPage);
    handlers.on(Api::PictureBookSeriesReward, rewardSeries);
}
