#include "features/production/UiReinforcementPopup.h"

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "farm/decos/ProductionDecoObject.h"
#include "features/production/ProductionManager.h"
#include "features/production/UiUpgradePopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(UiReinforcementPopup, Component)
FIELDS(UiReinforcementPopup, shop, uiGradeText, uiCoinText, uiXPText, uiTimeText, bonuses, promise)
HANDLERS(UiReinforcementPopup, OnBtnUpgrade)

void UiReinforcementPopup::SetUp(const Handle<ProductionDecoObject>& its) {
    facility = its;
    decoID = UserDataManager::GetDecoStockId(its->decoId);
    shop->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, its->decoId);
    SetText(UserDataManager::GetFunctionGrade(decoID));
}
void UiReinforcementPopup::SetText(int grade) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    const FoodFunctionUpgradeHolder& grades = *FoodFunctionUpgradeHolder::INSTANCE;
    uiGradeText->text = std::to_string(grade);
    bonuses->show(grade > 0);
    promise->show(grade == 0);
    uiCoinText->text = texts.GetText("common_plus_percentage", grades.GetCoinBonusSum(grade));
    uiXPText->text = texts.GetText("common_plus_percentage", grades.GetXpBonusSum(grade));
    uiTimeText->text = texts.GetText("common_minus_percentage", grades.GetTimeBonusSum(grade));
}

void UiReinforcementPopup::OnBtnUpgrade() {
    auto refuse = [](const std::string& key, int needed) {
        PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(key, needed);
    };
    int next = UserDataManager::GetFunctionGrade(decoID) + 1;
    Ref<FoodFunctionUpgrade> step = FoodFunctionUpgradeHolder::INSTANCE->FindById(next);
    if (!step) return refuse("popup_production_button_play_upgrade_max", 0);
    if (ProductionManager::Instance()->WorkshopOf(*facility).BoughtSlots() < step->required_slot_count)
        return refuse("popup_production_mes_upgrade_rule", step->required_slot_count);
    auto popup = PopupManager::Instance()->CreatePopup<UiUpgradePopup>(true);
    popup->onGradeUp.add({this, &UiReinforcementPopup::OnGradeUp});
    popup->SetUp(facility);
}

void UiReinforcementPopup::OnGradeUp() {
    int grade = UserDataManager::GetFunctionGrade(decoID);
    SetText(grade);
    auto done = PopupManager::Instance()->CreateOkPopup({this, [this, grade] { ShowNewLook(grade); }});
    done->SetTitleFromKey("popup_production_title_upgrade");
    done->SetBodyTextFromKey("popup_production_mes_upgrade_result",
                             LocalizeHolder::INSTANCE->GetDecoName(decoID), grade);
    auto badge = instantiate(findTemplate("GradeBadge"));
    badge->below<Text>()->text = std::to_string(grade);
    done->SetContent(badge);
}
void UiReinforcementPopup::ShowNewLook(int grade) {
    if (!FunctionArrangeConditionHolder::INSTANCE->FindArrangeFunctionGrade(decoID).has(grade)) return;
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(
        "popup_production_upgrade_unlocked_new_arrangement", LocalizeHolder::INSTANCE->GetDecoName(decoID));
}
