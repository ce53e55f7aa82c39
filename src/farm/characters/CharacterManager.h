#pragma once

#include "engine/scene/Component.h"
#include "farm/grid/Cell.h"

class Character;
class CropDecoObject;
class GridController;
struct Chara;
struct CharaLinkType;

// The characters on a farm. Some only come when certain decos are there. Other code finds them here: crops
// that want water, decos that play with them, stories and popups.
class CharacterManager : public Component {
public:
    // The characters of the player's own farm, for code that belongs to no farm.
    static Handle<CharacterManager> Instance;

    Handle<GridController> grid;
    Handle<Character> characterTemplate;

    // ---- Who is there
    List<Handle<Character>> GetCharacterList() const;  // a copy
    Handle<Character> FindCharacter(int charaId) const;
    List<Handle<Character>> GetCharacters(const CharaLinkType& link) const;  // those here who take part in it
    bool SatisfiesCharaAppearanceCondition(const Chara& chara) const;
    // Creates or removes the character, as its condition says. A new one appears near `createAt`.
    void RefreshWalkingCharacter(const Ref<Chara>& chara, Cell createAt);
    void RefreshWalkingCharacters();  // each new one appears at a cell of its own
    void RefreshWalkingCharacters(Cell createAt);
    void CharacterCreate(const Ref<Chara>& chara, Cell at);
    void RemoveCharacter(int charaId);

    // ---- What they do
    void AddWateringCrop(const Handle<CropDecoObject>& crop);  // sends a character to water it
    // One of the links that the deco can start now, with as many main characters as possible; null if there
    // is none. With a `charaId`, only links in which that character takes part count.
    Ref<CharaLinkType> GetRunnableCharaLinkTypeAtRandom(int decoId, int charaId = ANYBODY) const;
    bool CanStartLink(const CharaLinkType& link) const;
    bool AreDecosMoving() const;  // no character begins to rest or play meanwhile

    // ---- For stories, popups and the wardrobe
    // In the next four functions, a `charaId` of 0 means all characters.
    void MoveStartCharacter(int charaId);
    void MovePauseCharacter(int charaId);
    void MoveEndCharacter(int charaId);
    void SetCharacterHide(bool hide, int charaId);  // those that play with a deco stay hidden until its end
    void SetCharacterPosition(int charaId, Cell to, bool isFlip);
    void SetPopupEventHideEnabled(bool enabled) { isHiddenByPopups = enabled; }
    void OnPopupStartEvent();
    void OnAllPopupClosedEvent();
    void ResetTextureCharacterOfCharacters();  // puts on the dresses that are chosen now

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
