#include "farm/panels/DecoStockPanel.h"

#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/panels/PictureCard.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"

COMPONENT(DecoStockPanel, DecoPanel)
FIELDS(DecoStockPanel, cardTemplate, list, cards, emptyNote)

void DecoStockPanel::OnCreated() {
    for (auto [decoId, count] : UserDataManager::GetDecoDict()) {
        if (count <= 0 || !DecoHolder::INSTANCE->FindById(decoId)) continue;
        Handle<PictureCard> card = instantiate(cardTemplate, cards);
        card->object.name = "Deco" + std::to_string(decoId);
        card->SetUp("deco_thumb_" + std::to_string(decoId), "×" + std::to_string(count),
                    {this, [this, id = decoId] { Take(id); }});
    }
    emptyNote->show(!cards->childCount());
    constexpr float ROW = 180;
    if (cards->childCount() <= 4) list->size.y -= ROW;  // the farm shows more of itself
}
void DecoStockPanel::Take(int decoId) {
    Handle<DecoMove> move = FarmEvent::Instance->move;
    Close();
    move->StartPlacing(decoId);
}
