#include "ui/layout/UiOneOf.h"

#include "engine/base/Fields.h"

COMPONENT(UiOneOf, Component)
FIELDS(UiOneOf, state)
HANDLERS(UiOneOf, Show)

void UiOneOf::Show(const std::string& name) {
    if (!name.empty() && !object.find(name)) throw Error(object.name + " has no child " + name + " to show");
    state = name;
    for (auto& child : object.children()) child->show(child->name == name);
}
