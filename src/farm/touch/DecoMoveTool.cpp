#include "farm/touch/DecoMoveTool.h"

#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/Tile.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/DecoMoveToolIcon.h"
#include "ui/buttons/UiButton.h"

COMPONENT(DecoMoveTool, Component)
FIELDS(DecoMoveTool, decisionButton, flipButton, boxButton, selectImage, boxCountText, decoIconParent,
       decoIconTemplate)
HANDLERS(DecoMoveTool, DecoMoveEnd, DecoMoveCancel, MoveDecoFlip, MoveDecoPutaway)

void DecoMoveTool::SetUp(const Handle<DecoMove>& move) {
    decoMove = move;
    const List<Handle<DecoObject>>& decos = move->GetMoveDecos();
    CreateArrangeDecoIcons(decos);
    for (const Handle<DecoObject>& deco : decos) {
        if (!deco->CanFlip()) flipButton->object.hide();
        // What grows on a field would be lost.
        if (!deco->CanBoxDeco() || !deco->GetTile() || deco->GetTile()->IsSetCrop()) boxButton->object.hide();
    }
}

// ---- Variants
List<int> DecoMoveTool::VariantsOf(int stockId) {
    Ref<ProductionBase> producer = ProductionBaseHolder::INSTANCE->FindById(stockId);
    const FunctionArrangeConditionHolder& conditions = *FunctionArrangeConditionHolder::INSTANCE;
    if (producer && producer->type == ProductionType::Tree)
        return conditions.FindArrangeTreeIds(stockId, UserDataManager::GetLevel());
    if (producer && producer->type == ProductionType::Kitchen)
        return conditions.FindArrangeFunctionIds(stockId, UserDataManager::GetFunctionGrade(stockId));
    return DecoHolder::INSTANCE->FindArrangeDecoIds(stockId);
}

// Offers variants only if all moved decos come from the same stock.
void DecoMoveTool::CreateArrangeDecoIcons(const List<Handle<DecoObject>>& decos) {
    selectImage->hide();
    boxCountText->text = "--";
    int stockId = decos.size() ? UserDataManager::GetDecoStockId(decos[0]->decoId) : 0;
    int chosen = decos.size() ? decos[0]->decoId : -1;
    for (const Handle<DecoObject>& deco : decos) {
        if (UserDataManager::GetDecoStockId(deco->decoId) != stockId) return;
        if (deco->decoId != chosen) chosen = -1;
    }
    if (!decos.size()) return;
    for (int variant : VariantsOf(stockId)) {
        Handle<DecoMoveToolIcon> icon = instantiate(decoIconTemplate, decoIconParent);
        icon->Init(this, variant);
        icons.add(icon);
    }
    Highlight(chosen);
    ShowStock();
}
void DecoMoveTool::ShowStock() {
    int stockId = UserDataManager::GetDecoStockId(decoMove->GetMoveDecos()[0]->decoId);
    boxCountText->text = std::to_string(UserDataManager::GetDecoCount(stockId));
}
void DecoMoveTool::Highlight(int decoId) {
    Handle<DecoMoveToolIcon> icon =
        icons.find([decoId](const Handle<DecoMoveToolIcon>& each) { return each->GetDecoId() == decoId; });
    if (!icon) return;
    selectImage->show();
    selectImage->setParent(icon->object);
    selectImage->setIndex(0);
    selectImage->position = {};
}
void DecoMoveTool::SelectArrangeDeco(int decoId) {
    if (icons.size() < 2) return;
    Highlight(decoId);
    decoMove->SelectArrangeDeco(decoId);
}

// ---- Buttons
void DecoMoveTool::SetDecisionButtonInteractable(bool interactable) {
    decisionButton->interactable = interactable;
}
void DecoMoveTool::DecoMoveEnd() {
    if (!decoMove->ComesBack()) decoMove->DecoMoveEnd();
}
void DecoMoveTool::DecoMoveCancel() { decoMove->DecoMoveCancel(); }
void DecoMoveTool::MoveDecoFlip() { decoMove->MoveDecoFlip(); }
void DecoMoveTool::MoveDecoPutaway() { decoMove->MoveDecoPutaway(); }
