#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// What the player's state itself reports to the server. Without a connection, nobody hears of it.
struct ServerCalls {
    virtual ~ServerCalls() = default;
    virtual void StartPresentDelivery(int /*slot*/, const Action<>& /*onSuccess*/) {}
    virtual void StoreFavoriteStateChange(int /*decoId*/, bool /*isFavorite*/) {}
};
