#include "features/debug/RequestSample.h"

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Fields.h"

COMPONENT(RequestSample, Component)
FIELDS(RequestSample, url)

Routine RequestSample::Send(Ref<ApiCall> call) {
    const GameData& game = *GameData::INSTANCE;
    call->rules = call->endpoint->rules;
    call->rules.acceptsAnyFailure = true;
    call->url = (url.empty() ? game.localSaveData->serverData->GetBaseURL() : url) + call->endpoint->path;
    call->response = &call->endpoint->response;
    call->session = game.sessionData;
    call->exchange = service<HttpClient>().Send(call->MakeRequest());
    co_await until([call] { return call->exchange->IsOver(); });
    DataVersions versions;
    call->Handle(versions);
}
