#include "farm/decos/CropDecoObject.h"

#include <map>

#include "app/NotificationManager.h"
#include "app/SEManager.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Silhouette.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Templates.h"
#include "farm/decos/Effect.h"
#include "farm/decos/EffectManager.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/Tile.h"
#include "farm/services/RewardIcons.h"
#include "net/NetworkManager.h"
#include "net/wire/FarmApi.h"

COMPONENT(CropDecoObject, DecoObject)
FIELDS(CropDecoObject, plants, fallingSeed)

static std::int64_t duration(const ProductionItem& item) { return item.time * std::int64_t(1000); }

void CropDecoObject::OnCreated() {
    DecoObject::OnCreated();
    ShowNothing();
}

// ---- Growth
void CropDecoObject::OnPlaced() {
    if (!IsSetCrop()) return ShowNothing();
    item = ProductionItemHolder::INSTANCE->FindById(GetCropId());
    if (!item) logWarning("unknown crop " + std::to_string(GetCropId()) + " in " + DataToString());
    endTime = GetTile()->data->cropTime;
    startTime = endTime - (item ? duration(*item) : 0);
    UpdateCropImage(0);
    OnUpdate();
}

bool CropDecoObject::CreateCrop(int cropId) {
    Ref<ProductionItem> wanted = ProductionItemHolder::INSTANCE->FindById(cropId);
    if (IsSetCrop() || !GetTile() || !wanted) return false;
    item = wanted;
    startTime = CommonUtil::DeviceTime();
    endTime = startTime + duration(*item);
    GetTile()->SetCrop(cropId, endTime);
    UpdateCropImage(0);
    DropSeed();
    SEManager::Play(SE_TRACK::CROP_PLANT);
    Notification();
    return true;
}

void CropDecoObject::OnUpdate() {
    if (level == RIPE || !IsSetCrop()) return;
    std::int64_t left = GetToCompleteTime();
    if (left <= 0)
        UpdateCropImage(RIPE);
    else if (level == 0 && item && left < item->time / 2 * std::int64_t(1000))
        UpdateCropImage(1);
}

// The animation of a crop: the one that all share, with this crop's picture as its first part. Null without a
// picture.
static Ref<AnimationSet> growing(int cropId, int level) {
    static std::map<std::string, Ref<AnimationSet>> made;
    std::string name = "crop_" + std::to_string(cropId) + "_" + std::to_string(level + 1);
    Ref<AnimationSet>& set = made[name];
    if (Ref<Sprite> picture = set ? nullptr : findSprite(name)) {
        set = make<AnimationSet>(*findAnimations("growing_crop"));
        set->skins[""].parts[0].sprite = picture;
    }
    return set;
}
void CropDecoObject::UpdateCropImage(int to) {
    level = to;
    plants->animations = growing(GetCropId(), level);
    plants->object.show(bool(plants->animations));
    if (plants->animations) {
        plants->play("idle");
        plants->jump(randomFloat(0, 10));
    }
    bool isWet = GetCropId() == RICE && level != RIPE;
    object.get<Image>()->sprite = sprite("deco_" + std::to_string(decoId) + (isWet ? "_paddy" : ""));
    if (level == RIPE && !effect)
        effect = EffectManager::CreateEffect({.effectType = EffectType::KirakiraLoop,
                                              .parent = plants->object.parent(),
                                              .sortingOrder = -1});  // -1: the order of the plants
}
void CropDecoObject::ShowNothing() {
    level = 0;
    item = nullptr;
    plants->object.hide();
    object.get<Image>()->sprite = sprite("deco_" + std::to_string(decoId));
    if (effect) destroy(effect->object);
    effect = nullptr;
}

void CropDecoObject::DropSeed() {
    Handle<Image> seed = instantiate(fallingSeed, object, [](Object& made) { made.show(); });
    seed->sprite = findSprite("item_" + std::to_string(GetCropId()));
    Handle<Object> falling = seed->object;
    tween()
        .to(falling, &Object::position, {0, 0}, 1)
        .ease(Ease::InQuad)
        .with(falling, &Object::scale, {0.5f, 0.5f}, 1)
        .with(seed, &Drawing::color, onlyAlpha(0), 1)
        .ease(Ease::InCubic)
        .call({falling.get(), [falling] { destroy(falling); }});
}

