#include "engine/system/AtStart.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/services/Facilities.h"
#include "features/production/ProductionManager.h"
#include "features/production/ProductionPopup.h"
#include "features/production/UiBuildProgressBar.h"
#include "ui/popups/PopupManager.h"

// What the farm asks of its facilities.

struct WorkingFacilities : Facilities {
    void Add(Handle<ProductionDecoObject> facility) override {
        if (auto manager = ProductionManager::Instance()) manager->AddProductionDeco(facility);
    }
    void Remove(Handle<ProductionDecoObject> facility) override {
        if (auto manager = ProductionManager::Instance()) manager->RemoveProductionDeco(facility);
    }
    void ReserveNotifications() override {
        if (auto manager = ProductionManager::Instance()) manager->InitNotification();
    }
    void LookAgain() override { ProductionManager::Instance()->PopAllBeCollectableItemIcons(); }
    void OpenPanel(ProductionDecoObject& facility) override {
        PopupManager::Instance()->CreatePopup<ProductionPopup>(true)->SetUp(facility);
    }
    void ShowBuildProgress(Handle<ProductionDecoObject> site) override { UiBuildProgressBar::Create(site); }
};

static const AtStart atStart([] { provided<Facilities> = make<WorkingFacilities>(); });
