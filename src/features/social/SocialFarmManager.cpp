#include "features/social/SocialFarmManager.h"

#include <utility>

#include "app/IgnoredBackKey.h"
#include "app/SpriteDirectory.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SocialEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "farm/characters/CharacterManager.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/UIFarmArea.h"
#include "features/social/FriendFarmLayer.h"
#include "features/social/ProfileArea.h"
#include "features/social/UiLikeButton.h"
#include "features/social/VisitsBegin.h"
#include "net/NetworkManager.h"
#include "net/ServerReply.h"
#include "net/services/FarmVisits.h"
#include "net/wire/SocialApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(SocialFarmManager, Component)
FIELDS(SocialFarmManager, farmCamera, socialFarmLayerTemplate, profileAreaTemplate,
       setPlayerDockManagersActive)

using User = UserDataManager;

Handle<SocialFarmManager> SocialFarmManager::Instance;

struct VisitsOfPlayer : FarmVisits {
    bool LeaveFor(const Action<>& next) override {
        auto visits = SocialFarmManager::Instance;
        return visits && visits->LeaveFor(next);
    }
};
static const AtStart atStart([] { provided<FarmVisits> = make<VisitsOfPlayer>(); });

static SocialEntity& social() { return *GameData::INSTANCE->social; }

// Clears what is left of a visit that was cut short by the way back to the title.
void SocialFarmManager::OnCreated() {
    Instance = this;
    cameraAtStart = farmCamera->object.position;
    User::ResetOtherUserFarmData();
    TakeNextList();
}

// ---- The list for the arrows
void SocialFarmManager::SetUserIdList(SelectIdType type, const List<int>& freeList,
                                      const Func<bool(int)>& filter) {
    List<int> source;
    if (type == SelectIdType::RECENTLY) source = User::GetRecentlyList();
    if (type == SelectIdType::FOLLOW) source = User::GetFollowList();
    if (type == SelectIdType::FOLLOWER) source = User::GetFollowerList();
    if (type == SelectIdType::FREE) source = freeList;
    nextUserList = {};
    for (int id : source)
        if (!filter || filter(id)) nextUserList.add(id);
    nextType = type;
}
void SocialFarmManager::TakeNextList() {
    currentUserList = nextUserList;
    service<FarmVisits>().isRecommendedFarm = nextType == SelectIdType::RECOMMEND;
}
void SocialFarmManager::ShowNeighbour(int step) {
    int next = currentUserList.indexOf(currentTargetUserId) + step;
    if (next < 0 || next >= currentUserList.size() || moving.running()) return;
    moving = start(MoveToFarm(currentUserList[next]));
}

// ---- The way there
void SocialFarmManager::RequestMoveUserFarm(int userId, const Action<FarmAnswer>& onAnswer,
                                            BlockLayer::Type overlay) {
    if (!moving.running()) moving = start(FetchAndMove(userId, onAnswer, overlay));
}
Routine SocialFarmManager::FetchAndMove(int userId, Action<FarmAnswer> onAnswer, BlockLayer::Type overlay) {
    InputBlock block("socialpopupblockerkey", overlay);
    co_await FetchFarm(userId);
    bool isPrivate = social().isOtherUserFarmPrivate;
    if (!isPrivate && HoldsNextFarm()) {
        block.Release();
        onAnswer(FarmAnswer::FOUND);
        TakeNextList();
        co_return co_await MoveToFarm(userId);
    }
    social().otherUserFarm = shownFarm;  // the one that the player is visiting, if any
    if (Ref<Profile> profile = User::FindUserProfileData(userId); profile && isPrivate)
        profile->isPrivate = true;
    co_await block.ReleaseAndWait();
    onAnswer(isPrivate ? FarmAnswer::PRIVATE : FarmAnswer::NOBODY);
    if (isPrivate) TellThatPrivate(userId, User::IsFollowing(userId) || User::GetFollowList().has(userId));
}

bool SocialFarmManager::HoldsNextFarm() const { return social().otherUserFarm != shownFarm; }

void SocialFarmManager::ShowFriendFarm(int userId) {
    if (moving.running()) return;
    TakeNextList();
    moving = start(MoveToFarm(userId));
}

