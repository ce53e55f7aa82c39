#include "features/picnic/UiPointHelpPopup.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiPointHelpPopup, Component)
FIELDS(UiPointHelpPopup, topText, underText)

void UiPointHelpPopup::OnStarted() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    topText->text =
        texts.GetText("popup_picnic_point_help_body1", UserDataManager::PICNIC_POINT_4_CHAR,
                      UserDataManager::PICNIC_POINT_3_CHAR, setting("picnic_follow_bonus_mutual_more5"),
                      setting("picnic_follow_bonus_mutual_more1"), setting("picnic_follow_bonus_more1"));
    underText->text = texts.GetText("popup_picnic_point_help_body2");
}
