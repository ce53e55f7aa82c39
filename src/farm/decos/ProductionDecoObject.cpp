#include "farm/decos/ProductionDecoObject.h"

#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/SpriteAnimation.h"
#include "farm/decos/Bobbing.h"
#include "farm/decos/EffectManager.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/grid/Tile.h"
#include "farm/services/Facilities.h"
#include "net/NetworkManager.h"
#include "net/wire/ProductionApi.h"

COMPONENT(ProductionDecoObject, AnimationDecoObject)
FIELDS(ProductionDecoObject, buildSprite, buildCompleteSprite, productionCompleteArea)

// A variant works like its base deco, and has no row of its own.
Ref<ProductionBase> ProductionDecoObject::Base() const {
    Ref<FunctionArrangeCondition> variant = FunctionArrangeConditionHolder::INSTANCE->FindByDecoId(decoId);
    return ProductionBaseHolder::INSTANCE->FindById(variant ? variant->base_deco_id : decoId);
}
ProductionType ProductionDecoObject::GetProductionType() const {
    return Base() ? Base()->type : ProductionType::None;
}

// The record of its building keeps the deco that was bought, whatever variant of it stands there now.
PlacedDeco ProductionDecoObject::BuildingSite() const {
    PlacedDeco site = Placed();
    for (int variant : DecoHolder::INSTANCE->FindArrangeDecoIds(UserDataManager::GetDecoBaseId(decoId))) {
        site.decoId = variant;
        if (grid->Records().BuildEndTime(site) != UserDataManager::NO_TIME) return site;
    }
    return Placed();
}

void ProductionDecoObject::SetUp(const TileData& data) {
    AnimationDecoObject::SetUp(data);
    ShorteningBuildTimeProcess();
    if (grid->Records().IsUnderBuild(BuildingSite()))
        BuildStart();
    else
        ShowWork();
    if (grid->Records().IsOwn()) service<Facilities>().Add(this);
}
void ProductionDecoObject::ShowAsNew() {
    startTime = endTime = UserDataManager::NO_TIME;
    buildSprite->hide();
    Animation().object.show();
    ProductionEnd();
}
void ProductionDecoObject::OnDestroyed() { service<Facilities>().Remove(this); }

void ProductionDecoObject::TouchDeco() {
    PlayTouchAnimation();
    if (state == State::BuildAlready)
        BuildEnd();
    else if (state != State::Build && Base())
        service<Facilities>().OpenPanel(*this);
}

bool ProductionDecoObject::IsSignAt(Vec2 world) const {
    auto covers = [world](const Handle<Object>& what) {
        return what && what->active() && what->rect().has(what->toOwn(world));
    };
    return covers(buildCompleteSprite) ||
           (productionCompleteArea->childCount() && covers(productionCompleteArea->child(0)));
}

// ---- Building
void ProductionDecoObject::SetBuildTimeAndStart() {
    startTime = CommonUtil::DeviceTime();
    endTime = startTime + (Base() ? Base()->build_time * std::int64_t(1000) : 0);
    Ref<ProductionFacilityData> record = make<ProductionFacilityData>();
    record->decoId = decoId;
    record->x = GetGridX();
    record->y = GetGridY();
    record->grade = UserDataManager::GetFunctionGrade(decoId);
    record->buildStartTime = startTime;
    record->buildEndTime = endTime;
    UserDataManager::AddProductionBuildTime(record);
    BuildStart();
}
void ProductionDecoObject::BuildStart() {
    state = State::Build;
    buildSprite->show();
    Animation().object.hide();
    if (grid->Records().IsOwn()) service<Facilities>().ShowBuildProgress(this);
}
void ProductionDecoObject::BuildAlready() {
    state = State::BuildAlready;
    SetBuildCompleteIconHide(false);
}
void ProductionDecoObject::BuildEnd() {
    UserDataManager::ProductionBuildEnd(BuildingSite());
    CompleteBuildFacilityReq request;
    request.x = GetGridX();
    request.y = GetGridY();
    if (auto network = NetworkManager::Instance()) network->CompleteBuildFacility(request, decoId);
    SetBuildCompleteIconHide(true);
    buildSprite->hide();
    Animation().object.show();
    SEManager::Play(SE_TRACK::RANK_UP_ANIM);
    EffectManager::CreateEffect({.effectType = EffectType::KirakiraSplash,
                                 .parent = object,
                                 .sortingOrder = GetSortingOrder() + 1,
                                 .isLoop = false});
    ShowWork();
}

void ProductionDecoObject::SetBuildCompleteIconHide(bool hide) {
    if (!grid->Records().IsOwn() || state != State::BuildAlready) return;
    bobbing.finish();
    buildCompleteSprite->show(!hide);
    if (hide) return;
    bobbing = bob(buildCompleteSprite);
}

// The record stays until the player has opened the building: if the farm is built anew before that, the
// building still waits for its tap.
void ProductionDecoObject::ShorteningBuildTime(int currentJewel, std::int64_t calcTime) {
    startTime = endTime = CommonUtil::DeviceTime();
    ProductionFacilityData finished;
    finished.decoId = BuildingSite().decoId;
    finished.x = GetGridX();
    finished.y = GetGridY();
    finished.buildStartTime = startTime;
    finished.buildEndTime = endTime;
    UserDataManager::ChangeProductionBuildTime(finished);
    UpdatedStatus status;
    status.jewel = currentJewel;
    ShortenBuildFacilityReq request;
    request.updatedStatus = status.ConvertToHash();
    request.shortenedAt = calcTime;
    request.x = GetGridX();
    request.y = GetGridY();
    if (auto network = NetworkManager::Instance()) network->ShortenBuildFacility(request);
}
void ProductionDecoObject::ShorteningBuildTimeProcess() {
    startTime = grid->Records().BuildStartTime(BuildingSite());
    endTime = grid->Records().BuildEndTime(BuildingSite());
}
std::int64_t ProductionDecoObject::GetToCompleteTime() const { return endTime - CommonUtil::DeviceTime(); }
float ProductionDecoObject::GetProgressValue() const {
    int seconds = Base() ? Base()->build_time : 0;
    return seconds ? 1 - float(GetToCompleteTime()) / 1000 / float(seconds) : 1;
}

// ---- Production
bool ProductionDecoObject::IsProduction() const {
    if (state == State::Build || state == State::BuildAlready) return false;
    Ref<ProductionData> data = grid->Records().Production(GetProductionType(), GetGridX(), GetGridY());
    return data && data->slots &&
           data->slots.find([](const Ref<ProductionSlot>& slot) { return slot->itemID != 0; });
}
void ProductionDecoObject::ShowWork() {
    state = State::Idle;
    if (IsProduction()) state = State::Production;
    SetAnimation(state == State::Production ? "production" : "idle");
}
void ProductionDecoObject::OnProductionStart() {
    if (IsProduction()) ShowWork();
}
void ProductionDecoObject::ProductionEnd() {
    state = State::Idle;
    SetAnimation("idle");
}

void ProductionDecoObject::OnUpdate() {
    if (state == State::Build && GetToCompleteTime() <= 0) BuildAlready();
}

Handle<Drawing> ProductionDecoObject::Picture() const {
    return buildSprite->shown() ? buildSprite->get<Drawing>() : AnimationDecoObject::Picture();
}
void ProductionDecoObject::Flip() {
    AnimationDecoObject::Flip();
    // What is written on them stays readable.
    buildCompleteSprite->scale = productionCompleteArea->scale = {IsFlip() ? -1.f : 1.f, 1};
}
