#include "features/garden/SecretFieldActionReloadHelpPopup.h"

#include "core/CommonUtil.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/garden/SecretField.h"

COMPONENT(SecretFieldActionReloadHelpPopup, Component)
FIELDS(SecretFieldActionReloadHelpPopup, message)

void SecretFieldActionReloadHelpPopup::Init(const SecretField& field) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int most = setting("secret_field_actions_per_24h");
    std::int64_t now = CommonUtil::DeviceTime(), reload = field.Garden()->GetNextReloadTimeFrom(now);
    message->text = texts.GetText("secret_field_about_action_reload_body",
                                  texts.GetText("common_ratio", field.Garden()->GetActionCount(now), most),
                                  localDate(reload).text("HH:mm:ss"));
}
