#include "farm/FarmPage.h"

#include "engine/base/Fields.h"
#include "farm/DecoMove.h"
#include "farm/DecoPanel.h"
#include "farm/FarmEvent.h"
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
