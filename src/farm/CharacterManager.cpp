#include "farm/CharacterManager.h"

#include "core/records/TileEntity.h"
#include "core/tables/CharaHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "farm/Character.h"
#include "farm/FarmRecords.h"
#include "farm/GridController.h"

COMPONENT(CharacterManager, Component)
FIELDS(CharacterManager, grid, characterTemplate)

Handle<CharacterManager> CharacterManager::Instance;

void CharacterManager::OnCreated() {
    if (grid->isPlayersFarm) Instance = this;
    for (const Ref<Chara>& chara : CharaHolder::INSTANCE->FindAll())
        RefreshWalkingCharacter(chara, {chara->create_grid_pos[0], chara->create_grid_pos[1]});
}

Handle<Character> CharacterManager::FindCharacter(int charaId) const {
    return characters.find([&](const Handle<Character>& each) { return each->GetCharacterId() == charaId; });
}
bool CharacterManager::SatisfiesCharaAppearanceCondition(const Chara& chara) const {
    if (!chara.appearance_condition_deco_id) return true;
    int count = 0;
    for (const Ref<TileData>& tile : grid->Records().Tiles())
        count += tile->decoId == chara.appearance_condition_deco_id;
    return count >= chara.appearance_condition_deco_count;
}
void CharacterManager::RefreshWalkingCharacter(const Ref<Chara>& chara, Cell createAt) {
    bool isHere = bool(FindCharacter(chara->id)), isWanted = SatisfiesCharaAppearanceCondition(*chara);
    if (isWanted && !isHere) CharacterCreate(chara, createAt);
    if (!isWanted && isHere) RemoveCharacter(chara->id);
}
void CharacterManager::CharacterCreate(const Ref<Chara>& chara, Cell at) {
    Handle<Character> character = instantiate(characterTemplate, object, [&](Object& made) {
        made.get<Character>()->chara = chara;
        made.get<Character>()->grid = grid;
    });
    character->SetPosition(at, false);
    characters.add(character);
}
void CharacterManager::RemoveCharacter(int charaId) {
    if (Handle<Character> gone = FindCharacter(charaId)) {
        characters.remove(gone);
        destroy(gone->object);
    }
}
