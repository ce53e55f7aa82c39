// The way in: a user, a session, the list of downloads and the login; what has changed since (Sync);
// and moving to another device.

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
void bringUpToDate(const ServerContext& server) {
    GameData::INSTANCE->farmLikeData->userIDs = server.friends.likedToday(server.playerId);
    GameData::INSTANCE->iapActivationData->enable = true;
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindAll())
        if (deco->IsOriginal() && !UserDataManager::GetDecoRank(deco->id))
            UserDataManager::SetDecoRank(deco->id, 1);
    OrderBoard::fill();
    QuestBoard::fill();
    Harbour::refresh();
    DailyShop::refresh();
    Sales::refresh(server.address);
    LoginCalendar::refresh();
    DressCalendar::refresh();
    WeeklyEvents::refresh();
    WeeklyEvents::preparePicnic(server.friends, server.playerId);
    server.festivals.refresh(server.playerId);
}

Lang languageOf(const std::string& name) {
    return name == "JA" ? Lang::JA : name == "ZH_TW" ? Lang::ZH_TW : Lang::EN;
}

// A copy of the player's state without what belongs to the device. Of the inbox, it has as much as an answer
// to GetInboxList.
Ref<GameData> stateToSend(const ServerContext& server) {
    Ref<GameData> state = make<GameData>(*GameData::INSTANCE);
    state->env = nullptr;
    state->sessionData = nullptr;
    state->localSaveData = nullptr;
    state->social = nullptr;
    state->modelChangeData = nullptr;
    state->links = server.downloads.links(server.address);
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
Ref<SyncEntity> news(const ServerContext& server) {
    GameData::INSTANCE->farmLikeData->userIDs = server.friends.likedToday(server.playerId);
    if (Sales::haveChanged()) Sales::refresh(server.address);
    LoginCalendar::refresh();
    DressCalendar::refresh();
    WeeklyEvents::refresh();
    server.festivals.refresh(server.playerId);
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

void addSessionHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::FindFarm, [&server](const FindFarmReq& request, FindFarmRes& answer) {
        Rules::demand(request.userIds.size() <= MOST_FARMS, "nobody has that many farms");
        answer.question = request.question;
        for (int id : request.userIds)
            for (const std::string& hash : server.players.uuidHashesOf(id))
                answer.proofs.add(FarmProof::Of(hash, request.question));
    });
    handlers.on(Api::CreateUser, [&server](const CreateUserReq&, CreateUserRes& answer) {
        answer.uuid = Secrets::randomText(32);
        answer.userId = server.playerId = server.players.add(answer.uuid);
        if (!Beginning::file.empty()) Beginning::fromFile().give();
    });
    handlers.on(Api::CreateSession, [&server](const CreateSessionReq& request, ApiResponse& answer) {
        if (!server.players.authenticate(request.userId, request.uuid))
            throw Refusal(PomuNetworkError::UNKNOWN_PLAYER,
                          "no player " + std::to_string(request.userId) + " on this device", 401);
        Sessions::Keys keys = server.sessions.begin(request.userId);
        answer.session = make<Session>(WireFormat::KeyList(keys.key), keys.id);
    });
    handlers.on(Api::GetAssetList, [&server](const GetAssetListReq&, GetAssetListRes& answer) {
        answer.assetList = server.downloads.bundles(server.address);
    });
    handlers.on(Api::Login, [&server](const LoginReq& request, LoginRes& answer) {
        GameData::INSTANCE->localSaveData->lang = languageOf(request.lang);
        // Friends' thanks come in the language of the farm's name. Until it has one, that is the device's.
        if (UserDataManager::GetFarmName().empty())
            UserDataManager::SetFarmNameLang(GameData::INSTANCE->localSaveData->lang);
        bringUpToDate(server);
        server.neighbours.catchUp(CommonUtil::DeviceTime());
        server.neighbours.welcome(server.playerId, CommonUtil::DeviceTime());
        server.neighbours.helpWith(server.playerId, CommonUtil::DeviceTime());
        server.friends.noteLogin(server.playerId, UserDataManager::GetLevel(), CommonUtil::DeviceTime());
        answer.masterJson = server.tables;
        answer.gamedata = stateToSend(server);
    });
    handlers.on(Api::GetModelChangeToken,
                [&server](const GetModelChangeTokenReq& request, GetModelChangeTokenRes& answer) {
                    bool isGood = server.players.isTakeoverCode(server.playerId, request.token);
                    answer.token = isGood ? request.token : server.players.makeTakeoverCode(server.playerId);
                });
    handlers.on(Api::ModelChange, [&server](const ModelChangeReq& request, ModelChangeRes& answer) {
        Rules::demand(request.originalUserId != server.playerId, "the player is on this device already");
        answer.uuid = server.players.takeOver(request.originalUserId, request.token);
        answer.isTokenUsedUp = answer.uuid.empty() && server.players.isTakeoverUsedUp(request.originalUserId);
    });
    handlers.on(Api::Sync, [&server](const SyncReq&, SyncRes& answer) { answer.syncData = news(server); });
    // This answer has room for one address only. The login sends those for all platforms and languages.
    handlers.on(Api::GetLinkList, [&server](const GetLinkListReq&, GetLinkListRes& answer) {
        answer.noticeUrl = server.downloads.links(server.address)->notice->linux->en;
    });
}
