#include "UiStage.h"
#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/InboxEntity.h"
#include "core/services/ShownStock.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "engine/system/AtStart.h"
#include "net/services/BoxOpening.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/MoveItemIcon.h"
#include "ui/rewards/PresentRewards.h"

using enum PresentType;

// The item page, to which the icons of the rewards still have to fly.
struct StockBefore : ShownStock {
    int Deco(int decoId) const override { return decoId == 35; }
};

class PresentRewardsTest : public UiStage {
protected:
    void SetUp() override {
        UiStage::SetUp();
        if (!SpriteDirectory::Instance()) newObject("Sprites")->add<SpriteDirectory>();
        layer = instantiate(findTemplate("MoveIconLayer")->get<MoveIconLayer>());
        Engine::run(0.1f);
        AtStart::runAll();
        provided<ShownStock> = make<StockBefore>();
    }
    void TearDown() override {
        provided<ShownStock> = nullptr;
        UiStage::TearDown();
    }
    static List<Ref<PresentBoxItem>> Items(std::initializer_list<PresentBoxItem> from) {
        List<Ref<PresentBoxItem>> items;
        for (const PresentBoxItem& each : from) items.add(make<PresentBoxItem>(each));
        return items;
    }
    // Plays the opening of a box to its end, and closes it as the player does.
    void OpenAndClose(Handle<BoxOpenAnimation> box) {
        Engine::run(1.5f);
        box->OnBtnSkip();
        for (int i = 0; i < 1200 && !box->btnEndItemsOk->active(); ++i) {
            box->OnUserTap();
            Engine::runFrame(1 / 60.f);
        }
        box->Close();
        Engine::run(0.1f);
    }
    int Flying() const { return layer->object.all<MoveItemIcon>().size(); }
    Handle<MoveIconLayer> layer;
};

TEST_F(PresentRewardsTest, TheRarestRewardsComeLast) {
    DecoHolder::Install(fromJson<Ref<DecoHolder>>(
        R"({"rows":[{"id":40,"rarity":3},{"id":12,"rarity":1},{"id":35,"rarity":3}]})"));
    auto items = Items({{1, 40, DECO}, {2, 10101, ITEM}, {1, 12, DECO}, {500, 0, COIN}, {1, 35, DECO}});
    UserDataManager::AddPresentRewardsToData(items);
    auto shown = PresentRewards::CreateOpenItemDatas(items, false);
    std::string order;
    for (const Ref<PresentBoxItem>& item : items) order += std::to_string(item->presentCode) + " ";
    EXPECT_EQ(order, "0 10101 12 35 40 ");
    EXPECT_TRUE(shown[0].showAmountBelowIcon);
    EXPECT_EQ(shown[1].amount, 2);
    EXPECT_TRUE(shown[2].isNew && !shown[3].isNew && shown[4].isNew);
}

TEST_F(PresentRewardsTest, EverythingFliesAfterTheLastBox) {
    auto first = PresentRewards::AddRewardsIncrementQuestAndShowPresentAnimation(
        1, Items({{4, 0, XP}, {1, 1, CARD}, {3, 10101, ITEM}}));
    EXPECT_TRUE(UserDataManager::HaveCard(1));
    EXPECT_EQ(UserDataManager::GetXp(), 4);

    bool isOver = false;
    service<BoxOpening>().OpenInboxBoxes({make<InboxBox>(2, Items({{1, 10102, ITEM}}))},
                                         {popups, [&isOver] { isOver = true; }});
    EXPECT_EQ(UserDataManager::GetItemCount(10102), 1);
    OpenAndClose(first);
    EXPECT_FALSE(isOver);
    EXPECT_EQ(Flying(), 0);
    auto next = popups->GetPopupList(PopupManager::LayerType::ANIMATION)[0];
    OpenAndClose(next->object.get<BoxOpenAnimation>());
    EXPECT_TRUE(isOver);
    int most = 0;
    for (int i = 0; i < 240; ++i) {
        Engine::runFrame(1 / 60.f);
        most = std::max(most, Flying());
    }
    EXPECT_GT(most, 0);

    isOver = false;
    service<BoxOpening>().OpenInboxBoxes({}, {popups, [&isOver] { isOver = true; }});
    EXPECT_TRUE(isOver);  // without boxes, it goes on at once
}

TEST_F(PresentRewardsTest, ASecondCopyOfACardFliesAsExperience) {
    EXPECT_EQ(PresentRewards::CreateMoveIconData(CARD, 5, 1, true).type, MoveIconType::Card);
    UserDataManager::AddCard(5);
    MoveIconData icon = PresentRewards::CreateMoveIconData(CARD, 5, 1, true);
    EXPECT_EQ(icon.type, MoveIconType::Xp);
    EXPECT_EQ(icon.num, SettingHolder::INSTANCE->FindValueByKey("album_card_to_xp"));
    EXPECT_EQ(icon.itemId, 0);
    EXPECT_EQ(PresentRewards::CreateMoveIconData(CARD, 5, 1, false).type, MoveIconType::Card);
}
