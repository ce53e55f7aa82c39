#include "farm/panels/TreeHarvestPanel.h"

#include "core/UpdatedStatus.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "farm/decos/TreeDecoObject.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

COMPONENT(TreeHarvestPanel, DecoPanel)
FIELDS(TreeHarvestPanel, fruit)
HANDLERS(TreeHarvestPanel, Harvest)

void TreeHarvestPanel::SetUp(const Handle<DecoObject>& deco) {
    if (tree != deco) deco->PlayTouchAnimation();
    tree = deco;
    StandOver(*tree);
    OnLateUpdate();
}
void TreeHarvestPanel::OnLateUpdate() {
    auto it = dynamic_cast<TreeDecoObject*>(tree.get());
    if (!it) return Close();
    fruit->sprite = sprite("item_" + std::to_string(it->GetCreateItemId()));
}

void TreeHarvestPanel::Harvest() {
    auto it = dynamic_cast<TreeDecoObject*>(tree.get());
    if (it && it->CanHarvest() && it->Harvest()) {
        Ref<UpdatedStatus> status = UpdatedStatus::Create();
        status->UpdateItem(it->GetCreateItemId());
        TakeProductionItemTreeReq take;
        take.updatedStatus = status->ConvertToHash();
        take.x = it->GetGridX(), take.y = it->GetGridY();
        StartProductionItemTreeReq begin;
        begin.x = take.x, begin.y = take.y;
        if (auto network = NetworkManager::Instance()) {
            network->TakeProductionItemTree(take);
            network->StartProductionItemTree(begin);
        }
    }
    Close();
}
