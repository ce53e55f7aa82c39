// The actions that interrupt a character's walk. Resting is a part of the walk, in Character.cpp.
#include <utility>

#include "core/tables/CharaHolder.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "engine/base/Frame.h"
#include "engine/draw/Canvas.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/characters/CharacterManager.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/LinkDecoObject.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"

void Character::StopAction() {
    if (auto deco = std::exchange(linkDeco, nullptr)) deco->LinkCancel();  // ends it for all who take part
    action.stop();
    action = {};
    fading.stop();
    crops.clear();
    SetHide(false);
    Sorting().alpha = 1;
    state = State::IDLE;
}

void Character::ResetCharaDressWithCurrentCharaDress() {
    figure->SetDress(Grid().Records().DressOf(chara->id));
    ResetCharacter();
}

// ---- Playing with a deco. The deco runs StartLinkDeco and EndLinkDeco, and shows the character in between.
Ref<CharaLinkType> Character::GetCurrentCharaLinkTypeIfLinking() const {
    return linkDeco ? linkDeco->GetCurrentCharaLinkType() : nullptr;
}
Routine Character::StartLinkDeco(Handle<LinkDecoObject> deco, bool moveCharaToDeco) {
    constexpr double PAUSE = 60;
    MoveEnd();
    state = State::LINK_DECO;
    linkDeco = deco;
    linkAgainAt = frame.time + PAUSE;
    co_await Fade(0);
    if (moveCharaToDeco) SetLinkEndGrid(*deco);
    SetHide(true);
}
Routine Character::EndLinkDeco(Handle<LinkDecoObject> deco) {
    ResetPosition();
    bool isRightOfDeco = deco->object.world().x < object.world().x;
    SetAnimation(isRightOfDeco ? MoveDirection::ForwardLeft : MoveDirection::ForwardRight, "idle");
    SetHide(false);
    state = State::LINK_DECO_END;
    co_await Fade(1);
    co_await seconds(1);
    linkDeco = nullptr;
    state = State::IDLE;
    MoveStart();
}

// ---- Watering
// A character waters from the right of a crop.
Cell Character::WateringCell(const CropDecoObject& crop) { return crop.GetGrid() + Cell{1, -1}; }

void Character::AddWateringCrop(const Handle<CropDecoObject>& crop) {
    if (!Grid().IsEnterTile(WateringCell(*crop))) return;
    if (state != State::LINK_CROP_DECO) MoveEnd();
    crops.add(crop);
    if (state != State::LINK_CROP_DECO) action = start(UpdateWatering());
}

// The character appears beside the first crop and walks to the others. Crops that are gone or being moved are
// left out.
Routine Character::UpdateWatering() {
    state = State::LINK_CROP_DECO;
    co_await Fade(0);
    for (bool isThere = false; crops.size(); crops.removeAt(0)) {
        Handle<CropDecoObject> crop = crops[0];
        if (!crop || crop->IsMoving()) continue;
        if (isThere)
            co_await WalkToCrop(WateringCell(*crop));
        else
            AppearAt(WateringCell(*crop));
        isThere = true;
        co_await Play(MoveDirection::ForwardRight, "watering");
    }
    SetAnimation(MoveDirection::ForwardRight, "idle");
    if (Sorting().alpha < 1) co_await Fade(1);
    state = State::IDLE;
    MoveStart();
}
void Character::AppearAt(Cell to) {
    cell = to;
    ResetPosition();
    Fade(1);
}

Routine Character::WalkToCrop(Cell to) {
    constexpr float SPEED = 500;
    Vec2 way = IsoGrid::ToWorld(to) - object.local();
    bool isLeft = way.x < 0;
    MoveDirection down = isLeft ? MoveDirection::ForwardRight : MoveDirection::ForwardLeft;
    MoveDirection up = isLeft ? MoveDirection::BackwardLeft : MoveDirection::BackwardRight;
    SetAnimation(way.y < 0 ? down : up, "walk");
    cell = to;
    co_await MoveTo(IsoGrid::ToWorld(to), way.length() / SPEED, false);
    ResetPosition();
    ++Sorting().order;  // in front of decos on the same line of the screen
}
