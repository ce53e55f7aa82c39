#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Requests that functions of the player's state send by themselves. Without a connection, nothing is sent.
struct ServerCalls {
    virtual ~ServerCalls() = default;
    virtual void StartPresentDelivery(int /*slot*/, const Action<>& /*onSuccess*/) {}
    virtual void StoreFavoriteStateChange(int /*decoId*/, bool /*isFavorite*/) {}
};
