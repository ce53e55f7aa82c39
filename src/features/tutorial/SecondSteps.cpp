// The second story: the harvest becomes juice in a new fruit bar, the first guests are served, and their
// present is opened.

#include "core/TutorialGains.h"
#include "core/UserDataManager.h"
#include "engine/draw/Image.h"
#include "engine/scene/Search.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/touch/DecoMoveTool.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/UiItemArea.h"
#include "features/inventory/UiItemAreaDecoItemIcon.h"
#include "features/items/UiItemIcon.h"
#include "features/items/UiPresentDetailsPanel.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/MenuBase.h"
#include "features/mainscreen/PageButtons.h"
#include "features/orders/OrderPresents.h"
#include "features/orders/PresentShelf.h"
#include "features/orders/UiOrderArea.h"
#include "features/orders/UiOrderButton.h"
#include "features/orders/UiOrderDetailsWindow.h"
#include "features/orders/UiPresentArea.h"
#include "features/orders/UiPresentButton.h"
#include "features/production/ProductionItemIcon.h"
#include "features/production/ProductionReservationContents.h"
#include "features/tutorial/TutorialLead.h"
#include "features/tutorial/TutorialStep.h"
#include "features/tutorial/TutorialWorkshop.h"
#include "net/services/FarmGrowth.h"
#include "ui/buttons/RadioButton.h"
#include "ui/buttons/RadioGroup.h"
#include "ui/buttons/UiButton.h"
#include "ui/rewards/BoxOpenAnimation.h"

static void goTo(TutorialLead& lead, MainPage page) {
    lead.GoTo(MenuBase::Instance->buttons->buttons[int(page)]);
}

// ---- Harvest
static List<Handle<DecoObject>> fieldsToHarvest() {
    List<Handle<DecoObject>> ripe;
    for (const Handle<DecoObject>& deco : TutorialStep::DecosOf(Deco::ID_HATAKE))
        if (deco->object.get<CropDecoObject>()->IsSetCrop()) ripe.add(deco);
    return ripe;
}
// Plants strawberries first if nothing grows on the fields: the juice is made of them.
static void ripenCrops() {
    if (!fieldsToHarvest().size())
        for (const Handle<DecoObject>& deco : TutorialStep::DecosOf(Deco::ID_HATAKE))
            deco->object.get<CropDecoObject>()->CreateCrop(TutorialGains::STRAWBERRY);
    service<FarmGrowth>().RipenCrops();
}
static bool goOn(TutorialLead&) { return true; }
static bool harvest(TutorialLead& lead) {
    List<Handle<DecoObject>> ripe = fieldsToHarvest();
    if (ripe.size()) lead.SweepOver(ripe);
    return !ripe.size();
}

// ---- The fruit bar
static bool buildFruitBar(TutorialLead& lead) {
    using State = ProductionDecoObject::State;
    List<Handle<DecoObject>> placed = TutorialStep::DecosOf(TutorialGains::FRUIT_BAR);
    if (placed.size()) {
        State state = placed[0]->object.get<ProductionDecoObject>()->GetState();
        if (state == State::BuildAlready)
            lead.Tap(placed[0]);
        else
            lead.Wait();
        return state == State::Idle;
    }
    if (auto tool = findFirst<DecoMoveTool>())
        lead.Tap(tool->decisionButton->object);
    else if (MainPages::menuIndex() != MainPage::Items)
        goTo(lead, MainPage::Items);
    else if (auto place = findActive("UiBtnPlace"))
        lead.Tap(place);
    else
        lead.Tap(UiItemArea::instance->decos->FindIcon(TutorialGains::FRUIT_BAR)->object);
    return false;
}
static bool openFruitBar(TutorialLead& lead) {
    lead.Tap(TutorialStep::DecosOf(TutorialGains::FRUIT_BAR)[0]);
    return TutorialWorkshop::IsOpen();
}
static bool makeJuice(TutorialLead& lead) {
    if (TutorialWorkshop(TutorialGains::FRUIT_BAR).IsWorking()) return true;
    auto inside = TutorialWorkshop::Inside<ProductionReservationContents>();
    auto juice = inside->productionItemArea->all<ProductionItemIcon>().find(
        [](const Handle<ProductionItemIcon>& each) {
            return each->itemIcon->GetItemId() == TutorialGains::JUICE;
        });
    UiItemIcon& icon = *juice->itemIcon;
    lead.Carry(icon.object, icon.iconImage->sprite, inside->productionItemArea,
               {inside->createArea->object.center()});
    return false;
}
static bool collectJuice(TutorialLead& lead) {
    TutorialWorkshop bar(TutorialGains::FRUIT_BAR);
    if (!bar.Collect(lead) && !bar.HurryUp(lead)) lead.Wait();
    if (bar.IsWorking() || bar.Finished()) return false;
    TutorialWorkshop::Close();
    return true;
}

