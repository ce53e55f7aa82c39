#pragma once

#include "engine/base/Wait.h"
#include "engine/scene/Component.h"
#include "farm/characters/MoveDirection.h"

class SpriteAnimation;
struct AnimationSet;
struct Chara;

// What is seen of a character: from the front or from behind, mirrored for the other side, in the dress that
// it wears.
class CharacterFigure : public Component {
public:
    List<Ref<AnimationSet>> fronts, backs;  // by the characters' ids, the first has id 1

    void SetUp(const Chara& whose, int dressId);
    void SetDress(int dressId);
    Wait SetAnimation(MoveDirection direction, const std::string& name);  // from its start
    bool IsExistsAnimation(const std::string& name) const;  // whether it is among those seen from the front

private:
    SpriteAnimation& Picture() const;
    int charaId = 0;
};
