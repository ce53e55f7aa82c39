#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Routine.h"
#include "features/mainscreen/MainPages.h"
#include "ui/blocker/BlockLayer.h"

class Camera;
class FriendFarmLayer;
class ProfileArea;
struct FarmData;
struct Profile;

// Takes the player to other farms and home again. The own farm waits meanwhile, out of sight; nothing that
// happens elsewhere changes it. Whoever is on a visit may look for others: it goes on until one is found.
class SocialFarmManager : public Component {
public:
    static Handle<SocialFarmManager> Instance;

    // Whom the visit goes through with its arrows.
    enum class SelectIdType { NONE, RECENTLY, RECOMMEND, FOLLOW, FOLLOWER, FREE, OTHER };
    enum class FarmAnswer { FOUND, NOBODY, PRIVATE };

    Handle<Camera> farmCamera;
    Handle<FriendFarmLayer> socialFarmLayerTemplate;
    Handle<ProfileArea> profileAreaTemplate;
    Ref<GameEventBool> setPlayerDockManagersActive;
    Event<> onFollowsChanged;  // the player follows somebody else than before

    // ---- The way there. First say who is next to whom; `freeList` is for FREE.
    void SetUserIdList(SelectIdType type, const List<int>& freeList = {}, const Func<bool(int)>& filter = {});
    // Fetches a farm and goes there. Of one that lets nobody in, the player is told.
    void RequestMoveUserFarm(int userId, const Action<FarmAnswer>& onAnswer = {},
                             BlockLayer::Type overlay = BlockLayer::Type::TextOverlay);
    void ShowFriendFarm(int userId);  // the one that the model holds; 0: it is a recommended one
    void ShowPrevFarm() { ShowNeighbour(-1); }
    void ShowNextFarm() { ShowNeighbour(1); }
    void BackMyFarm();
    bool IsVisiting() const { return bool(loadedFarm); }
    bool LeaveFor(const Action<>& next);  // as FarmVisits says; the lists behind go, too
    int GetTargetUserId() const { return currentTargetUserId; }
    // Called once, when the next visit has ended.
    void SetOnUnloadedFarmOneTimeAction(const Action<>& action) { onUnloadedFarmOneTimeAction = action; }

    // ---- What one does for others (SocialFarmManagerDeeds.cpp)
    void OnFollowButton() { start(Follow()); }
    void OnUnFollowButton() { start(Unfollow(currentTargetUserId)); }
    void ReqLikeCurrentTargetUser() { start(Like()); }
    void TellThatPrivate(int userId, bool isFollowing);  // and offer not to follow it any longer

    void OnCreated() override;

private:
    Routine MoveToFarm(int userId);
    Routine FetchAndMove(int userId, Action<FarmAnswer> onAnswer, BlockLayer::Type overlay);
    Routine FetchFarm(int userId);
    bool HoldsNextFarm() const;  // the model does, while another one, or none, is shown
    Routine FetchProfile(int userId);
    Routine MoveHome();
    Routine GoToPage(MainPage page);
    void ShowNeighbour(int step);
    void TakeNextList();
    void LeaveOwnFarm();
    void ReturnToOwnFarm();
    void ShowFarm();
    void RemoveFarm();
    void ShowProfileArea();
    Ref<Profile> TargetProfile() const;  // none: a recommended farm, or it never came
    void ListenTo(ProfileArea& area);

    Routine Follow();
    Routine Unfollow(int userId);
    Routine Like();
    void ShowErrorPopup(const char* messageKey, bool leaveOnClose);

    List<int> currentUserList, nextUserList;
    SelectIdType nextType = SelectIdType::NONE;  // both count once that farm is there
    int currentTargetUserId = 0;
    double mayMoveAt = 0;  // in the frames' real time
    Routine moving;
    Ref<FarmData> shownFarm;
    Handle<FriendFarmLayer> loadedFarm;
    Handle<ProfileArea> profileArea;
    Action<> onUnloadedFarmOneTimeAction;

    // How the player left home.
    struct Home {
        bool isLeft = false;
        MainPage page = MainPage::Farm;
        Vec2 camera;
        float halfHeight = 0;
    } home;
    Vec2 cameraAtStart;
};
