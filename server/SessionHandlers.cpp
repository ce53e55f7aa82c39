// The way in: a user, a session, the list of downloads and the login.

#include "Downloads.h"
#include "Handlers.h"
#include "Players.h"
#include "Refusal.h"
#include "Secrets.h"
#include "Sessions.h"
#include "core/records/LinksEntity.h"
#include "core/records/SessionData.h"
#include "core/tables/MasterTables.h"
#include "net/wire/SessionApi.h"
#include "net/wire/WireFormat.h"

void addSessionHandlers(Handlers& handlers, Game& game) {
    handlers.on(Api::CreateUser, [&game](const CreateUserReq&, CreateUserRes& answer) {
        answer.uuid = Secrets::randomText(32);
        answer.userId = game.playerId = game.players.add(answer.uuid);
    });
    handlers.on(Api::CreateSession, [&game](const CreateSessionReq& request, ApiResponse& answer) {
        if (!game.players.check(request.userId, request.uuid))
            throw Refusal(Refusal::NO_SESSION,
                          "no player " + std::to_string(request.userId) + " on this device", 401);
        Sessions::Keys keys = game.sessions.begin(request.userId);
        answer.session = make<Session>(WireFormat::KeyList(keys.key), keys.id);
    });
    handlers.on(Api::GetAssetList, [&game](const GetAssetListReq&, GetAssetListRes& answer) {
        answer.assetList = game.downloads.bundles(game.address);
    });
    handlers.on(Api::Login, [&game](const LoginReq&, LoginRes& answer) {
        answer.masterJson = game.tables;
        answer.gamedata = make<GameData>(*GameData::INSTANCE);
        answer.gamedata->env = nullptr;
        answer.gamedata->sessionData = nullptr;
        answer.gamedata->localSaveData = nullptr;
        answer.gamedata->social = nullptr;
        answer.gamedata->links = game.downloads.links(game.address);
    });
    handlers.on(Api::GetLinkList, [&game](const GetLinkListReq&, GetLinkListRes& answer) {
        answer.noticeUrl = game.downloads.links(game.address)->notice->linux->en;
    });
}
