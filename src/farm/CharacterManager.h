#pragma once

#include "engine/scene/Component.h"
#include "farm/Cell.h"

class Character;
class GridController;
struct Chara;

// Who is on the farm: the characters come and go with the decos that they like.
class CharacterManager : public Component {
public:
    static Handle<CharacterManager> Instance;  // of the player's own farm

    Handle<GridController> grid;
    Handle<Character> characterTemplate;

    const List<Handle<Character>>& GetCharacterList() const { return characters; }
    Handle<Character> FindCharacter(int charaId) const;
    // Creates or removes one, as its condition says. A new one appears by that cell.
    void RefreshWalkingCharacter(const Ref<Chara>& chara, Cell createAt);
    void CharacterCreate(const Ref<Chara>& chara, Cell at);
    void RemoveCharacter(int charaId);
    bool SatisfiesCharaAppearanceCondition(const Chara& chara) const;

    void OnCreated() override;

private:
    List<Handle<Character>> characters;
};
