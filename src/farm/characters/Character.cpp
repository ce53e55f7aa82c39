#include "farm/characters/Character.h"

#include <algorithm>

#include "core/tables/CharaHolder.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Random.h"
#include "engine/draw/Canvas.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/characters/CharacterManager.h"
#include "farm/characters/ProbabilityCalculator.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"

COMPONENT(Character, Component)
FIELDS(Character, figure)

int Character::GetCharacterId() const { return chara->id; }
GridController& Character::Grid() const { return *manager->grid; }
Canvas& Character::Sorting() const { return *object.get<Canvas>(); }
void Character::SetHide(bool hide) { figure->object.show(!hide); }

void Character::SetAnimation(MoveDirection to, const std::string& name) {
    if (facing != to || animationName != name) Play(to, name);
}
Wait Character::Play(MoveDirection to, const std::string& name) {
    facing = to;
    animationName = name;
    return figure->SetAnimation(facing, name);
}
Wait Character::Fade(float alpha) { return fading = tween().to(Sorting(), &Canvas::alpha, alpha, 0.5f); }

// ---- Place
void Character::SetPosition(Cell to, bool isFlip) {
    cell = to;
    SetEnterGridPosition(to, 1);
    endCell = cell;
    object.moveLocal(IsoGrid::ToWorld(cell));
    SetAnimation(isFlip ? MoveDirection::ForwardLeft : MoveDirection::ForwardRight, "idle");
    SetSortingOrder();
}

// Moves `cell` to the first free one on the border of a square, `size` cells wide and with `base` as its
// corner nearest to the viewer, or else of the next larger squares around it. Each border is searched from
// its nearest corner.
void Character::SetEnterGridPosition(Cell base, int size) {
    auto take = [this](Cell at) { return Grid().IsEnterTile(at) && (cell = at, true); };
    for (int ring = 0;; ++ring) {
        int last = size + 2 * ring - 1;
        Cell front = base + Cell{ring, ring}, back = front - Cell{last, last};
        for (int k = 0; k <= last; ++k)
            if (take({front.x, front.y - k}) || take({front.x - k, front.y})) return;
        for (int k = 0; k <= last; ++k)
            if (take({front.x - k, back.y}) || take({back.x, front.y - k})) return;
        if (back.x < 0 && back.y < 0 && front.x >= IsoGrid::NUM_X && front.y >= IsoGrid::NUM_Y) return;
    }
}
void Character::SetLinkEndGrid(const DecoObject& deco) {
    int size = deco.GetSize();
    SetEnterGridPosition(deco.GetGrid() + Cell{size, size}, size + 2);
}
void Character::ResetPosition() {
    object.moveLocal(IsoGrid::ToWorld(cell));
    direction = {};
    endCell = cell;
    UpdateSortingOrder(cell);
}

// Just behind a deco on the same line of the screen.
void Character::SetSortingOrder() { Sorting().order = IsoGrid::DrawingOrder(endCell, 1) - 1; }

// Characters on one line of the screen lie behind those that stand lower.
void Character::UpdateSortingOrder(Cell at) {
    int depth = at.x + at.y, behind = 0;
    for (const Handle<Character>& other : manager->GetCharacterList())
        if (other != this && other->endCell.x + other->endCell.y == depth &&
            other->object.world().y < object.world().y)
            ++behind;
    bool walksAway = direction.x + direction.y < 0;  // then it is still partly on the nearer cell
    Sorting().order = IsoGrid::DrawingOrder(depth) - behind + (walksAway ? 5 : 0);
}

// ---- Walk
void Character::OnEnabled() {
    if (isWalking || state != State::IDLE)
        ResetCharacter();  // it was hidden together with its farm, which ended what it did
}
void Character::MoveStart() {
    isWalking = true;
    if (!object.active()) return;
    if (walking.running())
        walking.resume();
    else
        walking = start(Walk());
}
void Character::MovePause() {
    StopAction();
    isWalking = false;
    walking.pause();
    SetAnimation(ForwardOf(facing), "idle");
}
void Character::MoveEnd() {
    StopAction();
    isWalking = false;
    walking.stop();
    walking = {};
    SetAnimation(ForwardOf(facing), "idle");
}
void Character::ResetCharacter() {
    MoveEnd();
    ResetPosition();
    MoveStart();
}

Routine Character::Walk() {
    if (standsFirst > 0) co_await seconds(std::exchange(standsFirst, 0.f) + randomFloat(0, 3));
    while (true) {
        co_await MoveProcess();
        if (CanRest()) {
            action = start(Rest());
            co_await action;
        } else {
            co_await seconds(randomFloat(chara->wait_min_time, chara->wait_max_time));
        }
    }
}

