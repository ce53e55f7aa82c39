// Where friends and the own profile are found: on the menu page and on the farm.

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/MenuPlace.h"
#include "features/mainscreen/UIFarmArea.h"
#include "features/social/ProfileArea.h"
#include "features/social/UiSocialPopup.h"
#include "ui/popups/PopupManager.h"

namespace {

using User = UserDataManager;

// The player's own, seen as others see it.
struct OwnProfile : FarmEntry {
    bool IsOn() const override { return true; }
    void Open(const Action<>& onClose) override {
        auto area = instantiate(findTemplate("ProfileArea")->get<ProfileArea>(),
                                UIFarmArea::Instance->GetSafeAreaObject());
        int icon = User::GetProfileIconId();
        area->Init({
            .id = User::GetUserId(),
            .showFarmInfoWindow = true,
            .profileIconSprite =
                SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PROFILE_ICON, icon),
            .txtFarmName = User::GetFarmName(),
            .farmNameLang = User::GetFarmNameLang(),
            .userLevel = User::GetLevel(),
        });
        area->onBtnBackToPlayerFarm.add({area, [area, onClose] {
                                             destroy(area->object);
                                             onClose();
                                         }});
    }
};

Handle<UiSocialPopup> openFriends() { return PopupManager::Instance()->CreatePopup<UiSocialPopup>(true); }

const AtStart places([] {
    farmEntry(FarmPlace::Profile) = make<OwnProfile>();
    menuPlace(MenuPlace::Social) = [] { openFriends(); };
    friendSearch() = [](const std::string& id) { openFriends()->FindUser(id); };
});

}  // namespace
