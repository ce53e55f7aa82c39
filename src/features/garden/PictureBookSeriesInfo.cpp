#include "features/garden/PictureBookSeriesInfo.h"

#include <algorithm>

#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"
#include "features/garden/PictureBookBranches.h"
#include "features/garden/PictureBookItem.h"
#include "features/garden/SecretFieldManager.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/ReceivedOkPopupContent.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/MoveIconLayer.h"

COMPONENT(PictureBookSeriesInfo, Component)
FIELDS(PictureBookSeriesInfo, pictureBookItemTemplate, lineTemplate, arrowTemplate, arrowColors, tree)

static constexpr float ROW_HEIGHT = 258, EDGE = 7;  // EDGE: gap between a cell and its stems
static float rowY(int grade) { return 643 - ROW_HEIGHT * float(grade); }

void PictureBookSeriesInfo::Setup(int seriesId) {
    for (const Handle<Object>& each : tree->children()) destroyNow(each);
    items = {};
    for (int grade = SecretFlower::SEED; grade <= SecretFlower::FLOWER; ++grade) AddRow(seriesId, grade);
    for (int grade = SecretFlower::SEED; grade < SecretFlower::FLOWER; ++grade) DrawBranches(seriesId, grade);
}

// ---- Cells
void PictureBookSeriesInfo::AddRow(int seriesId, int grade) {
    constexpr float NARROWEST = 300;
    List<Ref<SecretFlowerGrowth>> shown;
    for (const Ref<SecretFlowerGrowth>& growth :
         SecretFlowerGrowthHolder::INSTANCE->FindBySeriesAndGrade(seriesId, grade)) {
        Ref<SecretFlower> flower = SecretFlowerHolder::INSTANCE->FindById(growth->secret_flower_id);
        if (flower->list_target || SecretFieldManager::HasGrown(flower->id)) shown.add(growth);
    }
    // The rows widen with the grade: that of the flowers is as wide as the page.
    float width = std::max(object.rect().size.x * float(grade) / 4, NARROWEST);
    for (int i = 0; i < shown.size(); ++i) {
        Handle<PictureBookItem> cell = instantiate(pictureBookItemTemplate, tree);
        cell->object.name = "Form" + std::to_string(shown[i]->secret_flower_id);
        cell->object.position = {width * ((float(i) + 0.5f) / float(shown.size()) - 0.5f), rowY(grade)};
        SetUpCell(cell, shown[i]->secret_flower_id);
        items.set(shown[i]->id, cell);
    }
}
void PictureBookSeriesInfo::SetUpCell(const Handle<PictureBookItem>& cell, int secretFlowerId) {
    if (!SecretFieldManager::HasGrown(secretFlowerId)) return cell->ShowAsSecret();
    cell->ShowFlower(secretFlowerId);
    bool isRewarded = SecretFieldManager::HasReceivedGrownRewardOf(secretFlowerId);
    cell->imgRewardBadge->show(!isRewarded);
    if (isRewarded)
        cell->SetClickListener({cell.get(), &PictureBookItem::ShowSecretFlowerFormObservationPopup});
    else
        cell->SetClickListener({this, [this, cell] { start(ReceiveReward(cell)); }});
}

// ---- Stems
void PictureBookSeriesInfo::DrawBranches(int seriesId, int grade) {
    float middle = (rowY(grade) + rowY(grade + 1)) / 2;
    List<PictureBookBranch> branches =
        layBranches(SecretFlowerGrowthHolder::INSTANCE->FindBySeriesAndGrade(seriesId, grade));
    for (int i = branches.size(); i-- > 0;) DrawBranch(branches[i], middle);
}

// Several stems that lead to one form end side by side.
static float besideOthers(const SecretFlowerGrowth& from, int to) {
    constexpr float SPACE = 40;
    List<Ref<SecretFlowerGrowth>> all = SecretFlowerGrowthHolder::INSTANCE->FindPreviousSecretGrowthsOf(to);
    int place = 0;
    while (all[place]->id != from.id) ++place;
    return SPACE * (float(place) - float(all.size() - 1) / 2);
}
void PictureBookSeriesInfo::DrawBranch(const PictureBookBranch& branch, float middle) {
    Handle<PictureBookItem> from = items.get(branch.from->id);
    if (!from) return;
    float corner = middle + branch.height, edge = from->object.size.y / 2 + EDGE;
    auto draw = [&](const Handle<Image>& what, Vec2 at, float length) {
        Handle<Image> piece = instantiate(what, tree);
        piece->color = arrowColors[branch.color];
        piece->object.position = at;
        piece->object.size.y = length;
        return piece;
    };
    Vec2 start = from->object.position - Vec2{0, edge};
    float thickness = lineTemplate->object.size.x, left = start.x, right = start.x;
    for (int next : branch.from->next_candidates) {
        Handle<PictureBookItem> to = items.get(next);
        if (!to) continue;
        Vec2 end = to->object.position + Vec2{besideOthers(*branch.from, next), edge};
        draw(arrowTemplate, end, corner - end.y);
        left = std::min(left, end.x);
        right = std::max(right, end.x);
    }
    draw(lineTemplate, start, start.y - corner);
    if (left < right)
        draw(lineTemplate, {right + thickness / 2, corner}, right - left + thickness)->object.angle = -90;
}

// ---- Rewards
Routine PictureBookSeriesInfo::ReceiveReward(Handle<PictureBookItem> cell) {
    int count = setting("secret_field_bonus_item_amount_for_each");
    InputBlock block("picturebookkey");
    UserDataManager::AddItem(setting("function_upgrade_item_id"), count, false);
    ServerReply reply = SecretFieldManager::ReceivePictureBookItemReward(cell->Id());
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    SetUpCell(cell, cell->Id());
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    ShowReceived("picture_book_newitem_reward_get_title",
                 texts.GetText("picture_book_newitem_reward_get_body", texts.GetSecretFlowerName(cell->Id())),
                 count);
}

void PictureBookSeriesInfo::ReceiveSeriesCompleteReward(int seriesId, const Action<>& afterReceive) {
    start(ReceiveSeriesReward(seriesId, afterReceive));
}
Routine PictureBookSeriesInfo::ReceiveSeriesReward(int seriesId, Action<> afterReceive) {
    int count = setting("secret_field_bonus_item_amount_for_series");
    InputBlock block("picturebookkey");
    UserDataManager::AddItem(setting("function_upgrade_item_id"), count, false);
    ServerReply reply = SecretFieldManager::ReceivePictureBookSeriesCompleteReward(seriesId);
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    afterReceive();
    ShowReceived("picture_book_seriescomp_reward_get_title",
                 LocalizeHolder::INSTANCE->GetText("picture_book_seriescomp_reward_get_body"), count);
}

void PictureBookSeriesInfo::ShowReceived(const std::string& titleKey, const std::string& message, int count) {
    int item = setting("function_upgrade_item_id");
    auto popups = PopupManager::Instance();
    auto popup =
        popups->CreateOkPopup({this, [this, item, count] {
                                   MoveIconLayer::Instance()->MoveIcon({{.itemId = item,
                                                                         .num = count,
                                                                         .type = MoveIconType::Item,
                                                                         .startPosition = object.center()}});
                               }});
    popup->SetTitleFromKey(titleKey);
    auto content = popups->CreateReceivedOkPopupContent();
    content->Init(message, count, SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, item));
    popup->SetContent(content->object);
}
