#include "UiStage.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/ItemHolder.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/blocker/AssetDownloadOverlay.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/blocker/LoadingOverlay.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/controls/BadgeCount.h"
#include "ui/controls/UiAmountPicker.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/lists/UiReuseList.h"
#include "ui/lists/UiSnappingScrollRect.h"
#include "ui/popups/ReceivedOkPopupContent.h"
#include "ui/popups/SlidingNotificationManager.h"
#include "ui/popups/UiButtonListPopup.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/RankUpCompleteAnimation.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextCountTotal.h"
#include "ui/texts/UiTextTimeProgress.h"

// To look at: build/shots/ui_*.png, in each language.
class GalleryTest : public UiStage, public testing::WithParamInterface<Lang> {
protected:
    void SetUp() override {
        UiStage::SetUp();
        Speak(GetParam());
    }
    void Show(const std::string& name) {
        Engine::run(0.4f);
        const char* const languages[] = {"en", "ja", "zh_tw"};
        Shoot("ui_" + name + "_" + languages[int(GetParam())]);
    }
    static void ShowStock();
    static std::string Text(const std::string& key) { return LocalizeHolder::INSTANCE->GetText(key); }
};
INSTANTIATE_TEST_SUITE_P(Languages, GalleryTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(GalleryTest, Controls) {
    auto controls = instantiate(findTemplate("Controls"));
    controls->setIndex(0);
    Show("controls");
}

TEST_P(GalleryTest, Popups) {
    auto question = popups->CreateYesNoPopup({});
    question->SetTitleFromKey("common_download");
    question->SetBodyTextFromKey("common_download_body", 12);
    question->SetYesButtonTextFromKey("common_download_start");
    Show("question");
    question->Close();

    auto received = popups->CreateReceivedOkPopupContent();
    received->Init(Text("popup_inbox_mes_received_info"), 3, sprite("icon_present"));
    auto message = popups->CreateOkPopup();
    message->SetTitleFromKey("common_quest_clear");
    message->SetContent(received->object);
    Show("received");
    message->Close();

    auto choice = popups->CreatePopup<UiButtonListPopup>(true);
    choice->object.get<UiPopupScript>()->SetTitle(Text("common_check"));
    choice->Init({1, 2, 3, 4}, {}, true, [](int rarity) { return Text("rarity_" + std::to_string(rarity)); });
    Show("choice");
}

TEST_P(GalleryTest, Blocker) {
    BlockLayer::On("request");
    Engine::run(BlockLayer::QUICK_SECONDS);
    Show("busy");
    BlockLayer::On("load", BlockLayer::Type::Loading);
    Show("loading");
    auto loading = BlockLayer::Instance()->loadingPanel;
    loading->Init();
    loading->SetTargetProgress(0.65f);
    BlockLayer::On("asset_download", BlockLayer::Type::AssetDownload);
    Engine::run(0.1f);
    BlockLayer::GetAssetDownloadOverlay()->Init();
    BlockLayer::GetAssetDownloadOverlay()->SetTargetProgress(0.3f);
    Show("loading_card");
    BlockLayer::Create();
    BlockLayer::On("farm", BlockLayer::Type::MoveFarm, "ミンゼリの農場");
    Show("move_farm");
    BlockLayer::On("NetworkError", BlockLayer::Type::Popup, Text("common_network_error_mes"),
                   Text("common_network_error_title"));
    Show("error");
}

TEST_P(GalleryTest, Banners) {
    for (int id : {1, 2})
        SlidingNotificationManager::Instance->ShowNotification(Text("common_quest_clear"),
                                                               Text("card_" + std::to_string(id)));
    Engine::run(0.8f);
    Show("banners");
}

void GalleryTest::ShowStock() {
    auto page = instantiate(findTemplate("StockPage"));
    page->setIndex(0);
    auto list = page->find("List")->get<ScrollGroupContentManager>();
    int count = 0;
    for (auto& item : ItemHolder::INSTANCE->FindAll()) {
        auto slot = instantiate(findTemplate("Slot"), list->content());
        slot->find("Picture")->get<Image>()->sprite = sprite("item_" + std::to_string(item->id));
        slot->find("Count")->get<::Text>()->text =
            LocalizeHolder::INSTANCE->GetText("common_number", ++count);
        list->AddObject(slot);
    }
    list->RefreshLayoutAndScrollGroups();

    auto timer = page->find("Timer/Title")->get<UiTextTimeProgress>();
    std::int64_t now = CommonUtil::DeviceTime();
    timer->StartProgress(now - 5000000, now + 3723000);
    page->find("Full/Title")->get<UiTextCountTotal>()->SetCountTotal(7, 12);
    page->find("Costs/Coins")->get<UiTextCountIcon>()->Init({.count = 12480});
    page->find("Costs/Jewels")
        ->get<UiTextCountIcon>()
        ->Init({.count = 15, .countNotEnough = true, .iconSprite = sprite("jewel")});
    page->find("Costs/Free")->get<UiTextCountIcon>()->Init({.count = 0});
}

TEST_P(GalleryTest, StockPage) {
    ShowStock();
    Show("stock");
}

namespace {
struct LetterRow : Component {
    Handle<::Text> title;
    Handle<Object> badge;
    void Init(int customer) {
        title->text = LocalizeHolder::INSTANCE->GetOrderDestName(customer);
        badge->show(customer % 3 == 1);
    }
};
}  // namespace
COMPONENT(LetterRow, Component)
FIELDS(LetterRow, title, badge)

TEST_P(GalleryTest, LetterPage) {
    auto page = instantiate(findTemplate("LetterPage"));
    page->setIndex(0);
    UiSnappingScrollRect::InitData cards{.pageSize = 270, .pageSpacing = 20};
    for (int id = 1; id <= 5; ++id) {
        auto card = newObject("card");
        card->size = {270, 360};
        card->add<Image>()->sprite = sprite("card_" + std::to_string(id));
        cards.pageObjects.add(card);
    }
    auto pager = page->find("Guests")->get<UiSnappingScrollRect>();
    pager->Init(cards);
    pager->LerpToNextPage();
    List<int> customers;
    for (int i = 0; i < 100; ++i) customers.add(i % 10 + 1);
    page->find("Letters")->get<UiReuseList>()->Init(customers, findTemplate("LetterRow")->get<LetterRow>());
    Engine::run(0.5f);
    Show("letters");
}

namespace {
struct StripIcon : Component {
    Handle<Image> picture;
    void Init(const Ref<Item>& item) { picture->sprite = sprite("item_" + std::to_string(item->id)); }
};
}  // namespace
COMPONENT(StripIcon, Component)
FIELDS(StripIcon, picture)

TEST_P(GalleryTest, SharedPieces) {
    auto page = instantiate(findTemplate("SharedPieces"));
    page->setIndex(0);
    UserDataManager::SetCoin(1000);
    page->find("Buttons/Cheap")->get<UiPriceButton>()->SetCoins(950);
    auto dear = page->find("Buttons/Dear")->get<UiPriceButton>();
    dear->SetJewels(12);
    dear->SetWord(Text("common_ok"));
    page->find("Buttons/Small")->get<UiPriceButton>()->SetCoins(2500);
    page->find("Amounts/Picker")->get<UiAmountPicker>()->Init(1, 20, 20);
    std::int64_t now = CommonUtil::DeviceTime();
    page->find("Row/Time/Text")->get<UiTextTimeProgress>()->StartProgress(now, now + 3723000);
    findAsset<BadgeCount>("finishedQuestsCount")->SetCount(12);
    page->find("Strip")->get<UiReuseList>()->Init(ItemHolder::INSTANCE->FindAll(),
                                                  findTemplate("StripIcon")->get<StripIcon>());
    UiSnappingScrollRect::InitData cards{.pageSize = 300, .pageSpacing = 20};
    for (int i = 0; i < 4; ++i) cards.pageObjects.add(instantiate(findTemplate("Well")));
    page->find("Pages")->get<UiSnappingScrollRect>()->Init(cards);
    page->find("Pages")->get<UiSnappingScrollRect>()->LerpToNextPage();
    page->find("Nothing")->get<UiReuseList>()->Init(List<Ref<Item>>{},
                                                    findTemplate("StripIcon")->get<StripIcon>());
    Show("shared");
    findAsset<BadgeCount>("finishedQuestsCount")->SetCount(0);
}

TEST_P(GalleryTest, Rewards) {
    ShowStock();
    auto layer = instantiate(findTemplate("MoveIconLayer")->get<MoveIconLayer>());
    Engine::run(0.1f);
    layer->MoveIcon({{.num = 250, .type = MoveIconType::Coin}});
    layer->MoveIcon({{.itemId = 10101, .num = 3, .type = MoveIconType::Item, .startPosition = {-200, -200}},
                     {.itemId = 1, .num = 1, .type = MoveIconType::Card, .startPosition = {200, -200}}});
    Engine::run(0.4f);
    Show("rewards");
}

TEST_P(GalleryTest, BoxOpening) {
    auto popup = popups->CreatePopup<BoxOpenAnimation>(true, PopupManager::LayerType::ANIMATION);
    auto deco = [](int id) { return sprite("deco_thumb_" + std::to_string(id)); };
    auto name = [](int id) { return LocalizeHolder::INSTANCE->GetDecoName(id); };
    popup->Init(
        1, 4,
        {{.name = name(2000200), .sprite = deco(2000200), .isNew = true, .rarity = 3, .showBgFlash = true},
         {.name = name(1020100),
          .sprite = deco(1020100),
          .amount = 2,
          .rarity = 1,
          .showArrange = true,
          .arrangeNum = 3,
          .arrangeTotal = 8},
         {.name = Text("common_coin"), .sprite = sprite("coin"), .amount = 1200, .showAmountBelowIcon = true},
         {.name = Text("common_jewel"), .sprite = sprite("jewel"), .amount = 5, .showAmountBelowIcon = true},
         {.name = name(2000400), .sprite = deco(2000400), .rarity = 2}});
    Engine::run(1.5f);
    Show("box_arrives");
    popup->OnUserTap();
    Show("box_opens");
    Engine::run(2.5f);
    Show("box_new");
    popup->OnUserTap();
    Engine::run(1.5f);
    Show("box_again");
    for (int i = 0; i < 200; ++i) {
        popup->OnUserTap();
        Engine::run(0.05f);
    }
    Show("box_all");
}

TEST_P(GalleryTest, RankUp) {
    auto popup = popups->CreatePopup<RankUpCompleteAnimation>(true, PopupManager::LayerType::ANIMATION);
    popup->Init(sprite("deco_thumb_1020100"), sprite("deco_thumb_1020101"));
    Engine::run(0.4f);
    Show("rankup_before");
    Engine::run(1.8f);
    Show("rankup_after");
}
