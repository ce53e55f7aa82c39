#include "mainscreen/MainStatus.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/PopupManager.h"
#include "ui/UiOkPopup.h"

COMPONENT(MainStatus, Component)
FIELDS(MainStatus, m_levelText, m_expText, m_coinText, m_jewelText, m_nextExpGaugeMask, nextWord)
HANDLERS(MainStatus, TextUpdate, OnXpChange)

// With what the level gives.
static std::string DigestOfNewLevel(int level) {
    Ref<Level> row = LevelHolder::INSTANCE->FindById(level);
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (int deco = row->lvup_field ? Deco::ID_HATAKE : row->lvup_deco) status->UpdateDeco(deco);
    return status->ConvertToHash();
}

void MainStatus::OnStarted() {
    mGaugeSize = m_nextExpGaugeMask->rect().size.x;
    TextUpdate();
    OnXpChange();
}

void MainStatus::TextUpdate() {
    m_levelText->text = std::to_string(UserDataManager::GetLevel());
    m_coinText->text = fillText("{0:N0}", {UserDataManager::GetCoin()});
    m_jewelText->text = fillText("{0:N0}", {UserDataManager::GetTotalJewel()});
    SetExp();
}

void MainStatus::SetExp() {
    bool isLast = !LevelHolder::INSTANCE->FindById(UserDataManager::GetLevel() + 1);
    nextWord->show(!isLast);
    m_expText->text = isLast ? "MAX" : fillText("{0:N0}", {UserDataManager::GetExpToNextLevel()});
    m_nextExpGaugeMask->resize({mGaugeSize * (isLast ? 1 : UserDataManager::GetExpToNextLevelRate()),
                                m_nextExpGaugeMask->rect().size.y});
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
