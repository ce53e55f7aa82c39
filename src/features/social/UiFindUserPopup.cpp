#include "features/social/UiFindUserPopup.h"

#include <charconv>

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/touch/TextField.h"
#include "ui/buttons/UiButton.h"
#include "ui/controls/UiInputUserId.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiFindUserPopup, Component)
FIELDS(UiFindUserPopup, inputField, btnFind, txtErrorMsg, loadingUi)
HANDLERS(UiFindUserPopup, OnBtnFindClick)

void UiFindUserPopup::FindUserText(const std::string& userId) {
    const UserIdFormatter& format = inputField->userIdFormatter;
    inputField->object.get<TextField>()->value = format.AddDividers(UserIdFormatter::DigitsOf(userId));
}

static int idIn(const std::string& digits) {  // 0 if it isn't a valid id
    int id = 0;
    auto end = digits.data() + digits.size();
    return std::from_chars(digits.data(), end, id).ec == std::errc() && digits[0] != '0' ? id : 0;
}
std::string UiFindUserPopup::WhatIsWrongWith(const std::string& digits) const {
    if (digits.empty()) return "social_find_empty";
    if (int(digits.size()) != inputField->userIdFormatter.maxCharacters)
        return "popup_social_mes_find_error_digits";
    if (!idIn(digits)) return "popup_social_mes_find_error_id";
    if (idIn(digits) == UserDataManager::GetUserId()) return "popup_social_mes_find_error_self";
    return "";
}

void UiFindUserPopup::OnBtnFindClick() {
    ShowErrorText("");
    std::string digits = UserIdFormatter::DigitsOf(inputField->FieldText());
    if (std::string wrong = WhatIsWrongWith(digits); !wrong.empty()) return ShowErrorText(wrong);
    SetLoading(true);
    SocialFarmManager& visits = *SocialFarmManager::Instance;
    visits.SetUserIdList(SocialFarmManager::SelectIdType::OTHER);
    visits.RequestMoveUserFarm(idIn(digits), {this, &UiFindUserPopup::OnAnswer}, BlockLayer::Type::None);
}
void UiFindUserPopup::OnAnswer(SocialFarmManager::FarmAnswer answer) {
    using enum SocialFarmManager::FarmAnswer;
    SetLoading(false);
    if (answer == FOUND) object.get<UiPopupScript>()->Close();
    if (answer == NOBODY) ShowErrorText("popup_social_mes_find_error_not_found");
}

void UiFindUserPopup::SetLoading(bool isLoading) {
    loadingUi->show(isLoading);
    btnFind->object.find("Text")->show(!isLoading);
    btnFind->interactable = !isLoading;
}
void UiFindUserPopup::ShowErrorText(const std::string& localizeKey) {
    txtErrorMsg->text = localizeKey.empty() ? "" : LocalizeHolder::INSTANCE->GetText(localizeKey);
}
