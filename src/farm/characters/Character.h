#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "farm/characters/MoveDirection.h"
#include "farm/grid/Cell.h"

class Canvas;
class CharacterFigure;
class CharacterManager;
class CropDecoObject;
class DecoObject;
class GridController;
class LinkDecoObject;
struct Chara;
struct CharaLinkType;

// One of the four characters who live on the farm. It walks about in short straight legs, rests now and then,
// and joins decos beside its way. Everything but walking is an action, one at a time. However an action ends,
// the character is visible afterwards and can walk on.
class Character : public Component {
public:
    enum class State {
        IDLE,            // walks or stands
        LINK_DECO,       // plays with a deco, whose animation shows the character
        LINK_DECO_END,   // comes back from the deco
        LINK_CROP_DECO,  // waters a crop
        REST
    };
    Ref<Chara> chara;
    Handle<CharacterManager> manager;  // of the farm that it lives on
    Handle<CharacterFigure> figure;

    int GetCharacterId() const;
    State GetState() const { return state; }
    Cell GetGrid() const { return cell; }  // where the character stands, or the cell that it is leaving
    Ref<CharaLinkType> GetCurrentCharaLinkTypeIfLinking() const;
    void SetHide(bool hide);

    // ---- Place
    void SetPosition(Cell to, bool isFlip);  // on the nearest free cell
    void SetSortingOrder();

    // ---- Walk
    void MoveStart();  // goes on where it was paused
    void MovePause();  // like MoveEnd, also stops its action
    void MoveEnd();
    void ResetCharacter();  // puts the character back on its cell, from where it walks on

    // ---- Actions (CharacterActions.cpp)
    Routine StartLinkDeco(Handle<LinkDecoObject> deco, bool moveCharaToDeco);
    Routine EndLinkDeco(Handle<LinkDecoObject> deco);
    // Waters it, after earlier ones, if there is room for the character beside it.
    void AddWateringCrop(const Handle<CropDecoObject>& crop);
    void ResetCharaDressWithCurrentCharaDress();

    void OnEnabled() override;

private:
    GridController& Grid() const;
    Canvas& Sorting() const;
    void SetEnterGridPosition(Cell base, int size);
    void SetLinkEndGrid(const DecoObject& deco);
    void ResetPosition();
    void UpdateSortingOrder(Cell at);
    void SetAnimation(MoveDirection to, const std::string& name);  // an animation that plays already goes on
    Wait Play(MoveDirection to, const std::string& name);
    Wait Fade(float alpha);

    Routine Walk();
    Routine MoveProcess();
    Routine MoveTo(Vec2 to, float duration, bool isOnGrid);
    int ChooseLeg();
    Routine StepAside();
    bool CanRest() const;
    bool IsAloneOnGround() const;
    Routine Rest();
    bool AutoLinkDeco();
    Handle<LinkDecoObject> FindLinkDecoNearby() const;

    void StopAction();
    Routine UpdateWatering();
    Routine WalkToCrop(Cell to);
    void AppearAt(Cell to);
    static Cell WateringCell(const CropDecoObject& crop);

    Cell cell, endCell, direction;  // each step of its walk leads from `cell` to `endCell`
    MoveDirection facing = MoveDirection::ForwardRight;
    std::string animationName;
    State state = State::IDLE;
    bool isWalking = false;  // set by MoveStart; MovePause and MoveEnd clear it
    float standsFirst = 5;   // seconds for the player to see who is there
    Routine walking, action;
    Tween fading;
    Handle<LinkDecoObject> linkDeco;
    List<Handle<CropDecoObject>> crops;       // to be watered
    double restAgainAt = 0, linkAgainAt = 0;  // game time
};
