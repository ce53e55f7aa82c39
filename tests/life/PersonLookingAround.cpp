// All other features of the game. The person tries what the screen shows, once or whenever it gives
// something.
#include <algorithm>

#include "Person.h"
#include "core/Workshop.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/DressData.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ShopSlotHolder.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/GridController.h"
#include "ui/popups/PopupManager.h"

// What is new comes first.
bool Person::LookAround() {
    static const std::vector<Habit> places = {
        &Person::TakeShopsPresent, &Person::UseHelper,     &Person::WatchForDeco, &Person::DrawLots,
        &Person::LookAtCards,      &Person::PutOnDress,    &Person::ReadHints,    &Person::VisitNeighbour,
        &Person::SeeFestival,      &Person::LookAtDresses, &Person::NameFarm,     &Person::WatchForQuest,
        &Person::ImproveShop,      &Person::TradeDecos,    &Person::HurryPresent, &Person::GoToPicnic,
        &Person::BuyAnimal,        &Person::BuyDeco,       &Person::Decorate};
    return std::any_of(places.begin(), places.end(), [this](Habit place) { return (this->*place)(); });
}

// Looks around every few minutes, even if there is work.
bool Person::TakeABreak() {
    constexpr std::int64_t WORK = 3 * 60000;
    if (Now() < lastBreak + WORK) return false;
    lastBreak = Now();
    return LookAround();
}

void Person::WatchVideo() {
    if (!WaitFor([] { return CanTap("DesktopVideo/Applause") || CanTap("DesktopVideo/Close"); }))
        throw Distracted{"no video comes"};
    Run(15);
    Touch("DesktopVideo/Close");
    Run(1);
}

// ---- The shop
static Ref<DailyShopItem> offer(const std::function<bool(const DailyShopItem&)>& test) {
    int open = ShopSlotHolder::INSTANCE->FindNumSlots(UserDataManager::GetLevel()).count;
    return GameData::INSTANCE->dailyShopList->dailyShopItems.find([&](const Ref<DailyShopItem>& each) {
        return each && each->index < open && !each->purchasedAt && test(*each);
    });
}
static std::string shelfOf(const DailyShopItem& item) {
    return "DailyShopGroup/Goods" +
           std::to_string(GameData::INSTANCE->dailyShopList->dailyShopItems.indexOf(
                              offer([&](const DailyShopItem& each) { return each.id == item.id; })) +
                          1);
}
bool Person::TakeShopsPresent() {
    Ref<DailyShopItem> present =
        offer([](const DailyShopItem& each) { return !each.coinPrice && !each.jewelPrice; });
    if (!present) return false;
    Open(MainPage::Shop);
    Touch("ShopTabs/JewelDaily");
    ScrollTo(shelfOf(*present));
    Touch(shelfOf(*present));
    Run(1);
    Did("the shop's present of the day");
    return true;
}
bool Person::BuyDeco() {
    constexpr int PART = 4;     // a deco may cost a quarter of all coins
    constexpr int DEAR = 4000;  // from this price on, a deco may cost all coins
    Ref<DailyShopItem> deco = offer([](const DailyShopItem& each) {
        int needed = each.coinPrice < DEAR ? each.coinPrice * PART : each.coinPrice;
        return each.coinPrice && needed <= UserDataManager::GetCoin();
    });
    if (!deco) return false;
    Open(MainPage::Shop);
    Touch("ShopTabs/JewelDaily");
    ScrollTo(shelfOf(*deco));
    Touch(shelfOf(*deco));
    Touch("UiShopItemConfirmPopup/UiButtonOk");
    Run(1);
    Did("buying in the shop");
    return true;
}
bool Person::WatchForDeco() {
    if (diary.Knows("a deco for a video")) return false;
    Open(MainPage::Shop);
    Touch("ShopTabs/Lottery");
    Touch("VideoLotteryGroup");
    Touch("UiVideoDecoLotteryPopup/PlayWatchVideoButton");
    WatchVideo();
    Did("a deco for a video");
    return true;
}
bool Person::DrawLots() {
    constexpr int TICKET = 93001;
    if (diary.Knows("the lottery") || !UserDataManager::GetItemCount(TICKET)) return false;
    Open(MainPage::Shop);
    Touch("ShopTabs/Lottery");
    Touch("LotteryGroup/Go");
    Touch("UiLotteryPopup/PlayLotteryTicketButton");
    Did("the lottery");
    return true;
}
bool Person::LookAtDresses() {
    if (diary.Knows("trying on dresses")) return false;
    Open(MainPage::Shop);
    Touch("ShopTabs/CharaDress");
    Touch("DressUpShopGroup/Rack1");
    Await("UiDressUpItemListPopup/UiCloseButton");
    GoBack();
    Did("trying on dresses");
    return true;
}

