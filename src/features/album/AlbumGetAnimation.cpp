#include "features/album/AlbumGetAnimation.h"

#include "app/SpriteDirectory.h"
#include "core/services/CardDisplay.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/system/AtStart.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/PrizeInLight.h"

Ref<Sprite> AlbumGetAnimation::PictureOf(int cardId) {
    if (Ref<Sprite> large = SpriteDirectory::LoadCardSprite(cardId)) return large;
    return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CARD_THUMB, cardId);
}

void AlbumGetAnimation::Show(int cardId, bool fadesIn, const Action<>& onFinish) {
    PopupManager::Instance()
        ->CreatePopup(findTemplate("AlbumGetAnimation")->get<PrizeInLight>(), false,
                      PopupManager::LayerType::ANIMATION)
        ->Init(PictureOf(cardId), LocalizeHolder::INSTANCE->GetCardName(cardId), fadesIn, onFinish);
}

struct CelebratedCards : CardDisplay {
    void ShowCard(int cardId, const Action<>& onFinish) override {
        AlbumGetAnimation::Show(cardId, true, onFinish);
    }
};
static const AtStart atStart([] { provided<CardDisplay> = make<CelebratedCards>(); });
