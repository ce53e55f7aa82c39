#include "ui/blocker/LoadingCardWindow.h"

#include "app/SpriteDirectory.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(LoadingCardWindow, Component)
FIELDS(LoadingCardWindow, txtTitle, imgCard, originalCardId)

void LoadingCardWindow::OnCreated() { originalSprite = imgCard->sprite; }

void LoadingCardWindow::ShowCard(int id) {
    Ref<Sprite> picture = SpriteDirectory::LoadCardSprite(id);
    if (!picture) return ShowOriginalCard();
    Init(id, picture);
}

void LoadingCardWindow::ShowOriginalCard() { Init(originalCardId, originalSprite); }

void LoadingCardWindow::Init(int id, const Ref<Sprite>& picture) {
    imgCard->sprite = picture;
    txtTitle->text = LocalizeHolder::INSTANCE->GetCardName(id);
}