// ---- Guests
static bool goToOrders(TutorialLead& lead) {
    goTo(lead, MainPage::Orders);
    return MainPages::menuIndex() == MainPage::Orders;
}
static void inviteGuests() {
    UserDataManager::InitTutorialOrders();
    UiOrderArea::instance->RefreshOrderButtons();
}
static bool serveGuests(TutorialLead& lead) {
    const UiOrderArea& page = *UiOrderArea::instance;
    auto guest = page.slips->object.all<UiOrderButton>().find(
        [](const Handle<UiOrderButton>& each) { return each->object.active() && each->canProcessOrder(); });
    if (auto deliver = page.orderDetailsWindow->btnOk; deliver->object.active())
        lead.Tap(deliver->object);
    else if (guest)
        lead.Tap(guest->radioButton->object);
    else
        lead.Wait();
    return UiOrderArea::StaticCalcNumPresentSlotsFull() > 0;
}

// ---- Their present
static bool fetchPresent(TutorialLead& lead) {
    auto present = UiOrderArea::instance->presents->slots->below<UiPresentButton>();
    if (auto details = findFirst<UiPresentDetailsPanel>(); details && details->btnDelivery->active())
        lead.Tap(details->btnDelivery);
    else if (!details && present->presentId() != PresentShelf::EMPTY)
        lead.Tap(present->object);
    else
        lead.Wait();
    return UiOrderArea::HasUiPresentArrived();
}
static bool openPresent(TutorialLead& lead) {
    if (auto box = findFirst<BoxOpenAnimation>()) {
        if (box->btnEndItemsOk->active())
            lead.Tap(box->btnEndItemsOk);
        else
            lead.Read(box->object);
    } else if (UiOrderArea::IsShowingPresentBoxOpenAnimation())
        lead.Wait();
    else if (UiOrderArea::HasUiPresentArrived())
        lead.Tap(UiOrderArea::instance->presents->presentArea->imgDeliveryPresent->object);
    else
        return true;
    return false;
}
static bool returnToFarm(TutorialLead&) {
    return MainPages::MenuScroll(MainPage::Farm) && MainPages::menuIndex() == MainPage::Farm;
}

List<TutorialStep> TutorialStep::Second() {
    return {{.id = 1000, .isDone = goOn, .begin = ripenCrops},
            {.id = 2000, .isDone = harvest, .rest = 0.5f},
            {.id = 3000, .isDone = buildFruitBar},
            {.id = 4000, .isDone = openFruitBar},
            {.id = 5000, .isDone = makeJuice},
            {.id = 6000, .isDone = collectJuice},
            {.id = 7000, .isDone = goToOrders},
            {.id = 8000, .isDone = serveGuests, .begin = inviteGuests},
            {.id = 9000, .isDone = fetchPresent},
            {.id = 10000, .isDone = openPresent},
            {.id = 11000, .isDone = returnToFarm}};
}
