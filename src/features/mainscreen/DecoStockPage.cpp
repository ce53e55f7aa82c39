#include "features/mainscreen/DecoStockPage.h"

#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/panels/PictureCard.h"
#include "features/mainscreen/MainPages.h"

COMPONENT(DecoStockPage, Component)
FIELDS(DecoStockPage, cardTemplate, cards, emptyNote)
HANDLERS(DecoStockPage, Refresh)

void DecoStockPage::Refresh() {
    for (auto& card : cards->children()) destroyNow(card);
    for (auto [decoId, count] : UserDataManager::GetDecoDict()) {
        if (count <= 0 || !DecoHolder::INSTANCE->FindById(decoId)) continue;
        Handle<PictureCard> card = instantiate(cardTemplate, cards);
        card->object.name = "Deco" + std::to_string(decoId);
        card->SetUp("deco_thumb_" + std::to_string(decoId), "×" + std::to_string(count),
                    {this, [id = decoId] { MainPages::DeployDeco(id); }});
    }
    emptyNote->show(!cards->childCount());
}
