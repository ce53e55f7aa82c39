#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"
#include "features/debug/RequestSample.h"
#include "net/wire/SessionApi.h"

// Creates a new user on the server, to try the request. The game doesn't keep it.
class CreateUserSample : public RequestSample {
public:
    void OnStarted() override {
        CreateUserReq request;
        request.appVersion = service<DeviceInfo>().AppVersion();
        request.platform = int(service<DeviceInfo>().OS());
        request.lang = 1;
        Ask(Api::CreateUser, request);
    }
};
COMPONENT(CreateUserSample, RequestSample)
