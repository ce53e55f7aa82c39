#include "features/album/UiAlbumButton.h"

#include "app/SpriteDirectory.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

COMPONENT(UiAlbumButton, Component)
FIELDS(UiAlbumButton, imgThumb, tape, newMark, tapes, angles)
HANDLERS(UiAlbumButton, Click)

void UiAlbumButton::Init(int id, bool isOwned, bool isNew) {
    cardId = id;
    newMark->show(isNew);
    if (!isOwned) return;
    int look = object.index();
    imgThumb->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CARD_THUMB, cardId);
    tape->sprite = tapes[look % tapes.size()];
    object.angle = angles[look % angles.size()];
}
