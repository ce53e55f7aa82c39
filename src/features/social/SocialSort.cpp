#include "features/social/SocialSort.h"

#include "core/UserDataManager.h"

SocialSort SocialSort::Current() {
    bool isKept = UserDataManager::IsRetentionSocialSortType();
    return {isKept ? UserDataManager::GetDefaultSocialSortType() : noSaveSortType, isOnlyDockHelpUserNow};
}
