#pragma once

#include "engine/base/List.h"

struct SecretGarden;
struct SecretPictureBook;

// The secret garden: its flowerbeds, and the picture book of the forms that have grown there. See
// UserDataManager.
class PlayerGarden {
public:
    static List<int> GetAvailableSecretFieldIndexes();  // without beds of subscriptions that are over
    static Ref<SecretGarden> FindSecretGardenFromIndex(int bedIndex);  // null if it was never laid out
    // Replaces the bed with the same index, or adds a new one.
    static void PutSecretGarden(const Ref<SecretGarden>& bed);
    static void AddInitedSecretFieldDataIfNotExists(int bedIndex);  // adds an empty bed
    static bool IsNoCostSeed(int seedItemId);

    // ---- The picture book
    static void AddSecretFlowerToPictureBook(int secretFlowerId);  // does nothing if it is there
    static Ref<SecretPictureBook> FindPictureBookPage(int secretFlowerId);
    static bool HasGrown(int secretFlowerId) { return bool(FindPictureBookPage(secretFlowerId)); }
    static bool HasReceivedGrownRewardOf(int secretFlowerId);
    // Whether all forms of the series have grown. Those that the book hides until then don't count.
    static bool HasCompletedSeries(int seriesId);
    static bool HasReceivedSeriesCompleteReward(int seriesId);
    static void SetSeriesCompleteRewardReceived(int seriesId);
    static int CountPictureBookRewards();  // rewards that can be taken now
    static int CountPictureBookRewards(int seriesId);
};
