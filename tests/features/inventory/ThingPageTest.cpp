#include "GameStage.h"
#include "core/CountDirectory.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "engine/robot/Eye.h"
#include "engine/touch/ScrollView.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/ItemList.h"
#include "features/inventory/UiItemArea.h"
#include "features/inventory/UiItemAreaDecoItemIcon.h"
#include "features/mainscreen/MainPages.h"
#include "ui/controls/BadgeCount.h"
#include "ui/lists/ScrollGroupContentManager.h"

static constexpr int SUNFLOWER = 3000300, FENCE = 5000100, FRUIT_BAR = 1040200;
static constexpr int EGG = 30201, EVERYDAY_VIEW = 95000, SPRING_VIEW = 95001;

static const char* const PLAYER =
    R"({"level": 12, "coins": 12480,
        "decos": {"3000200": 12, "3000300": 8, "4000300": 4, "4003000": 1, "3001000": 9, "2001300": 3,
                  "4001500": 2, "3000600": 5, "2000200": 2, "5000200": 24},
        "items": {"10101": 12, "10104": 6, "10105": 4, "20101": 3, "30101": 5, "30201": 8, "90001": 3}})";

// The page with the player's decorations and items, in the whole game.
class ThingPageTest : public GameStage {
protected:
    void OpenPage(const std::string& beginning = PLAYER, Lang language = Lang::EN) {
        Open(beginning, language);
        Tap("farm-menu1");
        Run(0.5f);
    }
    static UiItemArea& Page() { return *UiItemArea::instance; }
    static DecoList& Decos() { return *Page().decos; }
    static ItemList& Items() { return *Page().items; }

    // The ids of the decos in a band of the list, from its top. Band 0 has those that the player has or had,
    // 1 those still to find, and 2 those that only lotteries bring.
    static List<int> Shown(int band) {
        List<int> ids;
        for (auto& card : Decos().list->GetObjectList(band))
            if (card->shown()) ids.add(card->get<ThingCard>()->id());
        return ids;
    }
    static bool Shows(int decoId) { return Shown(0).has(decoId); }
};

TEST_F(ThingPageTest, ShownCountsRiseWithArrivingIconsUpToTheTrueCounts) {
    OpenPage();
    auto shown = [](int deco) { return CountDirectory::GetUIDecoCount(deco); };
    auto arrives = [](int deco, int count) { EventList::Raise(&EventList::AddToUIDecoCount, deco, count); };
    int before = shown(SUNFLOWER);

    UserDataManager::AddDeco(SUNFLOWER, 2);
    EXPECT_EQ(shown(SUNFLOWER), before);  // the icons are still flying
    EXPECT_FALSE(CountDirectory::CheckHaveEnoughDeco(SUNFLOWER, before + 1));
    arrives(SUNFLOWER, 2);
    arrives(SUNFLOWER, 5);  // more than the player has
    EXPECT_EQ(shown(SUNFLOWER), before + 2);
    EXPECT_EQ(Decos().FindIcon(SUNFLOWER)->count(), before + 2);

    // A facility leaves the list when none is in stock; other decos stay.
    int bars = shown(FRUIT_BAR);
    ASSERT_GT(bars, 0);
    UserDataManager::UseDeco(FRUIT_BAR, bars);
    UserDataManager::UseDeco(SUNFLOWER, before + 2);
    EXPECT_FALSE(Shows(FRUIT_BAR));
    EXPECT_TRUE(Shows(SUNFLOWER));
    UserDataManager::AddDeco(FRUIT_BAR, 1);
    arrives(FRUIT_BAR, 1);
    EXPECT_TRUE(Shows(FRUIT_BAR));

    // Icons that never arrive are counted when the page opens the next time.
    UserDataManager::AddDeco(SUNFLOWER, 3);
    PressBack();
    Run(0.5f);
    EXPECT_EQ(shown(SUNFLOWER), 3);
}

TEST_F(ThingPageTest, TheBackKeyClosesThePanelBeforeThePage) {
    OpenPage();
    Tap("decoIcon_" + std::to_string(Shown(0)[0]));
    See("UiDecoDetailsPanel");
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiDecoDetailsPanel"));
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Items);
}

TEST_F(ThingPageTest, ANewDecoMovesUpToTheOwnedOnes) {
    OpenPage();
    List<int> missing = Shown(1);
    ASSERT_GT(missing.size(), 10);
    for (int id : Shown(2)) EXPECT_FALSE(missing.has(id)) << id << " is in two bands";
    int level = 0;  // what can't be had yet comes last, by its level
    for (int id : missing) {
        int needed = std::max(DecoHolder::INSTANCE->FindById(id)->unlock_lv, 12);
        EXPECT_GE(needed, level);
        level = needed;
    }
    int found = missing[0];
    UserDataManager::AddDeco(found, 1);
    EventList::Raise(&EventList::AddToUIDecoCount, found, 1);
    EXPECT_TRUE(Shows(found)) << found;
    EXPECT_FALSE(Shown(1).has(found));
    EXPECT_EQ(Page().decos->numNewDecosBadgeCount->count, 1);
}

