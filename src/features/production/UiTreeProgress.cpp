#include "features/production/UiTreeProgress.h"

#include "engine/base/Fields.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/UiProgressArea.h"
#include "features/production/UiTreeHarvest.h"

COMPONENT(UiTreeProgress, FarmBalloon)
FIELDS(UiTreeProgress, switchingButton)
HANDLERS(UiTreeProgress, OnSwitchingMoveDeco)

void UiTreeProgress::SetUp(const Handle<DecoObject>& deco) {
    FarmBalloon::SetUp(deco);
    Handle<TreeDecoObject> tree = deco->object.get<TreeDecoObject>();
    progress->SetItemName(tree->GetCreateItemId());
    progress->SetUp(tree->GetStartTime(), tree->GetCompleteTime(), {this, &UiTreeProgress::Close});
    progress->SetTimeShortenCallback({tree, [this, tree](int jewels, std::int64_t at, int price) {
                                          tree->ShorteningStartTime(jewels, at, price);
                                          Close();
                                      }});
    switchingButton->show(UiTreeHarvest::LooksOf(*deco).size() > 1);
}
void UiTreeProgress::OnSwitchingMoveDeco() {
    Handle<DecoObject> tree = touched;
    Close();
    FarmEvent::Instance->move->StartDecoMove(tree);
}
void UiTreeProgress::ShortenByVideo() {
    touched->object.get<TreeDecoObject>()->ShorteningProductionTreeVideo();
}
