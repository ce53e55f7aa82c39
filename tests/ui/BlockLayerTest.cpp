#include "UiStage.h"
#include "app/services/MainSceneCalls.h"
#include "core/GameData.h"
#include "core/records/CardEntity.h"
#include "core/records/LocalSaveData.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Routine.h"
#include "engine/system/AtStart.h"
#include "net/services/ErrorPopup.h"
#include "ui/blocker/AssetDownloadOverlay.h"
#include "ui/blocker/InputBlock.h"
#include "ui/blocker/LoadingOverlay.h"
#include "ui/blocker/MoveFarmOverlay.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

using Type_ = BlockLayer::Type;

namespace {

// A feature that asks the server for something.
class Feature : public Component {
public:
    std::string* heard = nullptr;
    InputBlock untilItGoes;

    Routine Ask(bool fails) {
        InputBlock block("feature");
        co_await seconds(0.2f);
        if (fails) throw Error("on purpose");
        co_await block.ReleaseAndWait();
        *heard += "result ";
    }
};

}  // namespace
COMPONENT(Feature, Component)

class BlockLayerTest : public UiStage {
protected:
    void TearDown() override {
        provided<MainSceneCalls> = nullptr;
        UiStage::TearDown();
    }
    static void Frames(int count) {
        while (count--) Engine::runFrame(0.05f);
    }
    std::string heard;
};

TEST_F(BlockLayerTest, AQuickRequestOnlyBlocksTouchesForAMoment) {
    auto panel = [] { return BlockLayer::Instance()->blockerPanel->shown(); };
    BlockLayer::On("a");
    BlockLayer::Off("a");
    Frames(1);
    EXPECT_FALSE(BlockLayer::IsOn());

    BlockLayer::On("a");
    Frames(1);
    auto popup = popups->CreatePopup<UiOkPopup>(false);
    Frames(1);
    EXPECT_FALSE(popup->object.shown());
    BlockLayer::Off("a");
    Frames(2);
    EXPECT_TRUE(popup->object.shown());
    EXPECT_TRUE(panel()) << "still blocks the second tap of a double tap";
    EXPECT_FALSE(BlockLayer::Instance()->waitingDots->shown());
    Frames(9);
    EXPECT_FALSE(panel());

    BlockLayer::On("saving", Type_::TextOverlay, "Saving");
    Frames(1);
    BlockLayer::Off("saving");
    Frames(9);
    EXPECT_TRUE(BlockLayer::IsOn()) << "a text stays long enough to be read";
    Frames(3);
    EXPECT_FALSE(BlockLayer::IsOn());

    BlockLayer::On("slide", Type_::None);
    Frames(1);
    EXPECT_TRUE(BlockLayer::IsOn());
    EXPECT_FALSE(BlockLayer::Instance()->textOverlay->shown());
    BlockLayer::Off("slide");
    Frames(1);
    EXPECT_FALSE(BlockLayer::IsOn());
}

TEST_F(BlockLayerTest, AQuickRequestDoesntShortenTheLoadingDisplay) {
    BlockLayer::On("load", Type_::Loading);
    Frames(2);
    BlockLayer::Off("load");
    BlockLayer::On("quick");
    Frames(1);
    BlockLayer::Off("quick");
    Frames(8);
    EXPECT_TRUE(BlockLayer::IsOn());
    Frames(4);
    EXPECT_FALSE(BlockLayer::IsOn());
}

TEST_F(BlockLayerTest, ASlowRequestShowsDotsForLongEnoughToBeSeen) {
    auto dots = [] { return BlockLayer::Instance()->waitingDots->active(); };
    BlockLayer::On("a");
    Frames(10);
    EXPECT_TRUE(dots());
    BlockLayer::Off("a");
    Frames(8);
    EXPECT_TRUE(dots());
    Frames(4);
    EXPECT_FALSE(dots());
    BlockLayer::On("a");
    Frames(2);
    EXPECT_FALSE(dots()) << "the next request begins without dots";
}

TEST_F(BlockLayerTest, NeitherTouchesNorTheBackKeyPassIt) {
    auto popup = popups->CreateOkPopup();
    Frames(5);
    BlockLayer::On("a");
    Frames(1);
    auto later = popups->CreateOkPopup();  // opens above the first one, at once
    Frames(5);
    EXPECT_NE(tapObstacle(later->btnOk->object), "");
    PressBack();
    EXPECT_TRUE(popup && later);
    BlockLayer::Off("a");
    Frames(12);
    PressBack();
    EXPECT_TRUE(popup);
    EXPECT_FALSE(later);
}

// Otherwise a press of the back key could close the popup that asked before it has shown the result.
TEST_F(BlockLayerTest, ARoutineGoesOnBeforeThePlayersInputIsUnblocked) {
    popups->CreateOkPopup()->object.get<UiPopupScript>()->onCloseEvent.add(
        {popups, [this] { heard += "closed "; }});
    Frames(5);
    auto feature = newObject("Feature")->add<Feature>();
    feature->heard = &heard;
    feature->start(feature->Ask(false));
    Frames(1);
    for (int i = 0; heard.empty() && i < 60; ++i) {
        Hand::pressKey("back");
        Frames(1);
    }
    EXPECT_EQ(heard, "result ");
}

