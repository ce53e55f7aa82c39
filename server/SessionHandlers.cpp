// The way in: a user, a session, the list of downloads and the login; news; and moving to another device.

#include "Beginning.h"
#include "DailyShop.h"
#include "Downloads.h"
#include "DressCalendar.h"
#include "Festivals.h"
#include "Friends.h"
#include "Handlers.h"
#include "Harbour.h"
#include "LoginCalendar.h"
#include "Neighbours.h"
#include "OrderBoard.h"
#include "Players.h"
#include "QuestBoard.h"
#include "Refusal.h"
#include "Rules.h"
#include "Sales.h"
#include "Secrets.h"
#include "Sessions.h"
#include "WeeklyEvents.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/BonusData.h"
#include "core/records/DressData.h"
#include "core/records/InboxEntity.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/LoginBonusData.h"
#include "core/records/PicnicEntity.h"
#include "core/records/ProdEventData.h"
#include "core/records/SessionData.h"
#include "core/records/SyncEntity.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/MasterTables.h"
#include "net/wire/FarmProof.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/SessionApi.h"
#include "net/wire/WireFormat.h"

namespace {

constexpr int MOST_FARMS = 1000;  // on one device

// Updates what changes without the player's doing, and adds what later versions of the tables have brought.
void bringUpToDate(const Game& game) {
    GameData::INSTANCE->farmLikeData->userIDs = game.friends.likedToday(game.playerId);
    GameData::INSTANCE->iapActivationData->enable = true;
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindAll())
        if (deco->IsOriginal() && !UserDataManager::GetDecoRank(deco->id))
            UserDataManager::SetDecoRank(deco->id, 1);
    OrderBoard::fill();
    QuestBoard::fill();
    Harbour::refresh();
    DailyShop::refresh();
    Sales::refresh(game.address);
    LoginCalendar::refresh();
    DressCalendar::refresh();
    WeeklyEvents::refresh();
    WeeklyEvents::preparePicnic(game.friends, game.playerId);
    game.festivals.refresh(game.playerId);
}

Lang languageOf(const std::string& name) {
    return name == "JA" ? Lang::JA : name == "ZH_TW" ? Lang::ZH_TW : Lang::EN;
}

// A copy of the player's state without what belongs to the device.
Ref<GameData> stateToSend(const Game& game) {
    Ref<GameData> state = make<GameData>(*GameData::INSTANCE);
    state->env = nullptr;
    state->sessionData = nullptr;
    state->localSaveData = nullptr;
    state->social = nullptr;
    state->modelChangeData = nullptr;
    state->links = game.downloads.links(game.address);
    state->inboxData = make<InboxEntity>();
    for (const Ref<Inbox>& message : GameData::INSTANCE->inboxData->inboxes)
        if (state->inboxData->inboxes.size() < GetInboxListReq().count)
            state->inboxData->inboxes.add(message);
    return state;
}

template <class T>
Ref<LatestIds> idsOf(const List<Ref<T>>& all, int T::*id) {
    Ref<LatestIds> ids = make<LatestIds>();
    ids->latestIds = {};
    if (all)
        for (const Ref<T>& each : all) ids->latestIds.add((*each).*id);
    return ids;
}

// The current ids of events, shops and other lists. The game fetches those of which it has another id.
Ref<SyncEntity> news(const Game& game) {
    GameData::INSTANCE->farmLikeData->userIDs = game.friends.likedToday(game.playerId);
    if (Sales::haveChanged()) Sales::refresh(game.address);
    LoginCalendar::refresh();
    DressCalendar::refresh();
    WeeklyEvents::refresh();
    game.festivals.refresh(game.playerId);
    const GameData& state = *GameData::INSTANCE;
    Ref<SyncEntity> ids = make<SyncEntity>();
    ids->dailyShopData->latestId = DailyShop::today();
    ids->farmLikeData = state.farmLikeData;
    ids->limitedShopData->latestId = state.limitedShopData->latestId;
    ids->virtualCurrencyLimitedShopData->latestId = state.virtualCurrencyLimitedShopData->latestId;
    ids->syncPicnicEvents = idsOf(state.picnicData->picnicList, &Picnic::id);
    ids->syncBonusEvent->latestId = state.bonusData->id;
    ids->syncLoginBonusData = idsOf(state.loginBonusData->loginBonuses, &LoginBonus::id);
    ids->syncDressPresentData = idsOf(state.dressData->dressPresents, &DressPresent::dressPresentId);
    ids->syncDressRentalPromotionData =
        idsOf(state.dressRentalPromotionData->dressRentalPromotions, &DressRentalPromotion::id);
    if (state.prodEventData->prodEvent) ids->syncProdEvent->latestId = state.prodEventData->prodEvent->id;
    return ids;
}

}  // namespace

