#include "ui/controls/UiCaretPanel.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

COMPONENT(UiCaretPanel, Component)
FIELDS(UiCaretPanel, imgCaret, imgBackground, contentsParent)

void UiCaretPanel::OnCreated() { caretPos = imgCaret->object.position; }

void UiCaretPanel::SetContentsOffset(Vec2 offset) {
    if (!contentsOrigPos) contentsOrigPos = contentsParent->position;
    contentsParent->position = *contentsOrigPos + offset;
}

void UiCaretPanel::SetCaretFlipped(bool flipped) {
    imgCaret->object.position = {flipped ? -caretPos.x : caretPos.x, caretPos.y};
}
