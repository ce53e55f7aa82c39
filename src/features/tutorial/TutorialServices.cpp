// What the stories ask of the tutorial: to lead the player through its steps, and what follows the last one.

#include "app/BackHandler.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/TutorialGains.h"
#include "core/records/DockData.h"
#include "core/records/LocalSaveData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Log.h"
#include "engine/system/AtStart.h"
#include "farm/decos/DecoObject.h"
#include "farm/touch/FarmEvent.h"
#include "features/orders/UiOrderArea.h"
#include "features/story/EventManager.h"
#include "features/story/TutorialLessons.h"
#include "features/tutorial/TutorialLead.h"
#include "features/tutorial/TutorialStep.h"
#include "net/NetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/StoryApi.h"
#include "scenes/AssetDownload.h"
#include "ui/blocker/AssetDownloadOverlay.h"
#include "ui/blocker/InputBlock.h"
#include "ui/blocker/POMUInputModule.h"

namespace {

Routine lead(int group, int id, Action<> onDone) {
    logInfo("Tutorial " + std::to_string(group) + " : " + std::to_string(id));
    const TutorialStep* step = TutorialStep::Find(group, id);
    Handle<TutorialLead> leader = TutorialLead::Instance;
    if (step->begin) step->begin();
    while (!step->isDone(*leader)) {
        co_await nextFrame();
        if (!leader) co_return;  // the main scene has ended
    }
    leader->Wait();
    co_await seconds(step->rest);
    onDone();
}

// Tells the server where the fruit bar stands. All else that the tutorial brings is the same for everybody,
// and the server gives it by itself.
void report() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    FinishStoryProductionReq request;
    Handle<DecoObject> built = TutorialStep::DecosOf(TutorialGains::FRUIT_BAR)[0];
    *request.fruitBar = {built->GetGridX(), built->GetGridY(), built->IsFlip()};
    save.untoldFruitBar = request.fruitBar;  // if the request doesn't arrive, the title sends it again
    save.loadAssetBundlesOnStartup = true;
    save.hasBegunTutorial = false;
    SaveDataManager::SaveLocalData();
    NetworkManager::Instance()->FinishStoryInit({});
    NetworkManager::Instance()->FinishStoryProduction(request);
}

// The login replaces the player's records by the server's. Objects on the farm refer to the records of its
// tiles and its dock, so these two are put back: the tiles as they were, the dock with the server's values.
Routine end() {
    InputBlock block("finish_tutorial");
    auto network = NetworkManager::Instance();
    network->SetOnlineMode();
    report();
    Ref<TileEntity> tiles = GameData::INSTANCE->tileData;
    Ref<DockData> dock = GameData::INSTANCE->dockData;
    ServerReply reply = network->Login();
    co_await reply;
    POMUInputModule::SetUiOff(false);
    if (!reply.ok()) co_return;
    GameData::INSTANCE->tileData = tiles;
    dock->CopyFrom(*GameData::INSTANCE->dockData);
    GameData::INSTANCE->dockData = dock;
    GameData::INSTANCE->localSaveData->untoldFruitBar = nullptr;
    SaveDataManager::SaveLocalData();
    BackHandler::Instance()->ignoreBackButton = false;
    EventManager::LetFarmGoOn();
    FarmEvent::Instance->SetTutorialButtonsHide(false);
    UiOrderArea::OnTutorialFinish();
    service<Attribution>().SendTutorialEvent();
    constexpr float ABOVE_THE_BUTTONS = 270;  // the overlay's usual place is meant for the title
    BlockLayer::GetAssetDownloadOverlay()->object.position.y = ABOVE_THE_BUTTONS;
    co_await AssetDownload::Create()->DownloadAssetBundles("finish_tutorial");
}

struct GivenLessons : TutorialLessons {
    bool HasStep(int group, int step) const override { return TutorialStep::Find(group, step); }
    Routine Lead(int group, int step, const Action<>& onDone) const override {
        return lead(group, step, onDone);
    }
    Routine End() const override { return end(); }
};

const AtStart atStart([] { provided<TutorialLessons> = make<GivenLessons>(); });

}  // namespace