// Two or three legs of up to three cells.
Routine Character::MoveProcess() {
    for (int legs = randomInt(2, 4); legs > 0; --legs) {
        int steps = ChooseLeg();
        if (!steps && !Grid().IsEnterTile(cell)) co_await StepAside();
        MoveDirection to = direction.y < 0   ? MoveDirection::BackwardRight
                           : direction.y > 0 ? MoveDirection::ForwardRight
                           : direction.x < 0 ? MoveDirection::BackwardLeft
                           : direction.x > 0 ? MoveDirection::ForwardLeft
                                             : facing;
        if (steps) SetAnimation(to, "walk");
        for (; steps; --steps) {
            constexpr float BASE_MOVE_SPEED = 0.5f;
            endCell = endCell + direction;
            bool walksAway = direction.x + direction.y < 0;
            if (!walksAway) SetSortingOrder();
            co_await MoveTo(IsoGrid::ToWorld(endCell), 1 / (chara->walk_speed * BASE_MOVE_SPEED), true);
            if (walksAway) SetSortingOrder();
            cell = endCell;
        }
        direction = {};
        if (AutoLinkDeco()) break;
        co_await nextFrame();
    }
    SetAnimation(ForwardOf(facing), "idle");
}

// Leaves a cell on which a deco was placed: fades out, and in again on the nearest free cell.
Routine Character::StepAside() {
    co_await Fade(0);
    SetEnterGridPosition(cell, 1);
    ResetPosition();
    co_await Fade(1);
}

// Chooses a random direction that is open. Returns for how many cells, 0 if there is none.
int Character::ChooseLeg() {
    int wanted = randomInt(2, 4), steps = 0;
    List<Cell> directions = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    shuffle(directions);
    endCell = cell;
    direction = {};
    for (Cell to : directions) {
        for (Cell next = cell + to; steps < wanted && Grid().IsEnterTile(next); next = next + to) ++steps;
        if (!steps) continue;
        direction = to;
        break;
    }
    return steps;
}

Routine Character::MoveTo(Vec2 to, float duration, bool isOnGrid) {
    Vec2 from = object.local();
    MoveDirection walkingTo = facing;
    for (float part = 0; part < 1;) {
        if (animationName == "idle") SetAnimation(walkingTo, "walk");  // it was paused
        part = duration > 0 ? std::min(part + frame.seconds / duration, 1.f) : 1;
        object.moveLocal(from + (to - from) * part);
        UpdateSortingOrder(isOnGrid ? endCell : IsoGrid::ToCellInside(object.world()));
        co_await nextFrame();
    }
}

// ---- Rest
bool Character::CanRest() const {
    return chara->rest_probability > 0 && figure->IsExistsAnimation("rest") && !manager->AreDecosMoving() &&
           frame.time >= restAgainAt && ProbabilityCalculator::DetectFromPercent(chara->rest_probability) &&
           IsAloneOnGround();
}
bool Character::IsAloneOnGround() const {
    for (Cell side : {Cell{-1, 0}, Cell{0, -1}, Cell{1, 0}, Cell{0, 1}}) {
        if (!Grid().IsEnterTile(cell + side)) return false;
        Handle<DecoObject> deco = Grid().GetDecoFromGrid(cell + side);
        if (deco && deco->Row()->type != DecoType::Ground) return false;
    }
    return true;
}
Routine Character::Rest() {
    state = State::REST;
    co_await Fade(0);
    SetAnimation(MoveDirection::ForwardRight, "rest");
    co_await Fade(1);
    co_await seconds(chara->rest_sec);
    co_await Fade(0);
    SetAnimation(MoveDirection::ForwardRight, "idle");
    co_await Fade(1);
    restAgainAt = frame.time + double(chara->rest_interval_sec);
    state = State::IDLE;
}

// ---- Decos on its way
// Joins a deco nearby, at random. True ends the walk for now, whether or not the deco has anything to play.
bool Character::AutoLinkDeco() {
    constexpr int PERCENT = 71;
    if (manager->AreDecosMoving() || frame.time < linkAgainAt || randomInt(0, 100) >= PERCENT) return false;
    Handle<LinkDecoObject> deco = FindLinkDecoNearby();
    if (deco) deco->StartCharaLink(*this);
    return bool(deco);
}
Handle<LinkDecoObject> Character::FindLinkDecoNearby() const {
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y) {
            auto deco = dynamic_cast<LinkDecoObject*>(Grid().GetDecoFromGrid(cell + Cell{x, y}).get());
            // Of a deco's CharaLinkTypes, 1 to 4 are the characters 1 to 4 alone.
            if (deco && deco->IsIdle() && !deco->IsOnWater() && deco->Row()->link_chara.has(chara->id))
                return deco;
        }
    return nullptr;
}
