#include "features/social/UiProfileList.h"

#include <algorithm>
#include <utility>

#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/SocialEntity.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "features/social/UiProfileButton.h"
#include "net/NetworkManager.h"
#include "net/ServerReply.h"
#include "net/wire/SocialApi.h"
#include "ui/lists/UiReuseList.h"

COMPONENT(UiProfileList, Component)
FIELDS(UiProfileList, numIdsToRequest, cards, cardTemplate, emptyUi, nobodyNeedsHelp, idReqLoadingUi)

static bool isKnown(int userId) { return bool(UserDataManager::FindUserProfileData(userId)); }

void UiProfileList::OnCreated() {
    constexpr float DEFAULT_INTERVAL = 800;
    int interval = setting("social_list_profile_load_min_interval");
    int usual = setting("social_list_profile_load_once_time_default");
    // Milliseconds for two waits: see ProfileRequests::wait.
    requests.wait = (interval < 0 ? DEFAULT_INTERVAL : float(interval)) / 1000 / 2;
    requests.usual = std::max(usual, 1);
    requests.most = MaxDirectory::SOCIAL_QUERY_USER_COUNT();
}

// Requests that were on their way when the lane was hidden are made again, since their routines have ended.
void UiProfileList::OnEnabled() {
    UserDataManager::RemoveOldOtherProfileDatas();  // after a long visit, the cards fetch them anew
    requests.Answered();
    start(SwapWishes());
    if (std::exchange(isInterrupted, false)) requestingIds = start(RequestIds());
    if (ids.size()) RefreshCards();
}
void UiProfileList::OnDisabled() { isInterrupted = !isComplete; }

void UiProfileList::Init(const InitData& data) {
    requestingIds.stop();
    requestingProfiles.stop();
    requests.Answered();
    initData = data;
    ids = {};
    shown = {};
    withoutWish = {};
    isComplete = isInterrupted = false;
    emptyUi->hide();
    nobodyNeedsHelp->hide();
    cards->Init(shown, cardTemplate);
    requestingIds = start(RequestIds());
}

// ---- The players' ids
Routine UiProfileList::RequestIds() {
    idReqLoadingUi->show();
    for (;;) {
        int count = std::min(numIdsToRequest, MaxDirectory::SOCIAL_FOLLOWER_DISPLAY_LIMIT() - ids.size());
        if (count <= 0) break;
        ServerReply reply = initData.RequestIdList(ids.size(), count);
        co_await reply;
        if (!reply.ok()) co_return;
        bool hasMore = AddNewIds();
        RefreshCards();
        if (!hasMore || initData.getIdListOnceOnly) break;
    }
    isComplete = true;
    idReqLoadingUi->hide();
    RefreshCards();
}
bool UiProfileList::AddNewIds() {
    int before = ids.size();
    for (int id : initData.GetIdListPostRequest())
        if (!ids.has(id)) ids.add(id);
    return ids.size() > before;
}

// With `isOnlyKnown`, players are left out until their profile is known, instead of being shown until then.
bool UiProfileList::ShouldSkipForHelpFilter(int userId, bool isOnlyKnown) const {
    if (!initData.isDockHelpUserOnly) return false;
    Ref<Profile> profile = UserDataManager::FindUserProfileData(userId);
    return profile ? !profile->IsHelpingSomething() : isOnlyKnown || withoutWish.has(userId);
}
void UiProfileList::RefreshCards() {
    bool isOnlyKnown = setting("social_help_filter_with_only_loaded_user") > 0;
    shown.clear();
    for (int id : ids)
        if (!ShouldSkipForHelpFilter(id, isOnlyKnown))
            shown.add(id);
        else if (isKnown(id))
            withoutWish.add(id);
    cards->Refresh(shown.size());
    emptyUi->show(isComplete && !ids.size());
    nobodyNeedsHelp->show(isComplete && ids.size() && !shown.size());
}

// ---- Their profiles
void UiProfileList::OnUpdate() {
    List<int> loading;
    for (const Handle<UiProfileButton>& card : cards->GetElements<UiProfileButton>())
        if (card->IsLoading()) loading.add(card->GetUserId());
    List<int> wanted = requests.Next(frame.seconds, loading, shown, isKnown);
    if (wanted.size()) requestingProfiles = start(RequestProfiles(wanted));
}
Routine UiProfileList::RequestProfiles(List<int> wanted) {
    GetOtherUserProfileReq request;
    request.targetUserIds = wanted;
    co_await NetworkManager::Instance()->GetOtherUserProfile(request);
    requests.Answered();
    RefreshCards();
}

// Cards of players who ask for several things show them in turn.
Routine UiProfileList::SwapWishes() {
    constexpr float SHOWN = 1.5f, FADE = 0.35f;
    for (int turn = 0;; ++turn) {
        auto fade = [this, turn](float alpha) {
            for (const Handle<UiProfileButton>& card : cards->GetElements<UiProfileButton>())
                card->ShowWish(turn, alpha);
        };
        co_await tween().run(this, FADE, fade);
        co_await seconds(SHOWN);
        co_await tween().run(this, FADE, [fade](float part) { fade(1 - part); });
    }
}
