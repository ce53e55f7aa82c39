#include "features/social/InviteManager.h"

#include "app/UserIdFormatter.h"
#include "core/PackageConfig.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/system/Device.h"
#include "net/services/Attribution.h"

static std::string inviteUrl() {
    return PackageConfig::storePage + std::string("?referrer=") +
           std::to_string(UserDataManager::GetUserId()) + "&channel=android";
}
void InviteManager::Invite() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string id = UserIdFormatter().AddDividers(std::to_string(UserDataManager::GetUserId()));
    std::string where = PackageConfig::storePage.empty() ? texts.GetText("menu_user_id", id) : inviteUrl();
    setClipboard(texts.GetText("popup_invite_message", where));
    service<Attribution>().SendInvitedFriendEvent();
}