Routine SocialFarmManager::MoveToFarm(int userId) {
    constexpr double PAUSE = 5;  // seconds between two flights
    IgnoredBackKey ignored;
    FarmEvent::Instance->ResetFarmParam();  // a deco in hand goes back to its place
    FarmEvent::Instance->SetMode(FarmMode::SHOW_PROFILE);
    co_await BlockLayer::WaitForBlocklayerToTurnOff();
    InputBlock block("OtherFarmFollowKey", BlockLayer::Type::MoveFarm);
    currentTargetUserId = userId;
    if (loadedFarm) {
        co_await BlockLayer::WaitForMoveFarm();
        RemoveFarm();
    }
    co_await until([this] { return frame.realTime >= mayMoveAt; });
    if (!HoldsNextFarm()) co_await FetchFarm(userId);
    co_await FetchProfile(userId);
    co_await BlockLayer::WaitForMoveFarm();
    LeaveOwnFarm();
    ShowFarm();
    co_await GoToPage(MainPage::Farm);
    FarmEvent::Instance->SetMenuButtonsHide(true);
    ShowProfileArea();
    mayMoveAt = frame.realTime + PAUSE;
    co_await block.ReleaseAndWait();
}

// GameData holds the result, even if the request was refused.
Routine SocialFarmManager::FetchFarm(int userId) {
    GetOtherUserFarmDataReq request;
    request.targetUserId = userId;
    ServerReply reply = NetworkManager::Instance()->GetOtherUserFarmData(request);
    co_await reply;
}
// Another request may be fetching the profile already. If it fails, the visit goes on without it.
Routine SocialFarmManager::FetchProfile(int userId) {
    if (!userId || User::FindUserProfileData(userId)) co_return;
    GetOtherUserProfileReq request;
    request.targetUserIds.add(userId);
    co_await NetworkManager::Instance()->GetOtherUserProfile(request);
    co_await until([userId] { return !social().waitingForProfileDatas.has(userId); });
}

Routine SocialFarmManager::GoToPage(MainPage page) {
    co_await until([page] { return MainPages::MenuScroll(page); });  // another slide may have just begun
    co_await until([page] { return MainPages::menuIndex() == page; });
}

// ---- The player's own farm, hidden during a visit
static void letOwnFarmRest(bool rests) {
    CharacterManager::Instance->SetCharacterHide(rests, 0);
    GridController::Instance->SetAllDecoAnimationsEnabled(!rests);
}
static Set<Layer> only(Layer layer) {
    Set<Layer> layers;
    layers.add(layer);
    return layers;
}

void SocialFarmManager::LeaveOwnFarm() {
    if (home.isLeft) return;
    home = {true, MainPages::menuIndex(), farmCamera->object.position, farmCamera->halfHeight};
    setPlayerDockManagersActive->Raise(false);
    farmCamera->layers = only(Layer::SocialFarmLayer);
    farmCamera->keepsPictures = false;
    letOwnFarmRest(true);
}
void SocialFarmManager::ReturnToOwnFarm() {
    farmCamera->layers = only(Layer::FarmLayer);
    farmCamera->keepsPictures = true;
    farmCamera->object.position = home.camera;
    farmCamera->halfHeight = home.halfHeight;
    letOwnFarmRest(false);
    setPlayerDockManagersActive->Raise(true);
    FarmEvent::Instance->SetMode(FarmMode::NONE);
    FarmEvent::Instance->SetMenuButtonsHide(false);
    home.isLeft = false;
}

// ---- The visited farm
// The popups where visits begin, such as the friends' list. They are hidden until the player is home again.
static List<Handle<UiPopupScript>> popupsBehind() {
    List<Handle<UiPopupScript>> found;
    for (auto& popup : PopupManager::Instance()->GetPopupList(PopupManager::LayerType::DEFAULT))
        if (popup->object.get<VisitsBegin>()) found.add(popup);
    return found;
}
static void showPopupsBehind(bool show) {
    for (auto& popup : popupsBehind()) popup->object.show(show);
}
Ref<Profile> SocialFarmManager::TargetProfile() const {
    return currentTargetUserId ? User::FindUserProfileData(currentTargetUserId) : nullptr;
}
void SocialFarmManager::ShowFarm() {
    if (!HoldsNextFarm()) {  // the farm doesn't exist any more, and looks like a private one
        social().otherUserFarm = make<FarmData>();
        social().isOtherUserFarmPrivate = true;
    }
    shownFarm = social().otherUserFarm;
    if (Ref<Profile> profile = TargetProfile()) {
        profile->isPrivate = social().isOtherUserFarmPrivate;
        std::string name;
        Lang lang = Lang::EN;
        User::GetOtherUserFarmNameLangFromProfile(profile, name, lang);
        BlockLayer::SetMoveFarmName(name, lang);
    }
    farmCamera->object.position = cameraAtStart;
    loadedFarm = FriendFarmLayer::Create(socialFarmLayerTemplate, object, farmCamera);
    loadedFarm->SetUp(social().isOtherUserFarmPrivate || social().isOtherUserFarmHigherVersion);
    showPopupsBehind(false);
}
void SocialFarmManager::RemoveFarm() {
    if (loadedFarm) destroyNow(loadedFarm->object);
    if (profileArea) destroyNow(profileArea->object);
}

