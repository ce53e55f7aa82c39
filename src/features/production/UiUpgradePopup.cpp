#include "features/production/UiUpgradePopup.h"

#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "farm/decos/ProductionDecoObject.h"
#include "features/items/CanPay.h"
#include "features/items/UiProductionMaterialInfo.h"
#include "net/NetworkManager.h"
#include "net/wire/ProductionApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiUpgradePopup, Component)
FIELDS(UiUpgradePopup, nowGrade, nextGrade, coinLine, xpLine, timeLine, oreCostGroup, hammerCostGroup,
       shovelCostGroup, gainColor, onGradeUp)
HANDLERS(UiUpgradePopup, OnBtnUpgradeDecision)

using Grade = FoodFunctionUpgrade;

void UiUpgradePopup::SetUp(const Handle<ProductionDecoObject>& its) {
    facility = its;
    decoID = UserDataManager::GetDecoStockId(its->decoId);
    const FoodFunctionUpgradeHolder& grades = *FoodFunctionUpgradeHolder::INSTANCE;
    int now = UserDataManager::GetFunctionGrade(decoID), next = now + 1;
    nowGrade->text = std::to_string(now);
    nextGrade->text = std::to_string(next);
    ShowBonus(*coinLine, "common_plus_percentage", grades.GetCoinBonusSum(now), grades.GetCoinBonusSum(next));
    ShowBonus(*xpLine, "common_plus_percentage", grades.GetXpBonusSum(now), grades.GetXpBonusSum(next));
    ShowBonus(*timeLine, "common_minus_percentage", grades.GetTimeBonusSum(now),
              grades.GetTimeBonusSum(next));
    Ref<Grade> step = grades.FindById(next);
    ShowCost(*oreCostGroup, Grade::GetOreItemId(), step->required_item_num);
    ShowCost(*hammerCostGroup, Grade::GetHammerItemId(), step->required_hammer_num);
    ShowCost(*shovelCostGroup, Grade::GetShovelItemId(), step->required_shovel_num);
}
void UiUpgradePopup::ShowBonus(const Object& line, const std::string& textKey, int now, int next) const {
    line.find("Now")->get<Text>()->text =
        LocalizeHolder::INSTANCE->GetText(now ? textKey : "common_percentage", now);
    Text& after = *line.find("Next")->get<Text>();
    after.text = LocalizeHolder::INSTANCE->GetText(textKey, next);
    if (next > now) after.color = gainColor;
}
void UiUpgradePopup::ShowCost(UiProductionMaterialInfo& cost, int itemId, int count) {
    cost.object.show(count > 0);
    if (count > 0) cost.SetUp(itemId, count);
}

void UiUpgradePopup::OnBtnUpgradeDecision() {
    if (!upgrading.running()) upgrading = start(ProcessFunctionGradeUp());
}
Routine UiUpgradePopup::ProcessFunctionGradeUp() {
    FunctionUpGradesReq request;
    request.grade = UserDataManager::GetFunctionGrade(decoID) + 1;
    Map<int, int> costs =
        FoodFunctionUpgradeHolder::INSTANCE->FindById(request.grade)->GetUpgradeRequiredItemCosts();
    if (!canPay(costs, 0, {this, &UiUpgradePopup::OnBtnUpgradeDecision})) co_return;
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    for (auto [id, count] : costs) {
        UserDataManager::UseItem(id, count);
        status->UpdateItem(id);
    }
    UserDataManager::SetFunctionGrade(decoID, request.grade);
    request.updatedStatus = status->ConvertToHash();
    request.x = facility->GetGridX();
    request.y = facility->GetGridY();

    InputBlock block("functionUpgrade");
    ServerReply reply = NetworkManager::Instance()->UpGradeFunction(request);
    co_await reply;
    if (!reply.ok()) co_return;  // the game goes back to its title
    co_await block.ReleaseAndWait();
    onGradeUp.raise();
    object.get<UiPopupScript>()->Close();
}
