// What a tap on each kind of thing does, and the panels that it opens. A function that opens nothing sets the
// mode to NONE; then TapFarm closes what was open.

#include "app/SEManager.h"
#include "core/UserDataManager.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/scene/Templates.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/ExpansionTile.h"
#include "farm/grid/FarmExpansion.h"
#include "farm/grid/MoveTile.h"
#include "farm/panels/DecoPanel.h"
#include "farm/panels/UiFarmEdit.h"
#include "farm/services/SpecialItems.h"
#include "farm/touch/FarmEvent.h"
#include "farm/touch/FarmTouchableObject.h"
#include "ui/popups/UiPopupOpening.h"

void FarmEvent::TouchDeco(const Handle<DecoObject>& deco) {
    DecoObject* it = &*deco;
    if (auto crop = dynamic_cast<CropDecoObject*>(it)) return TouchCropDeco(*crop);
    if (auto tree = dynamic_cast<TreeDecoObject*>(it)) return TouchTreeDeco(*tree);
    if (auto facility = dynamic_cast<ProductionDecoObject*>(it)) return TouchFacility(*facility);
    SetMode(FarmMode::NONE);
    if (auto land = dynamic_cast<ExpansionTile*>(it)) {
        DestroyUiObject();
        SEManager::Play(SE_TRACK::COMMON_OK);
        object.get<FarmExpansion>()->Expansion(land);
    } else if (it->decoId == Deco::ID_HOME) {
        TouchHome(*it);
    } else if (auto link = dynamic_cast<LinkDecoObject*>(it)) {
        link->TouchDeco();
    } else {
        it->PlayTouchAnimation();
    }
}
void FarmEvent::TouchHome(DecoObject& home) {
    if (service<SpecialItems>().OpenPopup())
        SEManager::Play(SE_TRACK::COMMON_OK);
    else
        home.PlayTouchAnimation();
}
void FarmEvent::TouchCropDeco(CropDecoObject& crop) {
    if (crop.CanHarvest()) return SetMode(FarmMode::NONE);  // the next press harvests it
    if (!crop.IsSetCrop() && !offersSeeds) return;          // only while the tutorial wants a harvest
    SetMode(FarmMode::SHOW_FARM_UI);
    ShowPanel(crop.IsSetCrop() ? cropProgressPanel : cropPlantPanel, crop);
}
void FarmEvent::TouchTreeDeco(TreeDecoObject& tree) {
    SetMode(FarmMode::SHOW_FARM_UI);
    if (tree.CanHarvest()) {
        ClosePanel(treeProgressPanel);
        return ShowPanel(treeHarvestPanel, tree);
    }
    ShowPanel(treeProgressPanel, tree);
    // The fruit of the tree's base form may be ripe already.
    auto variant = FunctionArrangeConditionHolder::INSTANCE->FindByDecoId(tree.decoId);
    auto items = ProductionItemHolder::INSTANCE->FindByDecoId(variant ? variant->base_deco_id : tree.decoId);
    if (items && items.size() && !UserDataManager::CanNotHarvestTreeItem(tree.Placed(), items[0]->id))
        ShowPanel(treeHarvestPanel, tree, false);
}
void FarmEvent::TouchFacility(ProductionDecoObject& facility) {
    facility.TouchDeco();
    bool isBeingBuilt = facility.GetState() == ProductionDecoObject::State::Build;
    if (!isBeingBuilt || mode == FarmMode::SHOW_FARM_UI) return SetMode(FarmMode::NONE);
    SetMode(FarmMode::SHOW_FARM_UI);
    ShowPanel(buildProgressPanel, facility);
}

void FarmEvent::TouchThing(FarmTouchableObject& thing) {
    if (mode == FarmMode::SHOW_FARM_UI) {  // the tap only closes what is open
        thing.OnTouchPlayAnimationOnly();
        SetMode(FarmMode::NONE);
    } else if (thing.OnTouchAndCheckChangeFarmModeToUi()) {
        SetMode(FarmMode::SHOW_FARM_UI);
    }
}

// ---- Panels
Handle<DecoPanel> FarmEvent::CreatePanel(const Handle<DecoPanel>& from, bool alone) {
    OpenPanel open = panels.find([&](const OpenPanel& each) { return each.from == from && each.panel; });
    if (open.panel || !from) return open.panel;
    if (alone) DestroyUiObject();
    return panels.add({from, instantiate(from, panelParent)}).panel;
}
void FarmEvent::ShowPanel(const Handle<DecoPanel>& from, DecoObject& deco, bool alone) {
    Handle<DecoPanel> panel = CreatePanel(from, alone);
    ShowSelectTile(deco);
    if (panel) panel->SetUp(deco);
}
void FarmEvent::ClosePanel(const Handle<DecoPanel>& which) {
    for (int i = panels.size(); i-- > 0;)
        if (panels[i].from == which || panels[i].panel == which) {
            if (panels[i].panel) UiPopupOpening::Close(panels[i].panel->object);
            panels.removeAt(i);
        }
}
void FarmEvent::DestroyUiObject() {
    onFarmDecoDeselect.raise();
    for (const OpenPanel& each : panels)
        if (each.panel) UiPopupOpening::Close(each.panel->object);
    panels = {};
    if (farmEdit) destroy(farmEdit->object);
    farmEdit = nullptr;
}
void FarmEvent::ShowSelectTile(DecoObject& deco) {
    DestroySelectTile();
    selectTile = instantiate(selectTileTemplate, deco.object);
    selectTile->SetSize(deco.GetSize());
}
void FarmEvent::DestroySelectTile() {
    if (selectTile) destroy(selectTile->object);
    selectTile = nullptr;
}
void FarmEvent::Deselect() {
    SetMode(FarmMode::NONE);
    SetMenuButtonsHide(false);
    DestroySelectTile();
    DestroyUiObject();
}