// ---- Things
bool Person::Decorate() {
    for (auto [deco, count] : UserDataManager::GetDecoDict()) {
        Ref<Deco> row = DecoHolder::INSTANCE->FindById(deco);
        Ref<DecoArrangeRank> next = UserDataManager::FindNextDecoRank(deco);
        bool isCollected = next && count > 1 && count <= next->rank_unlock_deco_num;
        if (count < 1 || !row || row->type == DecoType::Facility || isCollected || !Place(deco)) continue;
        Did("decorating");
        return true;
    }
    return false;
}
// Several decorations of one kind, and some coins, become a finer one, which brings a card.
bool Person::RankUp() {
    for (auto [deco, count] : UserDataManager::GetDecoDict()) {
        Ref<DecoArrangeRank> next = count > 0 ? UserDataManager::FindNextDecoRank(deco) : nullptr;
        if (!next || !next->rank_unlock_deco_num || count < next->rank_unlock_deco_num ||
            UserDataManager::GetCoin() < next->rank_unlock_coin_num)
            continue;
        GoBack();
        ChooseFromStock(deco);
        Touch("BtnDecoDetails");
        Touch("BtnRankUp");
        Touch("BtnArrange");
        Touch("DecoMoveTool/Cancel");
        Run(1);
        GoBack();
        Did("a finer deco");
        return true;
    }
    return false;
}
bool Person::PutOnDress() {
    if (diary.Knows("a dress") || !GameData::INSTANCE->dressData->dressIds.size()) return false;
    Open(MainPage::Items);
    Touch("UiItemArea/Tabs/DressUp");
    Touch("dressIcon_" + std::to_string(GameData::INSTANCE->dressData->dressIds[0]));
    Touch("UiDressUpDetailsPanel/BtnYes");
    Run(1);
    Did("a dress");
    return true;
}
bool Person::TradeDecos() {
    constexpr int MANY = 5;
    if (diary.Knows("decos for points") || !UserDataManager::IsRecycleUnlocked()) return false;
    int most = 0;
    for (auto [deco, count] : UserDataManager::GetDecoDict())
        if (count >= MANY && UserDataManager::RecyclePointToCalculate(deco, 1)) most = deco;
    if (!most) return false;
    Open(MainPage::Items);
    Touch("UiItemArea/Tabs/Decos");
    Touch("Bar/Recycle");
    ScrollTo("decoIcon_" + std::to_string(most));
    Touch("decoIcon_" + std::to_string(most));
    Touch("RecycleDetailsPanel/Amount/Plus");
    Touch("BtnRecycle");
    Touch("UiDecoRecycleYesNoPopup/Yes");
    Run(1);
    Touch("Bar/Recycle");  // the list shows everything again
    GoBack();
    Did("decos for points");
    return true;
}

// ---- The farm
bool Person::UseHelper() {
    constexpr int FIRST = 90002, LAST = 90005;
    int helper = 0;
    for (int item = FIRST; item <= LAST; ++item)
        if (UserDataManager::GetItemCount(item)) helper = item;
    if (!helper || UserDataManager::GetSpecialItemStatus().size()) return false;
    auto home = OnFarm<DecoObject>([](DecoObject& each) { return each.decoId == 2000100; });
    if (!home.size()) return false;
    GoBack();
    LookAt(*home[0]);
    Tap(PlaceOf(*home[0]));
    Touch("UiSpecialItemPopupPanel/Use#1");
    Touch("UiYesNoPopup/Yes");
    Run(1);
    GoBack();
    Did("a helper");
    return true;
}
bool Person::BuyAnimal() {
    constexpr int PART = 2;  // an animal may cost half of all coins
    for (const auto& house : OnFarm<ProductionDecoObject>([](auto& each) {
             return each.GetState() == ProductionDecoObject::State::Idle ||
                    each.GetState() == ProductionDecoObject::State::Production;
         })) {
        Workshop shop = Workshop::Own(house->decoId, house->GetGridX(), house->GetGridY());
        if (shop.IsKitchen() || shop.HasAllSlots() ||
            shop.PriceOfNextSlot() * PART > UserDataManager::GetCoin())
            continue;
        GoBack();
        LookAt(*house);
        Tap(PlaceOf(*house));
        Touch("Animal" + std::to_string(shop.record->slots.size() + 1) + "/CloverPlusButton");
        Touch("UiYesNoPopup/Yes");
        Touch("UiOkPopup/Ok");
        Touch("ProductionPopup/UiCloseButton");
        Did("one more animal");
        return true;
    }
    return false;
}
// Looks at the window that says what a shop's next grade takes.
bool Person::ImproveShop() {
    if (diary.Knows("looking at a better shop")) return false;
    auto shops = OnFarm<ProductionDecoObject>([](auto& each) {
        return each.GetState() == ProductionDecoObject::State::Idle && each.decoId >= 1040000;
    });
    if (!shops.size()) return false;
    GoBack();
    LookAt(*shops[0]);
    Tap(PlaceOf(*shops[0]));
    Touch("ProductionPopup/UiReinforcementButton");
    Run(1);
    GoBack();
    Did("looking at a better shop");
    return true;
}

