#pragma once

#include "engine/scene/Component.h"
#include "farm/grid/Cell.h"

class Character;
class CropDecoObject;
class GridController;
struct Chara;
struct CharaLinkType;

// Who lives on a farm. The characters come and go with the decos that they like. Whoever needs them finds
// them here: crops that want water, decos that play with them, stories and popups. A character id of 0 means
// all.
class CharacterManager : public Component {
public:
    // That of the player's own farm, for code that belongs to no farm.
    static Handle<CharacterManager> Instance;

    Handle<GridController> grid;
    Handle<Character> characterTemplate;

    // ---- Who is there
    List<Handle<Character>> GetCharacterList() const;  // a copy
    Handle<Character> FindCharacter(int charaId) const;
    List<Handle<Character>> GetCharacters(const CharaLinkType& link) const;  // who takes part in it
    bool SatisfiesCharaAppearanceCondition(const Chara& chara) const;
    // Creates or removes one, as its condition says. A new one appears by that cell.
    void RefreshWalkingCharacter(const Ref<Chara>& chara, Cell createAt);
    void RefreshWalkingCharacters();  // each new one by its own cell
    void RefreshWalkingCharacters(Cell createAt);
    void CharacterCreate(const Ref<Chara>& chara, Cell at);
    void RemoveCharacter(int charaId);

    // ---- What they do
    void AddWateringCrop(const Handle<CropDecoObject>& crop);  // somebody comes and waters it
    // Something that the deco can play now, with as many as possible; null: nothing. With a character id,
    // that one takes part.
    Ref<CharaLinkType> GetRunnableCharaLinkTypeAtRandom(int decoId, int charaId = ANYBODY) const;
    bool CanStartLink(const CharaLinkType& link) const;
    bool AreDecosMoving() const;  // nobody rests or plays meanwhile

    // ---- For stories, popups and the wardrobe
    void MoveStartCharacter(int charaId);
    void MovePauseCharacter(int charaId);
    void MoveEndCharacter(int charaId);
    void SetCharacterHide(bool hide, int charaId);  // who plays with a deco isn't shown before that is over
    void SetCharacterPosition(int charaId, Cell to, bool isFlip);
    void SetPopupEventHideEnabled(bool enabled) { isHiddenByPopups = enabled; }
    void OnPopupStartEvent();
    void OnAllPopupClosedEvent();
    void ResetTextureCharacterOfCharacters();  // they look as the content and their dresses say now

    void OnCreated() override;
    void OnStarted() override { RefreshWalkingCharacters(); }

private:
    static constexpr int ANYBODY = -1;
    template <class Do>
    void ForEach(int charaId, Do action) const;
    bool IsIdle(int charaId) const;
    bool IsPlaying(int subCharaId) const;
    Handle<Character> GetWateringCharacter() const;

    List<Handle<Character>> characters;
    bool isHiddenByPopups = true;
};
