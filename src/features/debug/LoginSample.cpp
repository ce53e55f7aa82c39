#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"
#include "features/debug/RequestSample.h"
#include "net/wire/SessionApi.h"
#include "net/wire/ShopApi.h"

// Opens a session, logs in and reads the shop of the day. Each step needs the one before.
class LoginSample : public RequestSample {
public:
    int userId = 0;    // 0: this device's user
    std::string uuid;  // the user's uuid on the server

    void OnStarted() override {
        if (!userId) GameData::INSTANCE->localSaveData->GetUserIdAndUuid(userId, uuid);
        start(Run());
    }

private:
    Routine Run() {
        GameData::INSTANCE->sessionData = make<SessionData>();
        CreateSessionReq session;
        session.userId = userId;
        session.uuid = uuid;
        session.appVersion = service<DeviceInfo>().AppVersion();
        auto begun = Ask(Api::CreateSession, session);
        co_await begun;
        if (!begun.ok()) co_return;

        LoginReq login;
        login.userId = userId;
        login.lang = "JA";
        login.appVersion = session.appVersion;
        login.platform = int(service<DeviceInfo>().OS());
        auto player = Ask(Api::Login, login);
        co_await player;
        if (!player.ok()) co_return;
        GameData::INSTANCE->SetData(*player->gamedata);

        GetDailyShopListReq shop;
        shop.userId = userId;
        co_await Ask(Api::GetDailyShopList, shop);
    }
};
COMPONENT(LoginSample, RequestSample)
FIELDS(LoginSample, userId, uuid)
