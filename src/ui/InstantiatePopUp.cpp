#include "ui/InstantiatePopUp.h"

#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"

COMPONENT(InstantiatePopUp, Component)
FIELDS(InstantiatePopUp, popUp, isAnother, anotherCanvas)
HANDLERS(InstantiatePopUp, OnClick)

void InstantiatePopUp::OnClick() {
    instantiate(popUp, isAnother ? anotherCanvas->parent() : object.parent());
}
