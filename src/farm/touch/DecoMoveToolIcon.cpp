#include "farm/touch/DecoMoveToolIcon.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "farm/touch/DecoMoveTool.h"

COMPONENT(DecoMoveToolIcon, Component)
FIELDS(DecoMoveToolIcon, decoImage)
HANDLERS(DecoMoveToolIcon, SelectDecoId)

void DecoMoveToolIcon::Init(const Handle<DecoMoveTool>& tool, int id) {
    moveTool = tool;
    decoId = id;
    decoImage->sprite = sprite("deco_thumb_" + std::to_string(id));
}
void DecoMoveToolIcon::SelectDecoId() { moveTool->SelectArrangeDeco(decoId); }