TEST_F(ThingPageTest, DecosAreSortedAndFiltered) {
    OpenPage();
    Tap("UiItemArea/Decos/Bar/Sort");
    Run(0.4f);
    Shoot("inventory_sort");
    Tap("UiDecoSortPopup/Size/Down");
    Tap("UiDecoSortPopup/Filters/Minze");
    EXPECT_TRUE(Shows(FENCE + 100));  // nothing happens before OK
    Tap("UiDecoSortPopup/UiButtonOk");
    Run(0.4f);
    Shoot("inventory_sorted");
    List<int> shown = Shown(0);
    ASSERT_GT(shown.size(), 0);
    int size = 100;
    for (int id : shown) {
        Ref<Deco> deco = DecoHolder::INSTANCE->FindById(id);
        EXPECT_TRUE(deco->LinksChara(3)) << id;
        EXPECT_LE(deco->size, size);
        size = deco->size;
    }
    Decos().filteredDecoLinkCharaIds.clear();

    auto scroll = Decos().list->object.get<ScrollView>();
    scroll->setProgress({0, 0.5f});
    Run(0.1f);
    Tap("UiItemArea/Decos/Kinds/Natural");
    EXPECT_EQ(scroll->progress().y, 1) << "another filter scrolls to the top";
    Tap("UiItemArea/Decos/Bar/Favorite");
    Run(0.1f);
    EXPECT_EQ(shownText(*See("Decos/List/Empty")), "Nothing here fits your filters.");
    Shoot("inventory_no_favourite");
    Tap("UiItemArea/Decos/Bar/Favorite");
    for (int id : Shown(0)) EXPECT_EQ(DecoHolder::INSTANCE->FindById(id)->type, DecoType::Natural);
    UserDataManager::ChangeFavoriteState(SUNFLOWER, true);
    Tap("UiItemArea/Decos/Bar/Favorite");
    EXPECT_EQ(Shown(0).size(), 1);
    EXPECT_TRUE(Shows(SUNFLOWER));
    Tap("UiItemArea/Decos/Bar/Favorite");
    Tap("UiItemArea/Decos/Kinds/All");
    Tap("UiItemArea/Decos/Bar/Recycle");
    EXPECT_FALSE(Shows(FRUIT_BAR));
    EXPECT_EQ(Shown(1).size(), 0);
    Run(0.3f);
    Shoot("inventory_recycle");
    Tap("UiItemArea/Decos/Bar/Recycle");
    EXPECT_TRUE(Shows(FRUIT_BAR));
}

TEST_F(ThingPageTest, TheWarehousesListFollowsItsContents) {
    OpenPage();
    UserDataManager::AddItem(EGG, 2, false);
    EventList::Raise(&EventList::AddToUIItemCount, EGG, 2);  // while another tab is open
    EXPECT_EQ(CountDirectory::GetUIItemCount(EGG), 10);
    Tap("UiItemArea/Tabs/Items");
    EXPECT_FALSE(Items().FindItemIcon(EVERYDAY_VIEW));
    UserDataManager::AddItem(SPRING_VIEW, 1, false);
    EventList::Raise(&EventList::AddToUIItemCount, SPRING_VIEW, 1);
    EXPECT_TRUE(Items().FindItemIcon(EVERYDAY_VIEW));  // now there is something to choose from
    std::string full = shownText(*See("Capacity/Amount"));
    UserDataManager::UseItem(EGG, 10);
    EXPECT_FALSE(Items().FindItemIcon(EGG));
    EXPECT_NE(shownText(*See("Capacity/Amount")), full);
    Run(0.3f);
    Shoot("inventory_items");
    Tap("UiItemArea/Items/Kinds/KeyItems");
    Run(0.3f);
    EXPECT_FALSE(existsActive("Capacity"));
    Shoot("inventory_key_items");
}

// To look at: each tab in every language.
TEST_F(ThingPageTest, Looks) {
    for (auto [language, name] : {std::pair{Lang::EN, "en"}, {Lang::JA, "ja"}, {Lang::ZH_TW, "zh_tw"}}) {
        OpenPage(PLAYER, language);
        Shoot(std::string("inventory_decos_") + name);
        Tap("UiItemArea/Decos/Bar/Sort");
        Run(0.4f);
        Tap("UiDecoSortPopup/RecyclePoint/Down");
        Shoot(std::string("inventory_sort_") + name);
        Tap("UiDecoSortPopup/UiButtonOk");
        Run(0.4f);
        Tap("UiItemArea/Tabs/DressUp");
        Tap("dressIcon_203");
        Run(0.4f);
        Shoot(std::string("inventory_dresses_") + name);
        Tap("UiItemArea/Tabs/Items");
        Run(0.4f);
        Shoot(std::string("inventory_items_") + name);
    }
}