// ---- Harvest
// A copy of the plants hops out of the ground, since something else may grow here at once.
void CropDecoObject::PopPlants() const {
    if (!plants->object.active()) return;
    Handle<Object> leaving = instantiate(plants, plants->object.parent())->object;
    tween()
        .to(leaving, &Object::scale, {1.25f, 1.25f}, 0.1f)
        .ease(Ease::OutQuad)
        .with(leaving, &Object::position, onlyY(leaving->position.y + 34), 0.1f)
        .ease(Ease::OutQuad)
        .to(leaving, &Object::scale, {0, 0}, 0.16f)
        .ease(Ease::InQuad)
        .call({leaving.get(), [leaving] { destroy(leaving); }});
}

Ref<UpdatedStatus> CropDecoObject::Harvest(bool isDoubled) {
    int cropId = GetCropId(), pieces = isDoubled ? 2 : 1, xp = item ? item->xp : 0;
    GetTile()->Harvest();
    UserDataManager::AddItem(cropId, pieces, false);  // false: CropHarvest reports the harvest to the quests
    UserDataManager::AddExp(xp);
    Vec2 top = object.toWorld({0, float(GetSize() * IsoGrid::HEIGHT / 2)});
    // A crop that has left the tables has no picture.
    if (item) service<RewardIcons>().FlyHarvest(cropId, pieces, xp, top);
    SEManager::Play(SE_TRACK::CROP_HARVEST);
    PopPlants();
    ShowNothing();

    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->UpdateItem(cropId);
    return status;
}

bool CropDecoObject::IsSetCrop() const { return GetTile() && GetTile()->IsSetCrop(); }
int CropDecoObject::GetCropId() const { return GetTile() ? GetTile()->CropId() : 0; }
std::int64_t CropDecoObject::GetToCompleteTime() const { return endTime - CommonUtil::DeviceTime(); }
float CropDecoObject::GetProgressValue() const {
    return item && item->time ? 1 - float(GetToCompleteTime()) / float(duration(*item)) : 1;
}

// ---- Shortening: the crop is ripe in the next frame
void CropDecoObject::JustShorteningCropTime() {
    startTime = endTime = 0;
    if (GetTile()) GetTile()->data->cropTime = 0;
    Notification();
}
void CropDecoObject::ShorteningCropTimeWithJewel(int currentJewel, std::int64_t calcTime, int usedJewels) {
    JustShorteningCropTime();
    UpdatedStatus status;
    status.jewel = currentJewel;
    ShortenSeedGrowthReq request;
    request.updatedStatus = status.ConvertToHash();
    request.shortenedAt = calcTime;
    request.itemId = GetCropId();
    request.jewels = usedJewels;
    request.x = GetGridX();
    request.y = GetGridY();
    if (auto network = NetworkManager::Instance()) network->ShortenSeedGrowth(request);
}
void CropDecoObject::ShorteningCropTimeWithVideo() {
    if (GetToCompleteTime() <= 0) return;
    JustShorteningCropTime();
    ShortenSeedGrowthWithVideoReq request;
    request.x = GetGridX();
    request.y = GetGridY();
    if (auto network = NetworkManager::Instance()) network->ShortenSeedGrowthWithVideo(request);
}
void CropDecoObject::Notification() {
    if (auto notifications = NotificationManager::Instance())
        notifications->ReserveNotification(NotificationManager::NotificationType::COMPLETE_PRODUCE,
                                           UserDataManager::GetLastCropCompleteTime());
}

// ---- Look: the field lies on the ground, what grows in it stands
void CropDecoObject::SetSortingOrder() {
    DecoObject::SetSortingOrder();
    Sorting().sortingLayer = SortingLayer::GroundLayer;
    Canvas& crop = *plants->object.parent()->get<Canvas>();
    crop.sortingLayer = SortingLayer::DecoLayer;
    crop.order = GetSortingOrder();
}
bool CropDecoObject::IsPlantAt(Vec2 world) const {
    return plants->object.active() && isPaintedAt(*plants, plants->object.toOwn(world));
}
bool CropDecoObject::IsPictureAt(Vec2 world) const {
    return DecoObject::IsPictureAt(world) || IsPlantAt(world);
}
const Canvas& CropDecoObject::SortingAt(Vec2 world) const {
    return IsPlantAt(world) ? *plants->object.parent()->get<Canvas>() : DecoObject::SortingAt(world);
}
void CropDecoObject::SetMoveLayer() {
    Canvas& crop = *plants->object.parent()->get<Canvas>();
    Sorting().sortingLayer = crop.sortingLayer = SortingLayer::MoveLayer;
    crop.order = Sorting().order + 1;
}
