#include "farm/panels/FarmPage.h"

#include "engine/base/Fields.h"
#include "farm/panels/DecoPanel.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"
#include "scenes/MainScene.h"

COMPONENT(FarmPage, Component)
FIELDS(FarmPage, farm, decoStockPanel)
HANDLERS(FarmPage, OnDecoButton, OnEditButton, OnBackButton)

void FarmPage::OnStarted() { farm->move->onPlacingCancelled.add({this, &FarmPage::OnDecoButton}); }
void FarmPage::OnDecoButton() { farm->OpenFarmMenu(decoStockPanel); }
void FarmPage::OnEditButton() { farm->SetFarmEditMode(); }
void FarmPage::OnBackButton() {
    if (farm->CompareMode(FarmMode::NONE)) MainScene::GotoTitle();
}
