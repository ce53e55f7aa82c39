#include "features/album/NewCards.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "ui/controls/BadgeCount.h"

COMPONENT(NewCards, Component)
FIELDS(NewCards, newAlbumCardsCount)
HANDLERS(NewCards, Count)

void NewCards::Count() { newAlbumCardsCount->SetCount(UserDataManager::GetNewCardCount()); }
