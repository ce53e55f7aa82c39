#include "features/production/UiBuildProgress.h"

#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "farm/decos/ProductionDecoObject.h"
#include "features/items/UiItemIcon.h"
#include "features/items/UiProgressArea.h"

COMPONENT(UiBuildProgress, FarmBalloon)
HANDLERS(UiBuildProgress, OnBackButton)

Handle<UiBuildProgress> UiBuildProgress::current;
void UiBuildProgress::OnCreated() { current = this; }
bool UiBuildProgress::IsOpenFor(const DecoObject& site) { return current && current->touched.get() == &site; }

void UiBuildProgress::SetUp(const Handle<DecoObject>& deco) {
    FarmBalloon::SetUp(deco);
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    Handle<ProductionDecoObject> site = deco->object.get<ProductionDecoObject>();
    progress->SetText(texts.GetText("farm_staus_build_name", texts.GetDecoName(deco->decoId)));
    progress->itemIcon->SetSprite(sprite("deco_thumb_" + std::to_string(deco->decoId)));
    progress->SetUp(site->GetBuildStartTime(), site->GetBuildCompleteTime(), {this, &UiBuildProgress::Close});
    progress->SetTimeShortenCallback({site, [this, site](int jewels, std::int64_t at, int) {
                                          site->ShorteningBuildTime(jewels, at);
                                          Close();
                                      }});
}

// In the tutorial, the balloon stays open until the player has shortened the wait.
void UiBuildProgress::OnBackButton() {
    if (!service<TutorialState>().IsTutorial()) Close();
}
