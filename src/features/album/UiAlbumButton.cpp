#include "features/album/UiAlbumButton.h"

#include "app/SpriteDirectory.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiAlbumButton, Component)
FIELDS(UiAlbumButton, imgThumb, tape, newMark, hint, tapes, angles)
HANDLERS(UiAlbumButton, Click)

// A card that comes with a deco's rank has that deco's id.
static std::string originOf(int cardId) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    return DecoHolder::INSTANCE->FindById(cardId)
               ? texts.GetText("album_from_rank", texts.GetDecoName(cardId))
               : texts.GetText("album_from_elsewhere");
}

void UiAlbumButton::Init(int id, bool isOwned, bool isNew) {
    cardId = id;
    newMark->show(isNew);
    hint->object.show(!isOwned);
    if (!isOwned) hint->text = originOf(cardId);
    if (!isOwned) return;
    int look = object.index();
    imgThumb->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CARD_THUMB, cardId);
    tape->sprite = tapes[look % tapes.size()];
    object.angle = angles[look % angles.size()];
}
