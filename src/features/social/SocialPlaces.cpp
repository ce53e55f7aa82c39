// Registers what the menu page and the farm open here: the friends, the player's profile and its settings,
// and the invitation.

#include <functional>

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/MenuPlace.h"
#include "features/mainscreen/UIFarmArea.h"
#include "features/social/PrivateGardenPopUp.h"
#include "features/social/ProfileArea.h"
#include "features/social/UiInvitePopup.h"
#include "features/social/UiProfileGroup.h"
#include "features/social/UiSelectProfileIconPopup.h"
#include "features/social/UiSocialPopup.h"
#include "net/NetworkManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

namespace {

using User = UserDataManager;

// The player's own profile, as others see it.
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

void chooseProfileIcon() {
    List<int> owned;
    for (int id : User::GetOwnedProfileIcons()) owned.add(id);
    owned.sort(std::less<int>());
    auto page = MainPages::GetMenu(MainPage::Menu)->below<UiProfileGroup>();
    PopupManager::Instance()->CreatePopup<UiSelectProfileIconPopup>(true)->Init(
        User::GetProfileIconId(), owned, {page, [page](int id) {
                                              User::SetProfileIconId(id);
                                              NetworkManager::Instance()->UpdateProfileIcon();
                                              page->RefreshProfileIcon();
                                          }});
}

template <class T>
void openPopup() {
    PopupManager::Instance()->CreatePopup<T>(true);
}
// Only one friends popup may exist, but during a visit, the one that led there is still open, though hidden.
Handle<UiSocialPopup> openFriends() {
    PopupManager& popups = *PopupManager::Instance();
    if (auto before = popups.GetPopup<UiSocialPopup>()) before->Close();
    return popups.CreatePopup<UiSocialPopup>(true);
}

const AtStart places([] {
    farmEntry(FarmPlace::Profile) = make<OwnProfile>();
    menuPlace(MenuPlace::Social) = [] { openFriends(); };
    menuPlace(MenuPlace::PrivateGarden) = &openPopup<PrivateGardenPopUp>;
    menuPlace(MenuPlace::ProfileIcon) = &chooseProfileIcon;
    menuPlace(MenuPlace::Invite) = &openPopup<UiInvitePopup>;
    friendSearch() = [](const std::string& id) { openFriends()->FindUser(id); };
});

}  // namespace
