// What the player shows to others: the farm's name, an icon, and whether the farm is open to visitors.

#include "Handlers.h"
#include "Refusal.h"
#include "Rules.h"
#include "core/UserDataManager.h"
#include "core/records/CardEntity.h"
#include "core/records/CoreEntity.h"
#include "net/wire/SocialApi.h"

namespace {

// A name is a line of up to 20 characters.
void renameFarm(const RenameFarmReq& request, ApiResponse&) {
    constexpr int LONGEST = 20;
    int length = 0;
    for (unsigned char byte : request.name) {
        Rules::demand(byte >= ' ' && byte != 127, "a name is one line");
        length += (byte & 0xC0) != 0x80;  // the first byte of each character
    }
    Rules::demand(length > 0 && length <= LONGEST, "a name has 1 to 20 characters");
    Lang lang;
    Rules::demand(UserDataManager::ConvertStringToLang(request.lang, lang),
                  "there are no names in " + request.lang);
    UserDataManager::SetFarmName(request.name);
    UserDataManager::SetFarmNameLang(lang);
}

}  // namespace

void addSocialHandlers(Handlers& handlers) {
    handlers.on(Api::RenameFarm, renameFarm);
    handlers.on(Api::SetGardenPrivate, [](const SetGardenPrivateReq& request, ApiResponse&) {
        UserDataManager::SetIsFarmPrivate(request.isPrivate);
        UserDataManager::SetPrivateMode(request.privateMode);
    });
    handlers.on(Api::GetProfileIconList, [](const GetProfileIconListReq&, GetProfileIconListRes& answer) {
        answer.ownIcons = GameData::INSTANCE->iconList->ownIcons;
        answer.newIcons = GameData::INSTANCE->iconList->newIcons;
    });
    handlers.on(Api::CheckProfileIcon, [](const CheckProfileIconReq& request, ApiResponse&) {
        for (int id : request.iconIds) GameData::INSTANCE->iconList->newIcons.remove(id);
    });
    handlers.on(Api::SetProfileIcon, [](const SetProfileIconReq& request, ApiResponse&) {
        Rules::demand(UserDataManager::HaveProfileIcon(request.iconId),
                      "the player doesn't have icon " + std::to_string(request.iconId));
        UserDataManager::SetProfileIconId(request.iconId);
    });
}
