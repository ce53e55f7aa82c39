#pragma once

#include "app/services/Offerwall.h"
#include "engine/base/Set.h"

// For devices without an offerwall: each placement has one announcement, by one of the characters.
struct DesktopOfferwall : Offerwall {
    bool IsConnected() const override { return true; }
    void SetUserId(const std::string&) override { onUserIdSet.raise(); }
    void RequestContent(const std::string& placement) override;
    bool IsContentAvailable(const std::string& placement) const override { return ready.has(placement); }
    bool IsContentReady(const std::string& placement) const override { return ready.has(placement); }
    void ShowContent(const std::string& placement) override;

private:
    Set<std::string> ready;
};
