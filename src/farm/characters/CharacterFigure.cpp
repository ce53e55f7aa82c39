#include "farm/characters/CharacterFigure.h"

#include "core/tables/AnimationSpeedHolder.h"
#include "core/tables/CharaHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"

COMPONENT(CharacterFigure, Component)
FIELDS(CharacterFigure, fronts, backs)

SpriteAnimation& CharacterFigure::Picture() const { return *object.get<SpriteAnimation>(); }

void CharacterFigure::SetUp(const Chara& whose, int dressId) {
    constexpr int PICTURE_MIDDLE = 224;  // its height over the ground, for an offset of 0
    charaId = whose.id;
    object.position = {0, float(PICTURE_MIDDLE + whose.character_offset_y)};
    Picture().animations = fronts[charaId - 1];
    SetDress(dressId);
}
void CharacterFigure::SetDress(int dressId) { Picture().skin = "dress_" + std::to_string(dressId); }

bool CharacterFigure::IsExistsAnimation(const std::string& name) const {
    return fronts[charaId - 1]->clips.count(name);
}

Wait CharacterFigure::SetAnimation(MoveDirection direction, const std::string& name) {
    SpriteAnimation& picture = Picture();
    picture.animations = (IsBackward(direction) ? backs : fronts)[charaId - 1];
    bool isLeft = direction == MoveDirection::ForwardLeft || direction == MoveDirection::BackwardLeft;
    bool hasOwnLeft = isLeft && picture.has(name + "_flip");
    object.scale = {isLeft && !hasOwnLeft ? -1.f : 1.f, 1};

    std::string speedName = name != "walk" ? name : IsBackward(direction) ? "backward_walk" : "forward_walk";
    picture.speed =
        AnimationSpeedHolder::INSTANCE->GetAnimationSpeed(AnimationSpeed::CHARACTER, charaId, speedName);
    return picture.play(hasOwnLeft ? name + "_flip" : name);
}
