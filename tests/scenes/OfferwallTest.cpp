#include "ServicesStage.h"
#include "core/tables/SettingHolder.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"
#include "scenes/Announcement.h"
#include "scenes/DesktopOfferwall.h"
#include "scenes/OfferwallPlacementManager.h"
#include "ui/blocker/BlockLayer.h"

using Type_ = OfferwallPlacementManager::PlacementType;

TEST_F(ServicesStage, OnlyAnAnnouncementThatIsShownBlocksUntilItIsClosed) {
    provided<Offerwall> = make<DesktopOfferwall>();
    auto setting = SettingHolder::INSTANCE->FindByKey("offerwall_placement_enabled");
    setting->value = 1;
    auto manager = newObject("Offerwall")->add<OfferwallPlacementManager>();
    std::string heard;
    Action<> note{manager,
                  [&] { heard += BlockLayer::HasKey("offerwall_placement_manager") ? "blocked " : "free "; }};

    Engine::run(0.1f);
    manager->ShowPlacement(Type_::Farm_Announce, note);  // the player isn't known yet
    EXPECT_EQ(heard, "free ");
    manager->SetupUserId();
    Engine::run(0.1f);
    setting->value = 0;
    manager->ShowPlacement(Type_::Farm_Announce, note);
    EXPECT_EQ(heard, "free free ");

    setting->value = 1;
    manager->ShowPlacement(Type_::Farm_Announce, note);
    Engine::run(0.1f);
    EXPECT_TRUE(BlockLayer::HasKey("offerwall_placement_manager"));
    EXPECT_EQ(heard, "free free ");
    ASSERT_TRUE(findFirst<Announcement>());
    findFirst<Announcement>()->Close();
    Engine::run(0.1f);
    EXPECT_EQ(heard, "free free free ");
    manager->ShowPlacement(Type_::Farm_Announce, note);  // it was seen already
    EXPECT_EQ(heard, "free free free free ");
    destroyNow(manager->object);
    provided<Offerwall> = nullptr;
}
