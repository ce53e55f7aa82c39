#include "features/social/InviteManager.h"

#include "core/PackageConfig.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/system/Device.h"
#include "net/services/Attribution.h"

std::string InviteManager::InviteUrl() {
    return PackageConfig::storePage + std::string("?referrer=") +
           std::to_string(UserDataManager::GetUserId()) + "&channel=android";
}
void InviteManager::Invite() {
    setClipboard(LocalizeHolder::INSTANCE->GetText("popup_invite_message", InviteUrl()));
    service<Attribution>().SendInvitedFriendEvent();
}