TEST_F(BlockLayerTest, ABlockGoesHoweverItsRoutineEndsAndWithItsOwner) {
    auto feature = newObject("Feature")->add<Feature>();
    feature->heard = &heard;
    for (bool fails : {false, true}) {
        feature->start(feature->Ask(fails));
        EXPECT_TRUE(BlockLayer::HasOnlyKey("feature"));
        Frames(5);
        EXPECT_FALSE(BlockLayer::HasKey("feature"));
        EXPECT_EQ(heard, "result ");
        EXPECT_EQ(TakeComplaint("on purpose"), fails);
    }
    {
        InputBlock block("call");
        Action<> onFailure(feature, [block] {}), onSuccess(feature, [this, block, feature] {
            block.ReleaseAndThen({feature, [this] { heard += "called "; }});
        });
        block = {};
        Frames(2);
        EXPECT_TRUE(BlockLayer::HasKey("call"));
        onSuccess();
        Frames(12);
        EXPECT_EQ(heard, "result called ");
        block = InputBlock("another");
        onSuccess = {feature, [block] {}};
        block = {};
    }
    EXPECT_FALSE(BlockLayer::HasKey("another"));  // it has gone together with the callbacks that held it

    feature->start(feature->Ask(false));
    feature->untilItGoes = InputBlock("member");
    destroy(feature->object);
    Frames(1);
    EXPECT_FALSE(BlockLayer::HasKey("feature") || BlockLayer::HasKey("member"));
}

TEST_F(BlockLayerTest, ABlockLastsUntilAllHoldersOfItsKeyAreGone) {
    InputBlock block("shop");
    block = InputBlock("shop");
    EXPECT_TRUE(BlockLayer::HasKey("shop"));
    InputBlock other("shop");
    block.Release();
    EXPECT_TRUE(BlockLayer::HasKey("shop"));
    other.Release();
    EXPECT_FALSE(BlockLayer::HasKey("shop"));
}

TEST_F(BlockLayerTest, AnErrorsMessageStaysWhenAnotherBlockBegins) {
    BlockLayer::On("error", Type_::Popup, "Message", "Title");
    Frames(2);
    InputBlock block("late");
    Frames(2);
    EXPECT_EQ(BlockLayer::Instance()->popup->bodyTextArea->text, "Message");
}

TEST_F(BlockLayerTest, ANetworkErrorEndsEverythingAndLeadsBackToTheTitle) {
    struct Scene : MainSceneCalls {
        int titles = 0;
        void GotoTitle() override { ++titles; }
    };
    Ref<Scene> scene = make<Scene>();
    provided<MainSceneCalls> = scene;
    AtStart::runAll();
    for (bool byBackKey : {false, true}) {
        BlockLayer::On("login");
        Frames(2);
        service<ErrorPopup>().Show("Title", "Message");
        Frames(6);
        EXPECT_TRUE(service<ErrorPopup>().IsShown());
        EXPECT_TRUE(BlockLayer::HasOnlyKey("NetworkError"));
        auto popup = BlockLayer::Instance()->popup;
        EXPECT_EQ(popup->bodyTextArea->text, "Message");
        if (byBackKey) {
            PressBack();
            PressBack();
        } else
            Press(popup->object.find("Window/Buttons/Ok"));
        EXPECT_EQ(scene->titles, byBackKey ? 2 : 1);
        EXPECT_FALSE(service<ErrorPopup>().IsShown());
        Frames(12);
        EXPECT_FALSE(BlockLayer::IsOn());
        EXPECT_TRUE(popup);
    }
    provided<ErrorPopup> = nullptr;
}

TEST_F(BlockLayerTest, MetersFollowTheirTargets) {
    BlockLayer::On("load", Type_::Loading);
    BlockLayer::On("asset_download", Type_::AssetDownload);
    Frames(1);
    auto loading = BlockLayer::Instance()->loadingPanel;
    loading->Init();
    loading->SetTargetProgress(1);
    Frames(2);
    EXPECT_GT(loading->progress(), 0.1f);
    EXPECT_TRUE(loading->loading());
    Frames(10);
    EXPECT_FALSE(loading->loading());

    auto download = BlockLayer::GetAssetDownloadOverlay();
    download->Init({popups, [this] { heard += "downloaded "; }});
    for (float progress : {0.5f, 1.f, 1.1f, 1.2f}) {
        download->SetTargetProgress(progress);
        Frames(1);
        EXPECT_EQ(download->loading(), progress <= 1);
    }
    EXPECT_EQ(heard, "downloaded ");
    BlockLayer::Off("asset_download");
    Frames(9);
    EXPECT_TRUE(download->object.shown());
    Frames(3);
    EXPECT_FALSE(download->object.shown());
}

TEST_F(BlockLayerTest, EachLoadingTakesAnotherCard) {
    BlockLayer::On("load", Type_::Loading);
    Frames(1);
    auto loading = BlockLayer::Instance()->loadingPanel;
    auto next = [loading] {
        loading->Init();
        return GameData::INSTANCE->localSaveData->loadingCardIndex;
    };
    GameData::INSTANCE->cardList = make<CardEntity>();
    auto& cards = GameData::INSTANCE->cardList->ownCards;
    EXPECT_EQ(next(), -1);
    cards.add(3);
    EXPECT_EQ(next(), 0);
    EXPECT_EQ(next(), 0);
    cards.add(4);
    EXPECT_EQ(next(), 1);
    EXPECT_EQ(next(), 0);
    GameData::INSTANCE->localSaveData->loadingCardIndex = -1;
    EXPECT_EQ(next(), 1);
    // The pictures of the player's cards haven't been downloaded, so the template's own card is shown: 2.
    auto name = loading->object.find("Card/Name/Text")->get<Text>();
    EXPECT_EQ(name->text, LocalizeHolder::INSTANCE->GetCardName(2));
}

TEST_F(BlockLayerTest, AFarmsNameIsShownInFullOnTheWayThere) {
    BlockLayer::On("farm", BlockLayer::Type::MoveFarm);
    Frames(2);
    BlockLayer::SetMoveFarmName("Maple Hollow", Lang::EN);
    EXPECT_EQ(BlockLayer::Instance()->moveFarmPanel->farmName->text, "Maple Hollow");
}
