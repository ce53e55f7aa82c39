#include "ui/texts/UiDoneLabel.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/touch/Button.h"

COMPONENT(UiDoneLabel, Component)
FIELDS(UiDoneLabel, label, doneKey, seconds)

void UiDoneLabel::OnCreated() {
    object.get<Button>()->onClick.add({this, [this] {
                                           if (!saying.running()) saying = start(Say());
                                       }});
}

Routine UiDoneLabel::Say() {
    std::string usual = label->text;
    label->text = LocalizeHolder::INSTANCE->GetText(doneKey);
    co_await ::seconds(seconds);
    label->text = usual;
}
