#include "ui/popups/ReceivedOkPopupContent.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(ReceivedOkPopupContent, Component)
FIELDS(ReceivedOkPopupContent, descriptionText, itemText, itemImage)

void ReceivedOkPopupContent::Init(const std::string& description, int count, const Ref<Sprite>& sprite) {
    descriptionText->text = description;
    itemText->text = LocalizeHolder::INSTANCE->GetText("common_number", count);
    itemImage->sprite = sprite;
}