static void keepSecret(ProfileArea::InitData& data) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    data.txtErrorMessage = texts.GetSpecialNetError(PomuNetworkError::FARM_PRIVATE_FAIL);
    data.profileIconSprite = sprite("lock");
    data.txtFarmName = texts.GetText("social_private_farm_name");
    data.farmNameLang = User::GetLang();
}
static void describe(ProfileArea::InitData& data, const Ref<Profile>& profile) {
    User::GetOtherUserFarmNameLangFromProfile(profile, data.txtFarmName, data.farmNameLang);
    data.profileIconSprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, profile->icon);
    data.userLevel = profile->level;
    data.ranking = profile->prodEventBestRank;
    data.lastLoginDate = profile->lastLoginDate;
}
void SocialFarmManager::ShowProfileArea() {
    Ref<Profile> profile = TargetProfile();
    bool isPrivate = social().isOtherUserFarmPrivate;
    int id = currentTargetUserId, place = currentUserList.indexOf(id);
    bool isLiked = User::HaveLikedUser(id), canLike = User::HaveLikesRemaining() && !isLiked;
    ProfileArea::InitData data{
        .id = id,
        .showLikeButton = id && !isPrivate && (canLike || isLiked),
        .canPressLikeButton = canLike,
        .showFarmInfoWindow = id != 0,
        .showBtnFollow = id && !isPrivate && !User::IsFollowing(id),
        .showBtnUnfollow = User::IsFollowing(id),
        .showBtnPrevAndNextFarm = id != 0,
        .disableBtnPrevFarm = place <= 0,
        .disableBtnNextFarm = place < 0 || place == currentUserList.size() - 1,
    };
    if (isPrivate)
        keepSecret(data);
    else if (profile)
        describe(data, profile);
    if (social().isOtherUserFarmHigherVersion)
        data.txtErrorMessage =
            LocalizeHolder::INSTANCE->GetSpecialNetError(PomuNetworkError::FARM_SHOW_HIGHER_VERSION_FAIL);
    profileArea = instantiate(profileAreaTemplate, UIFarmArea::Instance->GetSafeAreaObject());
    profileArea->Init(data);
    ListenTo(*profileArea);
}
void SocialFarmManager::ListenTo(ProfileArea& area) {
    area.onBtnBackToPlayerFarm.add({this, &SocialFarmManager::BackMyFarm});
    area.btnPrevFarm->onClick.add({this, &SocialFarmManager::ShowPrevFarm});
    area.btnNextFarm->onClick.add({this, &SocialFarmManager::ShowNextFarm});
    area.btnFollow->onClick.add({this, &SocialFarmManager::OnFollowButton});
    area.btnUnfollow->onClick.add({this, &SocialFarmManager::OnUnFollowButton});
    area.likeButton->onLike.add({this, &SocialFarmManager::ReqLikeCurrentTargetUser});
}

// ---- The way home
void SocialFarmManager::BackMyFarm() {
    if (loadedFarm && !moving.running()) moving = start(MoveHome());
}
bool SocialFarmManager::LeaveFor(const Action<>& next) {
    if (!IsVisiting()) return false;
    for (auto& popup : popupsBehind()) popup->Close();
    home.page = MainPage::Farm;
    SetOnUnloadedFarmOneTimeAction(next);
    BackMyFarm();
    return true;
}
Routine SocialFarmManager::MoveHome() {
    IgnoredBackKey ignored;
    InputBlock block("OtherFarmUnLoadKey", BlockLayer::Type::MoveFarm, User::GetFarmName());
    co_await BlockLayer::WaitForMoveFarm();
    RemoveFarm();
    shownFarm = nullptr;
    User::ResetOtherUserFarmData();
    SetUserIdList(SelectIdType::NONE);
    TakeNextList();
    currentTargetUserId = 0;
    ReturnToOwnFarm();
    co_await GoToPage(home.page);
    std::exchange(onUnloadedFarmOneTimeAction, {})();
    showPopupsBehind(true);
    co_await block.ReleaseAndWait();
}