void addSessionHandlers(Handlers& handlers, Game& game) {
    handlers.on(Api::FindFarm, [&game](const FindFarmReq& request, FindFarmRes& answer) {
        Rules::demand(request.userIds.size() <= MOST_FARMS, "nobody has that many farms");
        answer.question = request.question;
        for (int id : request.userIds)
            for (const std::string& trace : game.players.tracesOf(id))
                answer.proofs.add(FarmProof::Of(trace, request.question));
    });
    handlers.on(Api::CreateUser, [&game](const CreateUserReq&, CreateUserRes& answer) {
        answer.uuid = Secrets::randomText(32);
        answer.userId = game.playerId = game.players.add(answer.uuid);
        if (!Beginning::file.empty()) Beginning::fromFile().give();
    });
    handlers.on(Api::CreateSession, [&game](const CreateSessionReq& request, ApiResponse& answer) {
        if (!game.players.check(request.userId, request.uuid))
            throw Refusal(PomuNetworkError::UNKNOWN_PLAYER,
                          "no player " + std::to_string(request.userId) + " on this device", 401);
        Sessions::Keys keys = game.sessions.begin(request.userId);
        answer.session = make<Session>(WireFormat::KeyList(keys.key), keys.id);
    });
    handlers.on(Api::GetAssetList, [&game](const GetAssetListReq&, GetAssetListRes& answer) {
        answer.assetList = game.downloads.bundles(game.address);
    });
    handlers.on(Api::Login, [&game](const LoginReq& request, LoginRes& answer) {
        GameData::INSTANCE->localSaveData->lang = languageOf(request.lang);
        // Friends' thanks come in the language of the farm's name. Until it has one, that is the device's.
        if (UserDataManager::GetFarmName().empty())
            UserDataManager::SetFarmNameLang(GameData::INSTANCE->localSaveData->lang);
        bringUpToDate(game);
        game.neighbours.liveOn(CommonUtil::DeviceTime());
        game.neighbours.welcome(game.playerId, CommonUtil::DeviceTime());
        game.neighbours.helpWith(game.playerId, CommonUtil::DeviceTime());
        game.friends.cameIn(game.playerId, UserDataManager::GetLevel(), CommonUtil::DeviceTime());
        answer.masterJson = game.tables;
        answer.gamedata = stateToSend(game);
    });
    handlers.on(Api::GetModelChangeToken,
                [&game](const GetModelChangeTokenReq& request, GetModelChangeTokenRes& answer) {
                    bool isGood = game.players.isTakeoverCode(game.playerId, request.token);
                    answer.token = isGood ? request.token : game.players.makeTakeoverCode(game.playerId);
                });
    handlers.on(Api::ModelChange, [&game](const ModelChangeReq& request, ModelChangeRes& answer) {
        Rules::demand(request.originalUserId != game.playerId, "the player is on this device already");
        answer.uuid = game.players.takeOver(request.originalUserId, request.token);
        answer.isTokenUsedUp = answer.uuid.empty() && game.players.isTakeoverUsedUp(request.originalUserId);
    });
    handlers.on(Api::Sync, [&game](const SyncReq&, SyncRes& answer) { answer.syncData = news(game); });
    handlers.on(Api::GetLinkList, [&game](const GetLinkListReq&, GetLinkListRes& answer) {
        answer.noticeUrl = game.downloads.links(game.address)->notice->linux->en;
    });
}
