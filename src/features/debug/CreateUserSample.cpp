#include "core/services/DeviceInfo.h"
#include "engine/base/Fields.h"
#include "features/debug/RequestSample.h"
#include "net/wire/SessionApi.h"

// Creates a user, whom nobody keeps.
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
