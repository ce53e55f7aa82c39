#include "features/social/UiProfileGroup.h"

#include "app/AssetBundleManager.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/system/Device.h"
#include "engine/touch/Pointer.h"
#include "engine/touch/TextField.h"
#include "net/NetworkManager.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(UiProfileGroup, Component)
FIELDS(UiProfileGroup, txtUserId, inputFarmName, profileIcon)
HANDLERS(UiProfileGroup, OnBtnNameChange, OnBtnCopyUserId, RefreshProfileIcon)

void UiProfileGroup::OnStarted() {
    txtUserId->text = LocalizeHolder::INSTANCE->GetText("menu_user_id", FormattedId());
    inputFarmName->onSelect.add({this, [this](const std::string&) { OnInputFarmSelect(); }});
    inputFarmName->onEnd.add({this, &UiProfileGroup::OnInputFarmEndEdit});
    ShowFarmName();
    RefreshProfileIcon();
}
void UiProfileGroup::RefreshProfileIcon() {
    if (AssetBundleManager::AreAllAssetsLoaded())
        profileIcon->sprite = SpriteDirectory::Instance()->GetPresentSprite(
            PresentType::PROFILE_ICON, UserDataManager::GetProfileIconId());
}

// ---- The id
std::string UiProfileGroup::FormattedId() const {
    std::string digits = std::to_string(UserDataManager::GetUserId());
    return idFormatter.AddDividers(std::string(idFormatter.maxCharacters - digits.size(), '0') + digits);
}
void UiProfileGroup::OnBtnCopyUserId() { setClipboard(FormattedId()); }

// ---- The farm's name
void UiProfileGroup::ShowFarmName() { inputFarmName->value = UserDataManager::GetFarmName(); }
void UiProfileGroup::OnBtnNameChange() { inputFarmName->focus(); }
void UiProfileGroup::OnInputFarmSelect() { inputFarmName->value.clear(); }
void UiProfileGroup::OnInputFarmEndEdit(const std::string& text) {
    if (CommonUtil::IsBlank(text) || text == UserDataManager::GetFarmName()) return ShowFarmName();
    start(Rename(text));
}
// Only the server knows whether a name is allowed.
Routine UiProfileGroup::Rename(std::string candidate) {
    constexpr int REFUSED = 400, REFUSED_WORD = 500;
    Lang lang = UserDataManager::GetLang();
    ServerReply reply = NetworkManager::Instance()->RenameFarm(candidate);
    // A tap on something else usually ends the writing. Blocks the input only after that tap, which would
    // otherwise be lost.
    co_await until([] { return !touchCount(); });
    InputBlock block("nameChangeBlocker");
    co_await reply;
    if (reply.ok()) {
        UserDataManager::SetFarmName(candidate);
        UserDataManager::SetFarmNameLang(lang);
        co_return;
    }
    ShowFarmName();
    if (reply.status() != REFUSED && reply.status() != REFUSED_WORD) co_return;
    co_await block.ReleaseAndWait();
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("popup_name_change_fail_header");
    popup->SetBodyTextFromKey("popup_name_change_fail_body");
}
