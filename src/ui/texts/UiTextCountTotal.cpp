#include "ui/texts/UiTextCountTotal.h"

#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "ui/controls/UiGauge.h"
#include "ui/texts/ColorVar.h"

COMPONENT(UiTextCountTotal, Component)
FIELDS(UiTextCountTotal, changeColorWhenNotEnough, notEnoughColor, gauge, total)

void UiTextCountTotal::SetCountTotal(float count, int needed) {
    total = needed;
    SetCountTotalNotEnough(formatAmount(int(count)), formatAmount(needed), float(needed) > count,
                           needed ? count / float(needed) : 0);
}

void UiTextCountTotal::SetCountTotalNotEnough(const std::string& count, const std::string& needed,
                                              bool notEnough, float progress) {
    object.get<Text>()->text = CreateFinalText(count, needed, notEnough);
    if (gauge) gauge->SetValue(progress);
}

std::string UiTextCountTotal::CreateFinalText(const std::string& count, const std::string& needed,
                                              bool notEnough) const {
    bool marked = notEnough && changeColorWhenNotEnough;
    return LocalizeHolder::INSTANCE->GetText(
        "common_ratio", marked ? CommonUtil::CreateColorText(notEnoughColor->value, count) : count, needed);
}
