#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Map.h"
#include "engine/base/Service.h"

// The outside service that shows announcements at certain places of the game. Each place has a name that the
// service knows, too. Without a service nothing ever connects.
struct Offerwall {
    virtual ~Offerwall() = default;
    virtual bool IsConnected() const { return false; }
    virtual void SetUserId(const std::string& /*id*/) {}
    virtual void SetUserLevel(int /*level*/) {}
    virtual void SetDeviceToken(const std::string& /*token*/) {}
    virtual void TakeMessage(const Map<std::string, std::string>& /*data*/) {}

    virtual void RequestContent(const std::string& /*placement*/) {}
    virtual bool IsContentAvailable(const std::string& /*placement*/) const { return false; }
    virtual bool IsContentReady(const std::string& /*placement*/) const { return false; }
    virtual void ShowContent(const std::string& /*placement*/) {}

    // What was bought for money, as the platform's store tells it.
    virtual void RecordPurchase(const std::string& /*skuDetails*/, const std::string& /*order*/,
                                const std::string& /*signature*/) {}
    virtual void RecordPurchase(const std::string& /*productId*/, const std::string& /*currency*/,
                                double /*price*/, const std::string& /*transactionId*/) {}

    Event<> onConnected, onUserIdSet;
    Event<std::string> onConnectFailed, onUserIdFailed;  // with the error
    // With the placement.
    Event<std::string> onRequestSucceeded, onContentReady, onContentShown, onContentDismissed;
    Event<std::string, std::string> onRequestFailed;  // with the placement and the error
};
