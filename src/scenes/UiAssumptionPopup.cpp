#include "scenes/UiAssumptionPopup.h"

#include <charconv>

#include "app/NotificationManager.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Characters.h"
#include "engine/base/Fields.h"
#include "engine/touch/TextField.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/PomuNetworkError.h"
#include "ui/blocker/InputBlock.h"
#include "ui/controls/UiInputUserId.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiAssumptionPopup, Component)
FIELDS(UiAssumptionPopup, inputUserIdField, inputAssumptionCodeField)
HANDLERS(UiAssumptionPopup, Assumption)

static constexpr int INVALID_ID = 0;

static int idIn(const std::string& digits) {
    int id = INVALID_ID;
    std::from_chars(digits.data(), digits.data() + digits.size(), id);
    return id;
}

static Handle<UiOkPopup> say(const std::string& text) {
    auto popup = PopupManager::Instance()->CreateOkPopup();
    popup->SetTitleFromKey("title_trouble_takeover");
    popup->SetBodyText(text);
    return popup;
}

static std::string asCode(const std::string& typed) {
    std::string code = halfWidth(typed);
    for (char& letter : code)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    return code;
}
void UiAssumptionPopup::OnCreated() {
    inputAssumptionCodeField->onChange.add(
        {this, [this](std::string typed) { inputAssumptionCodeField->value = asCode(typed); }});
}

std::string UiAssumptionPopup::FindMistake(const std::string& digits) const {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    int idLength = inputUserIdField->userIdFormatter.maxCharacters;
    if (int(digits.size()) != idLength) return texts.GetText("popup_model_assumption_input_mes", idLength);
    if (idIn(digits) == INVALID_ID) return texts.GetText("popup_model_assumption_problem_mes");
    if (inputAssumptionCodeField->value.size() != CODE_LENGTH)
        return texts.GetText("popup_model_assumption_secret_cord_mes", CODE_LENGTH);
    return "";
}

void UiAssumptionPopup::Assumption() {
    if (takingOver.running()) return;
    std::string digits = UserIdFormatter::DigitsOf(inputUserIdField->FieldText());
    if (std::string mistake = FindMistake(digits); !mistake.empty())
        say(mistake);
    else
        takingOver = start(TakeOver(idIn(digits)));
}

// A session needs a user. If the server has none of this device's farms, a new user is created, which is
// forgotten when the other device's farm takes its place.
Routine UiAssumptionPopup::MakeSureOfUser(ServerReply outcome) {
    auto network = NetworkManager::Instance();
    ServerReply reply = network->FindFarm();
    co_await reply;
    if (reply.errorCode() == PomuNetworkError::UNKNOWN_PLAYER ||
        GameData::INSTANCE->localSaveData->uuid.empty()) {
        reply = network->CreateUser();
        co_await reply;
    }
    if (reply.ok()) outcome.Succeed();
}

Routine UiAssumptionPopup::TakeOver(int userId) {
    InputBlock block("assumption");
    ServerReply user;
    co_await MakeSureOfUser(user);
    if (!user.ok()) co_return;
    ServerReply session = NetworkManager::Instance()->CreateSession();
    co_await session;
    if (!session.ok()) co_return;
    const LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    // Checked only after FindFarm: if the farm has moved to another device, it can be taken back to this one.
    if (save.userId == userId) {
        say(LocalizeHolder::INSTANCE->GetText("popup_model_assumption_same_mes"));
        co_return;
    }

    ModelChangeReq request;
    request.originalUserId = userId;
    request.token = inputAssumptionCodeField->value;
    Reply<ModelChangeRes> answer = NetworkManager::Instance()->ModelChange(request);
    co_await answer;
    if (!answer.ok()) co_return;
    if (!answer->uuid.empty())
        Welcome();
    else
        say(LocalizeHolder::INSTANCE->GetText(answer->isTokenUsedUp ? "popup_model_assumption_used_up_mes"
                                                                    : "popup_model_assumption_failure_mes"));
}

void UiAssumptionPopup::Welcome() {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    GameData::INSTANCE->coreData->userId = save.userId;
    save.loadAssetBundlesOnStartup = true;
    NotificationManager::Instance()->AllClearNotification();
    SaveDataManager::SaveLocalData();
    say(LocalizeHolder::INSTANCE->GetText("popup_model_assumption_success_mes"))
        ->SetUp({this, [this] { object.get<UiPopupScript>()->Close(); }});
}
