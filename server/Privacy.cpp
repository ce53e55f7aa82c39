#include "Privacy.h"

#include "Friends.h"
#include "Handlers.h"
#include "core/records/CoreEntity.h"

Privacy privacyOf(const CoreEntity& core) {
    constexpr int FOLLOW_RELATION = 3;
    if (core.isFarmPrivate) return Privacy::CLOSED;
    return core.privateMode == FOLLOW_RELATION ? Privacy::FOR_FRIENDS : Privacy::PUBLIC;
}
bool mayVisit(const Game& game, const CoreEntity& core) {
    Privacy privacy = privacyOf(core);
    return privacy == Privacy::PUBLIC ||
           (privacy == Privacy::FOR_FRIENDS && game.friends.follows(core.userId, game.playerId));
}
