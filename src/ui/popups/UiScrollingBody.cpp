#include "ui/popups/UiScrollingBody.h"

#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "engine/scene/Templates.h"
#include "engine/touch/ScrollView.h"

COMPONENT(UiScrollingBody, Component)
FIELDS(UiScrollingBody, body, viewTemplate, inside)

void UiScrollingBody::OnLateUpdate() {
    if (!scrolls && object.rect().size.y > object.parent()->rect().size.y - 2 * inside) PutIntoView();
}

void UiScrollingBody::PutIntoView() {
    scrolls = true;
    auto view = instantiate(viewTemplate, object);
    view->setIndex(body->index());
    body->setParent(view);
    body->anchorMin = body->anchorMax = body->pivot = {0.5f, 1};
    body->position = {};
    view->get<ScrollView>()->content = body;
    auto layout = object.get<AutoLayout>();
    layout->grows = view;
    layout->inside = inside;
    layout->layout();
}
