#include "Privacy.h"

#include "Friends.h"
#include "Handlers.h"
#include "core/records/CoreEntity.h"

PrivateMode privacyOf(const CoreEntity& core) {
    if (core.isFarmPrivate) return PrivateMode::NOBODY;
    return core.privateMode == PrivateMode::FOLLOWED ? PrivateMode::FOLLOWED : PrivateMode::EVERYBODY;
}
bool mayVisit(const ServerContext& server, const CoreEntity& core) {
    PrivateMode privacy = privacyOf(core);
    return privacy == PrivateMode::EVERYBODY ||
           (privacy == PrivateMode::FOLLOWED && server.friends.follows(core.userId, server.playerId));
}
