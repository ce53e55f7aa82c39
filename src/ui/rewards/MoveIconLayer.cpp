#include "ui/rewards/MoveIconLayer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "core/EventList.h"
#include "core/services/ShownBalances.h"
#include "core/services/ShownPoints.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Random.h"
#include "engine/draw/DrawnScene.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Motion.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"
#include "ui/rewards/MoveItemIcon.h"
#include "ui/services/RewardPlace.h"

COMPONENT(MoveIconLayer, Component)
FIELDS(MoveIconLayer, itemAreaIcon, menuAreaIcon, shopAreaIcon, targetJewelIcon, targetCoinIcon, targetXpIcon,
       itemIconTemplate, itemNumTextTemplate)

static constexpr float betweenEntries = 0.75f, betweenPieces = 0.05f, flightSeconds = 1;

void MoveIconLayer::OnCreated() { CheckInstanceNull(); }

// ---- places
Vec2 MoveIconLayer::OnLayer(Handle<Camera> shownBy, Vec2 world) const {
    auto own = DrawnScene::current().cameraOf(object);
    if (!own || !shownBy) return object.toOwn(world);
    return object.toOwn(own->toWorld(shownBy->toScreen(world)));
}

Vec2 MoveIconLayer::StartOf(const MoveIconData& entry) const {
    auto farm = entry.isFarmObject ? findTagged("FarmCameraTag") : nullptr;
    Vec2 start = OnLayer(farm ? farm->get<Camera>() : nullptr, entry.startPosition);
    constexpr float EDGE = 60;  // icons start this far from the sides, to be seen whole
    Rect screen = object.rect();
    if (screen.size.x > 2 * EDGE) start.x = std::clamp(start.x, screen.min.x + EDGE, screen.max().x - EDGE);
    return start;
}

Handle<Object> MoveIconLayer::CounterOf(MoveIconType type) const {
    switch (type) {
        case MoveIconType::Coin: return targetCoinIcon;
        case MoveIconType::Jewel: return targetJewelIcon;
        case MoveIconType::Xp: return targetXpIcon;
        case MoveIconType::Item:
        case MoveIconType::Deco:
        case MoveIconType::CharaDress: return itemAreaIcon;
        case MoveIconType::Card:
        case MoveIconType::ProfileIcon: return menuAreaIcon;
        case MoveIconType::SubscriptionPoint:
        case MoveIconType::RecyclePoint: return shopAreaIcon;
        default: return nullptr;
    }
}
Vec2 MoveIconLayer::TargetOf(const MoveIconData& entry) const {
    if (auto counter = CounterOf(entry.type)) return object.toOwn(counter->world());
    switch (entry.type) {
        case MoveIconType::Heart:
        case MoveIconType::ProdEventPoint:
        case MoveIconType::Quest: return object.toOwn(rewardPlace(entry.type)->Target());
        default: return object.toOwn(entry.targetPosition);
    }
}

void MoveIconLayer::Bounce(const Handle<Object>& counter) {
    if (!counter) return;
    Tween& bounce = bounces[counter.get()];
    bounce.finish();
    bounce = tween().run(counter, 0.4f, punch(counter, {0.25f, 0.25f}));
}

void MoveIconLayer::Arrive(const MoveIconData& entry, int amount) {
    Bounce(CounterOf(entry.type));
    switch (entry.type) {
        case MoveIconType::Coin: return service<ShownBalances>().AddCoins(amount);
        case MoveIconType::Jewel: return service<ShownBalances>().AddJewels(amount);
        case MoveIconType::Xp: return service<ShownBalances>().AddXp(amount);
        case MoveIconType::SubscriptionPoint: return service<ShownPoints>().AddPoints(amount);
        case MoveIconType::RecyclePoint: return service<ShownPoints>().AddRecyclePoints(amount);
        case MoveIconType::Item: return EventList::Raise(&EventList::AddToUIItemCount, entry.itemId, amount);
        case MoveIconType::Deco: return EventList::Raise(&EventList::AddToUIDecoCount, entry.itemId, amount);
        case MoveIconType::CharaDress:
            return EventList::Raise(&EventList::AddToUICharaDress, entry.itemId, amount);
        case MoveIconType::Card: return EventList::Raise(&EventList::OnUICardAdd);
        default: return rewardPlace(entry.type)->OnArrive(entry.itemId, amount);
    }
}

// ---- flights
void MoveIconLayer::MoveIcon(const List<MoveIconData>& entries) {
    List<MoveIconData> moving;  // placed now: what they come from may be gone when it is their turn
    for (MoveIconData each : entries) {
        if (!each.num || each.type == MoveIconType::Invalid) continue;
        each.startPosition = StartOf(each);
        if (each.type == MoveIconType::Card || each.type == MoveIconType::ProfileIcon) each.num = 1;
        moving.add(each);
    }
    if (!IsMoving()) launches.clear();
    launches.add(start(DoMoveIcon(moving)));
}

bool MoveIconLayer::IsMoving() const {
    for (const Routine& launch : launches)
        if (launch.running()) return true;
    return bool(object.below<MoveItemIcon>());
}
void MoveIconLayer::WhenLanded(const Action<>& next) {
    start(AwaitLanding([] { return false; }, next));
}
void MoveIconLayer::HurryUntil(const Func<bool()>& isThere, const Action<>& next) {
    isHurried = true;
    start(AwaitLanding(isThere, next));
}
Routine MoveIconLayer::AwaitLanding(Func<bool()> isThere, Action<> next) {
    co_await until([this, isThere] { return isThere() || !IsMoving(); });
    isHurried = false;
    next();
}
Wait MoveIconLayer::Pause(float seconds) const {
    return until([this, end = frame.time + seconds] { return isHurried || frame.time >= end; });
}

