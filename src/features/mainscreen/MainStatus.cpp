#include "features/mainscreen/MainStatus.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(MainStatus, Component)
FIELDS(MainStatus, levelText, expText, coinText, jewelText, nextExpGaugeMask, nextWord)
HANDLERS(MainStatus, TextUpdate, OnXpChange)

// With what the level gives.
static std::string DigestOfNewLevel(int level) {
    Ref<Level> row = LevelHolder::INSTANCE->FindById(level);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (int deco = row->lvup_field ? Deco::ID_HATAKE : row->lvup_deco) status->UpdateDeco(deco);
    return status->ConvertToHash();
}

void MainStatus::OnStarted() {
    gaugeSize = nextExpGaugeMask->rect().size.x;
    TextUpdate();
    OnXpChange();
}

void MainStatus::TextUpdate() {
    levelText->text = std::to_string(UserDataManager::GetLevel());
    coinText->text = fillText("{0:N0}", {UserDataManager::GetCoin()});
    jewelText->text = fillText("{0:N0}", {UserDataManager::GetTotalJewel()});
    SetExp();
}

void MainStatus::SetExp() {
    bool isLast = !LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel() + 1);
    nextWord->show(!isLast);
    expText->text = isLast ? "MAX" : fillText("{0:N0}", {UserDataManager::GetExpToNextLevel()});
    nextExpGaugeMask->resize({gaugeSize * (isLast ? 1 : UserDataManager::GetExpToNextLevelRate()),
                              nextExpGaugeMask->rect().size.y});
}

void MainStatus::OnXpChange() {
    while (LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel() + 1) &&
           UserDataManager::GetExpToNextLevel() <= 0)
        RaiseLevel();
    TextUpdate();
}

void MainStatus::RaiseLevel() {
    UserDataManager::CheckLevelUp(true);
    LevelUpReq request;
    request.newLv = UserDataManager::GetLevel();
    request.updatedStatus = DigestOfNewLevel(request.newLv);
    NetworkManager::Instance()->IncreasePlayerLevel(request, {});
    auto& texts = *LocalizeHolder::INSTANCE;
    auto popup = PopupManager::Instance()->CreatePopup<UiOkPopup>(false);
    popup->SetTitle(texts.GetText("status_level_up_title"));
    popup->SetBodyText(texts.GetText("status_level_up_mes", request.newLv));
}
