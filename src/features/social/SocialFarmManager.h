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

// Takes the player to other farms and home again. The player's own farm is hidden meanwhile, and nothing that
// is done on another farm changes it. During a visit the player may look for another farm: the visit goes on
// until one is found.
class SocialFarmManager : public Component {
public:
    static Handle<SocialFarmManager> Instance;

    // The list of players through which the arrows lead during a visit.
    enum class SelectIdType { NONE, RECENTLY, RECOMMEND, FOLLOW, FOLLOWER, FREE, OTHER };
    enum class FarmAnswer { FOUND, NOBODY, PRIVATE };

    Handle<Camera> farmCamera;
    Handle<FriendFarmLayer> socialFarmLayerTemplate;
    Handle<ProfileArea> profileAreaTemplate;
    Ref<GameEventBool> setPlayerDockManagersActive;
    Event<> onFollowsChanged;  // the player has followed or unfollowed somebody

    // ---- The way there. Before a visit, set the list for its arrows; `freeList` is for FREE.
    void SetUserIdList(SelectIdType type, const List<int>& freeList = {}, const Func<bool(int)>& filter = {});
    // Fetches a farm and goes there. If it is private, a popup says so.
    void RequestMoveUserFarm(int userId, const Action<FarmAnswer>& onAnswer = {},
                             BlockLayer::Type overlay = BlockLayer::Type::TextOverlay);
    void ShowFriendFarm(int userId);  // goes to the farm that GameData holds; 0: a recommended one
    void ShowPrevFarm() { ShowNeighbour(-1); }
    void ShowNextFarm() { ShowNeighbour(1); }
    void BackMyFarm();
    bool IsVisiting() const { return bool(loadedFarm); }
    // Ends the visit, closes the popups behind it, and calls `next` at home. False if there is no visit.
    bool LeaveFor(const Action<>& next);
    int GetTargetUserId() const { return currentTargetUserId; }
    // `action` is called once: the next time that the player comes home.
    void SetOnUnloadedFarmOneTimeAction(const Action<>& action) { onUnloadedFarmOneTimeAction = action; }

    // ---- Likes and follows (SocialFarmManagerDeeds.cpp)
    void OnFollowButton() { start(Follow()); }
    void OnUnFollowButton() { start(Unfollow(currentTargetUserId)); }
    void ReqLikeCurrentTargetUser() { start(Like()); }
    // Says that the farm is private and, if the player follows it, offers to unfollow it.
    void TellThatPrivate(int userId, bool isFollowing);

    void OnCreated() override;

private:
    Routine MoveToFarm(int userId);
    Routine FetchAndMove(int userId, Action<FarmAnswer> onAnswer, BlockLayer::Type overlay);
    Routine FetchFarm(int userId);
    bool HoldsNextFarm() const;  // whether GameData holds another farm than the shown one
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
    Ref<Profile> TargetProfile() const;  // none for a recommended farm, or if it couldn't be fetched
    void ListenTo(ProfileArea& area);

    Routine Follow();
    Routine Unfollow(int userId);
    Routine Like();
    void ShowErrorPopup(const char* messageKey, bool leaveOnClose);

    List<int> currentUserList, nextUserList;
    SelectIdType nextType = SelectIdType::NONE;  // used with nextUserList, once the next farm is found
    int currentTargetUserId = 0;
    double mayMoveAt = 0;  // the frame.realTime from which the next flight may begin
    Routine moving;
    Ref<FarmData> shownFarm;
    Handle<FriendFarmLayer> loadedFarm;
    Handle<ProfileArea> profileArea;
    Action<> onUnloadedFarmOneTimeAction;

    // How the player left home, to be restored after the visit.
    struct Home {
        bool isLeft = false;
        MainPage page = MainPage::Farm;
        Vec2 camera;
        float halfHeight = 0;
    } home;
    Vec2 cameraAtStart;
};
