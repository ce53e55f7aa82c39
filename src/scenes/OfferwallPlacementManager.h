#pragma once

#include "core/SingletonComponent.h"
#include "engine/base/Action.h"
#include "engine/scene/Routine.h"
#include "ui/blocker/InputBlock.h"

// Shows the offerwall's announcements. It requests them once the offerwall is connected and knows the player.
// ShowPlacement may be called at any time: if nothing is ready, the game just goes on.
class OfferwallPlacementManager : public SingletonComponent<OfferwallPlacementManager> {
public:
    enum class PlacementType : int { Farm_Announce, Shop_Announce, Mailbox_Announce, Menu_Announce };

    void ShowPlacement(PlacementType type, const Action<>& onDismiss = {});  // `onDismiss` is always called
    void SetupUserId();                                                      // call it at each login

    void OnEnabled() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    static std::string NameOf(PlacementType type);
    Routine SetPlacement();
    Routine SendUserId();
    void OnDismissed();

    bool hasSetUserId = false;
    Action<> onDismissPlacement;
    InputBlock block;
    Routine sendingUserId;
};
