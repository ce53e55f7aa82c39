#include "features/debug/PanelTest.h"

#include "core/records/QuestEntity.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/inventory/UiDecoDetailsPanel.h"
#include "features/inventory/UiDecoRankPanel.h"
#include "features/inventory/UiItemSalePanel.h"
#include "features/items/IconDetails.h"
#include "features/items/UiItemIcon.h"
#include "features/quests/UiQuestPanel.h"
#include "features/shop/UiShopButton.h"
#include "ui/blocker/LoadingCardWindow.h"

using enum TestUiCategory;

template <class Panel>
static Handle<Panel> put(Object& stage, const char* name = typeOf<Panel>.name) {
    return instantiate(findTemplate(name)->get<Panel>(), Handle<Object>(stage));
}

static void decoDetails(Object& stage, TestUiCategory, int id, int) {
    put<UiDecoDetailsPanel>(stage)->Init(id);
}
static void unobtainedDeco(Object& stage, TestUiCategory, int id, int) {
    put<UiDecoDetailsPanel>(stage, "UnobtainedDetailsPanel")->Init(id);
}
static void decoRank(Object& stage, TestUiCategory, int id, int) {
    constexpr int RANKS = 3;
    put<UiDecoRankPanel>(stage)->Init(*DecoHolder::INSTANCE->FindById(id), RANKS);
}

static void shopButton(Object& stage, TestUiCategory category, int id, int jewels) {
    PresentType kind = category == DECO ? PresentType::DECO : PresentType::ITEM;
    put<UiShopButton>(stage)->Init({.reward = {1, id, kind}, .price = {ShopCurrencyType::JEWEL, jewels}});
}

static void itemBubble(Object& stage, const char* bubble, int id) {
    auto held = put<UiItemIcon>(stage);
    held->SetItemId(id, false);
    held->object.hide();
    put<IconDetails>(stage, bubble)->SetUp(*held);
}
static void itemDetails(Object& stage, TestUiCategory, int id, int) { itemBubble(stage, "ItemDetails", id); }
static void productionDetails(Object& stage, TestUiCategory, int id, int) {
    itemBubble(stage, "ProductionDetails", id);
}
static void itemSale(Object& stage, TestUiCategory, int id, int) { put<UiItemSalePanel>(stage)->Init(id); }

static void loadingCard(Object& stage, TestUiCategory, int id, int) {
    auto shown =
        instantiate(findTemplate("LoadingOverlay")->below<LoadingCardWindow>(), Handle<Object>(stage));
    shown->object.position = {};
    shown->ShowCard(id);
}

static void quest(Object& stage, TestUiCategory, int id, int progress) {
    Ref<QuestData> quest = make<QuestData>();
    quest->id = id;
    quest->progress = progress;
    put<UiQuestPanel>(stage)->Init(quest);
}

const std::vector<PanelTest>& PanelTest::All() {
    static const std::vector<PanelTest> all = {
        {"Deco details", {DECO}, decoDetails}, {"Unobtained deco", {DECO}, unobtainedDeco},
        {"Deco rank", {DECO}, decoRank},       {"Shop button", {DECO, ITEM}, shopButton, "Jewels"},
        {"Item details", {ITEM}, itemDetails}, {"Production details", {ITEM}, productionDetails},
        {"Item sale", {ITEM}, itemSale},       {"Loading card", {CARD}, loadingCard},
        {"Quest", {QUEST}, quest, "Progress"},
    };
    return all;
}
