#include "ProductionStage.h"

// The screens in all languages, for people to look at: build/shots/production_*.
struct ProductionLook : ProductionStage, testing::WithParamInterface<Lang> {};

TEST_P(ProductionLook, OfAllScreens) {
    std::string end = std::array{"_en", "_ja", "_zh"}[std::size_t(GetParam())];
    OpenFarm(R"("stories": [33], "jewels": 100, "items": {"10103": 12, "40201": 3, "90006": 9, "90007": 9})",
             GetParam());
    OpenFacility(AT_BAKERY);
    for (const char* dish : {"Product40401", "Product40401", "Product40402"})
        Drag(dish, "ReservationContents/Character");
    PassAndSee(400);
    Run(4);
    Shoot("production_kitchen" + end);
    Tap("Product40402");
    Run(0.4f);
    Shoot("production_kitchen_tapped" + end);
    Tap("UiReinforcementButton");
    Run(0.4f);
    Shoot("production_grade" + end);
    Tap("BtnUpgrade");
    Run(0.4f);
    Shoot("production_upgrade" + end);
    while (popups->GetPopupCount()) {
        PressBack();
        Run(0.4f);
    }
    Shoot("production_ready" + end);

    OpenFacility(AT_BARN);
    Tap("Product30101");
    Run(0.4f);
    Shoot("production_barn_tapped" + end);
    Drag("Product30101", "Animal1");
    Drag("Product30101", "Animal2");
    PassAndSee(60);
    Tap("Animal2");
    Run(2);
    Shoot("production_barn" + end);
    Finish();
}
INSTANTIATE_TEST_SUITE_P(In, ProductionLook, testing::Values(Lang::JA, Lang::EN, Lang::ZH_TW));
