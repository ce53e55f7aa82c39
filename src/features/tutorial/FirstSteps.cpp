// The first story: strawberries are planted and cows milked.

#include "core/CommonUtil.h"
#include "core/TutorialGains.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/draw/Image.h"
#include "engine/scene/Search.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/UiItemIcon.h"
#include "features/production/ProductionCreateArea.h"
#include "features/production/ProductionHusbandryContents.h"
#include "features/production/ProductionItemIcon.h"
#include "features/production/SeedIcon.h"
#include "features/production/UiCropPlant.h"
#include "features/tutorial/TutorialLead.h"
#include "features/tutorial/TutorialStep.h"
#include "features/tutorial/TutorialWorkshop.h"

// ---- Strawberries
static bool openSeeds(TutorialLead& lead) {
    if (FarmEvent::Instance->CompareMode(FarmMode::SHOW_FARM_UI)) return true;
    lead.Tap(TutorialStep::DecosOf(Deco::ID_HATAKE)[0]);
    return false;
}

// Begins the crop's time anew in each frame: nothing ripens, however long the player takes.
static void keepFresh(CropDecoObject& field) {
    std::int64_t now = CommonUtil::DeviceTime();
    int seconds = ProductionItemHolder::INSTANCE->FindById(field.GetCropId())->time;
    field.SetCropTime(now, now + seconds * std::int64_t(1000));
}
static bool plantSeeds(TutorialLead& lead) {
    List<Handle<DecoObject>> empty;
    List<Vec2> places;
    for (const Handle<DecoObject>& deco : TutorialStep::DecosOf(Deco::ID_HATAKE)) {
        CropDecoObject& field = *deco->object.get<CropDecoObject>();
        if (field.IsSetCrop()) {
            keepFresh(field);
            continue;
        }
        empty.add(deco);
        places.add(TutorialLead::PlaceOf(*deco));
    }
    auto packets = findFirst<UiCropPlant>();
    if (!empty.size()) {  // all is sown: the panel with the seeds closes when the finger is lifted
        if (packets)
            lead.Read(packets->object);
        else
            lead.Wait();
    } else if (packets) {
        UiItemIcon& seed = *packets->object.below<SeedIcon>()->itemIcon;
        lead.Carry(seed.object, seed.iconImage->sprite, packets->object, places);
    } else
        lead.Tap(empty[0]);
    return !empty.size() && !packets;
}

// ---- Milk
static bool openBarn(TutorialLead& lead) {
    lead.Tap(TutorialStep::DecosOf(TutorialGains::BARN)[0]);
    return TutorialWorkshop::IsOpen();
}
static bool feedCows(TutorialLead& lead) {
    TutorialWorkshop barn(TutorialGains::BARN);
    auto inside = TutorialWorkshop::Inside<ProductionHusbandryContents>();
    const List<Ref<ProductionSlot>>& cows = barn.Record().slots;
    List<Vec2> hungry;
    for (int i = 0; i < cows.size(); ++i)
        if (!cows[i]->itemID) hungry.add(inside->createArea->child(i)->center());
    if (cows.size() - hungry.size() >= TutorialGains::COWS) return true;
    UiItemIcon& feed = *inside->productionItemArea->below<ProductionItemIcon>()->itemIcon;
    lead.Carry(feed.object, feed.iconImage->sprite, inside->productionItemArea, hungry);
    return false;
}
static bool hurryCows(TutorialLead& lead) {
    TutorialWorkshop barn(TutorialGains::BARN);
    if (barn.Finished() >= TutorialGains::COWS) return true;
    if (barn.HurryUp(lead)) return false;
    // The button that ends the wait appears once an animal that is eating has been touched.
    auto inside = TutorialWorkshop::Inside<ProductionHusbandryContents>();
    const List<Ref<ProductionSlot>>& cows = barn.Record().slots;
    for (int i = 0; i < cows.size(); ++i)
        if (cows[i]->itemID) {
            lead.Tap(inside->createArea->child(i)->get<ProductionCreateArea>()->itemBg, inside->object);
            break;
        }
    return false;
}
static bool collectMilk(TutorialLead& lead) {
    TutorialWorkshop barn(TutorialGains::BARN);
    if (!barn.Collect(lead)) lead.Wait();
    return !barn.Finished();
}
static bool leaveBarn(TutorialLead&) {
    TutorialWorkshop::Close();
    return true;
}

List<TutorialStep> TutorialStep::First() {
    return {{.id = 1000, .isDone = openSeeds, .rest = 0.5f},
            {.id = 2000, .isDone = plantSeeds},
            {.id = 3000, .isDone = openBarn},
            {.id = 4000, .isDone = feedCows},
            {.id = 5000, .isDone = hurryCows},
            {.id = 6000, .isDone = collectMilk},
            {.id = 7000, .isDone = leaveBarn}};
}
