#include "features/production/UiTreeHarvest.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"
#include "features/production/TreeBasket.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

COMPONENT(UiTreeHarvest, FarmRow)
FIELDS(UiTreeHarvest, basketTemplate, baskets, switchingButton)
HANDLERS(UiTreeHarvest, OnSwitchingMoveDeco)

List<int> UiTreeHarvest::LooksOf(const DecoObject& tree) {
    List<int> looks = FunctionArrangeConditionHolder::INSTANCE->FindArrangeTreeIds(
        UserDataManager::GetDecoBaseId(tree.decoId), UserDataManager::GetLevel());
    if (!looks.size()) looks = {tree.decoId};
    List<int> bearing;
    for (int look : looks)
        if (ProductionItemHolder::INSTANCE->FindByDecoId(look).size()) bearing.add(look);
    return bearing;
}

void UiTreeHarvest::SetUp(const Handle<DecoObject>& deco) {
    constexpr float GAP = 26;
    FarmRow::SetUp(deco);
    harvestCount = 0;
    for (const Handle<Object>& each : baskets->children()) destroyNow(each);
    List<int> looks = LooksOf(*deco);
    for (int look : looks) instantiate(basketTemplate, baskets)->SetUp(deco->Placed(), look);
    FitWidth(float(looks.size()) * (basketTemplate->object.size.x + GAP), true);
    switchingButton->show(looks.size() > 1);
}
void UiTreeHarvest::OnSwitchingMoveDeco() {
    Handle<DecoObject> tree = touched;
    Close();
    FarmEvent::Instance->move->StartDecoMove(tree);
}

// ---- Picking
bool UiTreeHarvest::Use(FarmRowItem& item, const Handle<DecoObject>& deco) {
    auto tree = deco->object.get<TreeDecoObject>();
    if (tree) tree = ChangeLook(tree, static_cast<TreeBasket&>(item));
    if (!tree || !tree->CanHarvest()) return false;
    if (!Harvest(*tree)) {
        LetGo();  // the warehouse is full, and a popup says so
        Close();
        return false;
    }
    ++harvestCount;
    return true;
}

// Gives the tree the form that bears the basket's fruit. None if the player may not grow that form yet. After
// the first harvest, trees change only if their fruit is ripe in both forms.
Handle<TreeDecoObject> UiTreeHarvest::ChangeLook(const Handle<TreeDecoObject>& tree,
                                                 const TreeBasket& basket) {
    if (tree->GetCreateItemId() == basket.Fruit()->id) return tree;
    if (!LooksOf(*tree).has(basket.TreeLook())) return nullptr;
    auto isRipe = [&](int itemId) { return !UserDataManager::CanNotHarvestTreeItem(tree->Placed(), itemId); };
    if (harvestCount && !(isRipe(tree->GetCreateItemId()) && isRipe(basket.Fruit()->id))) return nullptr;
    Cell at = tree->GetGrid();
    FarmEvent::Instance->move->ChangeDecoArrangeImmediately(tree, basket.TreeLook());
    Handle<DecoObject> other = FarmEvent::Instance->grid->GetDecoFromGrid(at);
    if (!touched) touched = other;  // the change has replaced the touched tree
    return other->object.get<TreeDecoObject>();
}

bool UiTreeHarvest::Harvest(TreeDecoObject& tree) {
    if (!tree.Harvest()) return false;
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(tree.GetCreateItemId());
    TakeProductionItemTreeReq take;
    take.updatedStatus = status->ConvertToHash();
    take.x = tree.GetGridX();
    take.y = tree.GetGridY();
    StartProductionItemTreeReq begin;
    begin.x = take.x;
    begin.y = take.y;
    if (auto network = NetworkManager::Instance()) {
        network->TakeProductionItemTree(take);
        network->StartProductionItemTree(begin);
    }
    return true;
}
