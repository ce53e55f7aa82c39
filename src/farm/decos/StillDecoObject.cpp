#include "farm/decos/StillDecoObject.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"

COMPONENT(StillDecoObject, DecoObject)

void StillDecoObject::OnCreated() {
    DecoObject::OnCreated();
    RefreshPicture();
}

Ref<Sprite> StillDecoObject::GetDecoSprite(const std::string& suffix) const {
    // The home of the first background has the home's own number, the next ones follow.
    int id = decoId == Deco::ID_HOME ? decoId + grid->Records().BackgroundId() - 1 : decoId;
    return findSprite("deco_" + std::to_string(id) + suffix);
}
void StillDecoObject::RefreshPicture() { Flip(); }
void StillDecoObject::Flip() {
    Ref<Sprite> otherSide = row->flip_image && IsFlip() ? GetDecoSprite("_flip") : nullptr;
    Ref<Sprite> picture = otherSide ? otherSide : GetDecoSprite("");
    object.get<Image>()->sprite = picture ? picture : sprite("deco_" + std::to_string(decoId));
    ShowMirrored(IsFlip() && !otherSide);
}
