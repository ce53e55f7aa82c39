#include "scenes/PageLink.h"

#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(PageLink, Component)
FIELDS(PageLink, label)
HANDLERS(PageLink, OnClick)

void PageLink::Init(const std::string& text, const Action<>& onFollow) {
    label->text = text;
    follow = onFollow;
}