Routine MoveIconLayer::DoMoveIcon(List<MoveIconData> entries) {
    for (const MoveIconData& entry : entries) {
        if (entry.delay > 0) co_await Pause(entry.delay);
        if (IsMainItem(entry.type))
            co_await MainItemMove(entry);
        else
            start(MoveObject(CreateObject(entry), entry));
        if (entry.moveType != MoveIconData::MoveType::Production) co_await Pause(betweenEntries);
    }
}

Handle<MoveItemIcon> MoveIconLayer::CreateObject(const MoveIconData& entry) {
    auto icon = instantiate(itemIconTemplate, object);
    icon->SetType(entry.type, entry.itemId);
    icon->object.moveLocal(entry.startPosition);
    return icon;
}

Routine MoveIconLayer::MoveObject(Handle<MoveItemIcon> icon, MoveIconData entry) {
    icon->SetItemNum(entry.num);
    icon->SetSortingOrder(entry.sortingOrder ? entry.sortingOrder : icon->object.index() + 10);
    Vec2 to = icon->object.position + TargetOf(entry) - entry.startPosition;
    Tween flight = tween();
    if (entry.moveType == MoveIconData::MoveType::Production)
        PopUpAndFly(flight, *icon, to);
    else
        flight.wait(0.5f).to(icon->object, &Object::position, to, flightSeconds).ease(Ease::InQuart);
    while (icon && !entry.dropCondition() && flight.running()) co_await nextFrame();
    if (!icon) co_return;
    if (flight.finished()) {
        icon->PlaySE();
        Arrive(entry, entry.num);
    }
    destroyNow(icon->object);
}

// Players harvest a thousand times, so these icons don't wait for each other: all of one sweep fly together.
// Each flies sideways faster at first, and up or down later, which makes a curve.
void MoveIconLayer::PopUpAndFly(Tween& flight, MoveItemIcon& icon, Vec2 to) {
    constexpr float POP = 0.16f, FLIGHT = 0.65f;
    Object& it = icon.object;
    it.scale = {0.4f, 0.4f};
    flight.to(it, &Object::scale, {1.15f, 1.15f}, POP)
        .ease(Ease::OutQuad)
        .with(it, &Object::position, onlyY(it.position.y + 40), POP)
        .ease(Ease::OutQuad)
        .to(it, &Object::position, onlyX(to.x), FLIGHT)
        .ease(Ease::InOutQuad)
        .with(it, &Object::position, onlyY(to.y), FLIGHT)
        .ease(Ease::InCubic)
        .with(it, &Object::scale, {0.8f, 0.8f}, FLIGHT)
        .ease(Ease::InQuad);
}

// ---- coins and jewels
List<int> MoveIconLayer::SplitAmount(int amount) {
    List<int> pieces;
    if (amount < 0) pieces.add(amount);
    for (int each = std::max(amount / 10, 1); amount > 0; amount -= each) pieces.add(std::min(each, amount));
    return pieces;
}

Routine MoveIconLayer::MainItemMove(MoveIconData entry) {
    ShowAmount(entry);
    bool sounds = true;
    for (int amount : SplitAmount(entry.num)) {
        Launch(entry, amount, sounds);
        if (entry.type == MoveIconType::Jewel) sounds = false;
        co_await Pause(betweenPieces);
    }
}

void MoveIconLayer::ShowAmount(const MoveIconData& entry) {
    auto label = instantiate(itemNumTextTemplate, object);
    label->text = LocalizeHolder::INSTANCE->GetText("common_number_plus", entry.num);
    Object& o = label->object;
    o.moveLocal(entry.startPosition);
    tween()
        .to(o, &Object::position, onlyY(o.position.y + 25), 1)
        .ease(Ease::Linear)
        .to(o, &Object::position, onlyY(o.position.y + 75), 0.5f)
        .ease(Ease::Linear)
        .with(label, &Drawing::color, onlyAlpha(0), 0.5f)
        .call({label, [label] { destroy(label->object); }});
}

void MoveIconLayer::Launch(const MoveIconData& entry, int amount, bool sounds) {
    auto piece = CreateObject(entry);
    piece->picture->color.a = 0;
    float angle = float(randomInt(0, 360)) * std::numbers::pi_v<float> / 180, radius = randomFloat(50, 100);
    Vec2 from = piece->object.position, way = TargetOf(entry) - entry.startPosition;
    tween()
        .to(piece->object, &Object::position, from + Vec2{std::cos(angle), std::sin(angle)} * radius, 0.35f)
        .ease(Ease::OutCirc)
        .with(piece->picture, &Drawing::color, onlyAlpha(1), 0.1f)
        .ease(Ease::OutQuart)
        .to(piece->object, &Object::position, from + way, flightSeconds)
        .ease(Ease::InQuart)
        .call({piece, [this, piece, entry, amount, sounds] {
                   if (sounds) piece->PlaySE();
                   Arrive(entry, amount);
                   destroy(piece->object);
               }});
}
