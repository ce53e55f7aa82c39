#include "ui/texts/UiTextCountIcon.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Font.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/texts/ColorVar.h"

COMPONENT(UiTextCountIcon, Component)
FIELDS(UiTextCountIcon, showPrefix, showFreeTextWhenZero, showCenter, countToStringFormat, notEnoughColor,
       notEnoughFont, txtPrice, imgIcon)

void UiTextCountIcon::Init(const Data& data) {
    if (imgIcon) imgIcon->object.show(!data.hideIcon);
    if (data.overwriteNotEnoughColor) notEnoughColor = data.overwriteNotEnoughColor;
    if (data.hideIcon && imgIcon && showCenter) txtPrice->object.position.x = 0;
    if (data.count >= 0)
        SetCount(data.count, data.countNotEnough);
    else
        SetCount(data.countText, data.countNotEnough);
    if (data.iconSprite) SetSprite(data.iconSprite);
}

void UiTextCountIcon::SetSprite(Ref<Sprite> sprite) {
    if (imgIcon) imgIcon->sprite = sprite;
}

std::string UiTextCountIcon::GetTextInFormat(int count) const {
    return fillText(countToStringFormat.empty() ? "{0}" : "{0:" + countToStringFormat + "}", {count});
}

void UiTextCountIcon::SetCount(int count, bool notEnough) {
    if (count == 0 && showFreeTextWhenZero)
        SetFree();
    else
        SetCount(GetTextInFormat(count), notEnough);
}

void UiTextCountIcon::SetCount(const std::string& text, bool notEnough) {
    shownText = showPrefix ? LocalizeHolder::INSTANCE->GetText("common_number", text) : text;
    txtPrice->text = shownText;
    SetNotEnoughColorActive(notEnough);
}

void UiTextCountIcon::SetFree() {
    txtPrice->text = shownText = LocalizeHolder::INSTANCE->GetText("common_free");
    if (imgIcon) imgIcon->object.hide();
}

void UiTextCountIcon::SetNotEnoughColorActive(bool active) {
    if (!normalColorSet) normalColor = txtPrice->color;
    normalColorSet = true;
    if (notEnoughFont && active != isNotEnough) {
        if (active) normalFont = txtPrice->font;
        txtPrice->font = active ? notEnoughFont : normalFont;
    }
    isNotEnough = active;
    txtPrice->color = active && notEnoughColor ? notEnoughColor->value : normalColor;
}

void UiTextCountIcon::SetNormalColor(Color color) {
    normalColor = color;
    normalColorSet = true;
    SetNotEnoughColorActive(isNotEnough);
}

Color UiTextCountIcon::GetNormalColor() const { return normalColorSet ? normalColor : txtPrice->color; }
void UiTextCountIcon::SetPriceTxtFontSize(float size) { txtPrice->size = size; }
