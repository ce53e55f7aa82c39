#pragma once

#include "engine/scene/Component.h"
#include "farm/Cell.h"

class GridController;
class SpriteAnimation;
struct AnimationSet;
struct Chara;

// One of the four who live on the farm.
class Character : public Component {
public:
    Ref<Chara> chara;
    Handle<GridController> grid;  // the farm it walks on
    Handle<SpriteAnimation> figure;
    List<Ref<AnimationSet>> looks;  // by their ids, the first has id 1

    int GetCharacterId() const;
    Cell GetGrid() const { return cell; }
    void SetPosition(Cell to, bool isFlip);  // on the nearest free cell
    void SetSortingOrder();
    void OnCreated() override;

private:
    Cell cell;
};
