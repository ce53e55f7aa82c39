#include "ui/texts/UiImageText.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiImageText, Component)
FIELDS(UiImageText, image, text)

void UiImageText::Init(const Data& data) {
    SetImageSprite(data.sprite);
    SetText(data.text);
}

void UiImageText::SetImageSprite(Ref<Sprite> sprite) { image->sprite = sprite; }
void UiImageText::SetText(const std::string& to) { text->text = to; }
void UiImageText::SetTextActive(bool active) { text->object.show(active); }