// ---- Events
bool Person::GoToPicnic() {
    if (!existsActive("BtnPicnic")) return false;
    Ref<PicnicOrder> wish = NextWish();
    if (diary.Knows("the picnic") && !wish) return false;
    Open(MainPage::Farm);
    Touch("BtnPicnic");
    Await("UiPicnicEventPopup/UiCloseButton");
    Did("the picnic");
    while ((wish = NextWish())) {
        Touch("Chara" + std::to_string(UserDataManager::GetPicnicOrders().indexOf(wish) + 1) + "/Wish");
        Touch("UiPicnicEventDeliverPopup/YesButton");
        Run(3);
        Did("serving a picnic's guest");
    }
    GoBack();
    return true;
}
Ref<PicnicOrder> Person::NextWish() {
    List<Ref<PicnicOrder>> guests = UserDataManager::GetPicnicOrders();
    auto canServe = [](const Ref<PicnicOrder>& each) {
        return each && !each->isDelivered &&
               UserDataManager::IsSufficientUseItemNum(each->itemId, each->itemAmount);
    };
    return guests ? guests.find(canServe) : nullptr;
}
bool Person::SeeFestival() {
    if (diary.Knows("the festival") || !CanTap("BtnProdEvent")) return false;
    Touch("BtnProdEvent");
    Run(1);
    for (int i = 0; i < 20 && Answer(); ++i) Run(0.5f);
    GoBack();
    Did("the festival");
    return true;
}

// ---- The menu page
bool Person::LookAtCards() {
    if (diary.Knows("a card") || !UserDataManager::GetNewCardCount()) return false;
    Open(MainPage::Menu);
    Touch("BtnAlbum");
    Run(1);
    ScrollTo("AlbumCard");
    Touch("AlbumCard");
    Run(2);
    GoBack();
    Did("a card");
    return true;
}
bool Person::ReadHints() {
    if (diary.Knows("hints")) return false;
    Open(MainPage::Menu);
    Touch("UiMenuArea/BtnHint");
    Run(5);
    GoBack();
    Did("hints");
    return true;
}
bool Person::VisitNeighbour() {
    if (diary.Knows("visiting somebody")) return false;
    Open(MainPage::Menu);
    Touch("BtnSocial");
    Touch("BtnRecommended");
    Touch("BtnBackToPlayerFarm");
    Touch("BtnRecent");
    Touch("UiProfileButton");
    Touch("BtnLike");
    Touch("BtnFollow");
    Did("visiting somebody");
    Touch("BtnBackToPlayerFarm");
    Await("UiProfileListPopup/UiCloseButton");
    GoBack();
    return true;
}
bool Person::NameFarm() {
    if (diary.Knows("a name for the farm")) return false;
    Open(MainPage::Menu);
    Touch("UiMenuArea/BtnNameChange");
    Hand::type("Sunny Hill");
    Hand::pressKey("Return");
    Run(1);
    GoBack();
    Did("a name for the farm");
    return true;
}
bool Person::WatchForQuest() {
    if (diary.Knows("a quest for a video") || !existsActive("BtnQuests")) return false;
    Open(MainPage::Farm);
    Touch("BtnQuests");
    Touch("UiAdQuestPanel/Watch");
    WatchVideo();
    GoBack();
    Did("a quest for a video");
    return true;
}
