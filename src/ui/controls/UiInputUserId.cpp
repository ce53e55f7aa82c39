#include "ui/controls/UiInputUserId.h"

#include "engine/base/Characters.h"
#include "engine/base/Fields.h"
#include "engine/touch/TextField.h"

COMPONENT(UiInputUserId, Component)
FIELDS(UiInputUserId, userIdFormatter)

void UiInputUserId::OnCreated() {
    auto field = object.get<TextField>();
    field->onChange.add({this, [this](std::string typed) { OnChange(typed); }});
    field->onEnd.add({this, [this](std::string typed) { OnEndEdit(typed); }});
}

std::string UiInputUserId::FieldText() const { return object.get<TextField>()->value; }

void UiInputUserId::OnChange(const std::string& written) {
    auto field = object.get<TextField>();
    std::size_t before = std::size_t(field->caret);
    std::string typed = halfWidth(written);
    std::string plain = userIdFormatter.RemoveDividers(typed);
    std::size_t plainBefore = userIdFormatter.RemoveDividers(typed.substr(0, before)).size();
    field->value = userIdFormatter.AddDividers(plain);
    field->caret = int(userIdFormatter.AddDividers(plain.substr(0, plainBefore)).size());
}

void UiInputUserId::OnEndEdit(const std::string& typed) { text = userIdFormatter.RemoveDividers(typed); }
