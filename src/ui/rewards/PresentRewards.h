#pragma once

#include <optional>
#include <utility>

#include "core/records/PresentBoxItem.h"
#include "engine/base/Action.h"
#include "engine/base/Wait.h"
#include "ui/rewards/MoveIconData.h"

class BoxOpenAnimation;
struct BoxOpenItem;
struct PresentBox;

// How presents reach the player: UserDataManager::AddPresentRewardsToData adds them to the player's state,
// the functions here show them coming out of their box, and after the last open box everything flies to where
// it is counted. The caller reports to the server.
struct PresentRewards {
    // Queues the animation of a box. `additionalCloseEvent` gets the `presentId`, which is negative for boxes
    // that weren't on the order page. With `trackDecoCounts`, a deco's meter goes on from one box to the
    // next: call BoxOpenRankUpTracker's Init before the first of them. Sorts `items` into the order in which
    // they are shown.
    static Handle<BoxOpenAnimation> ShowOpenPresentAnimation(int presentId, int boxId,
                                                             const List<Ref<PresentBoxItem>>& items,
                                                             bool trackDecoCounts,
                                                             const Action<int>& additionalCloseEvent = {});
    static Handle<BoxOpenAnimation> ShowOpenPresentAnimation(const PresentBox& present, bool trackDecoCounts);
    // All in one: adds what is in the box, counts it for quests and shows it.
    static Handle<BoxOpenAnimation> AddRewardsIncrementQuestAndShowPresentAnimation(
        int boxId, const List<Ref<PresentBoxItem>>& items);

    // While it lives, rewards fly from that place in the world instead of the middle of the screen.
    class From {
    public:
        explicit From(std::optional<Vec2> place) : before(std::exchange(now, place)) {}
        ~From() { now = before; }
        From(const From&) = delete;

    private:
        friend PresentRewards;
        static inline std::optional<Vec2> now;
        std::optional<Vec2> before;
    };

    static Wait AllSeen();                     // until no box, card or other celebration is left
    static void ShowQueuedPresentMoveIcons();  // lets them fly now, even if a box is still open
    // A reward that flies from the middle of the screen. With `convertDuplicatedIconCardToXP`, experience
    // flies in place of a card or profile icon that the player has already; so call it before the reward is
    // added to the player's state.
    static MoveIconData CreateMoveIconData(PresentType type, int code, int amount,
                                           bool convertDuplicatedIconCardToXP);
    static List<BoxOpenItem> CreateOpenItemDatas(const List<Ref<PresentBoxItem>>& items,
                                                 bool trackDecoCounts);
};
