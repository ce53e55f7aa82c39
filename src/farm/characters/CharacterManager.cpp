#include "farm/characters/CharacterManager.h"

#include <algorithm>

#include "core/records/TileEntity.h"
#include "core/services/FarmCharacters.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterFigure.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmEvent.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(CharacterManager, Component)
FIELDS(CharacterManager, grid, characterTemplate)
HANDLERS(CharacterManager, OnPopupStartEvent, OnAllPopupClosedEvent)

Handle<CharacterManager> CharacterManager::Instance;

namespace {
struct CharactersOfOwnFarm : FarmCharacters {
    bool IsOnFarm(int charaId) const override {
        return CharacterManager::Instance && CharacterManager::Instance->FindCharacter(charaId);
    }
};
const AtStart answers([] { provided<FarmCharacters> = make<CharactersOfOwnFarm>(); });
}  // namespace

void CharacterManager::OnCreated() {
    if (grid->isPlayersFarm) Instance = this;
}

// ---- Who is there
List<Handle<Character>> CharacterManager::GetCharacterList() const {
    List<Handle<Character>> all;
    for (const Handle<Character>& each : characters) all.add(each);
    return all;
}
Handle<Character> CharacterManager::FindCharacter(int charaId) const {
    return characters.find([&](const Handle<Character>& each) { return each->GetCharacterId() == charaId; });
}
List<Handle<Character>> CharacterManager::GetCharacters(const CharaLinkType& link) const {
    List<Handle<Character>> those;
    for (const Handle<Character>& each : characters)
        if (link.GetAllLinkCharaIds().has(each->GetCharacterId())) those.add(each);
    return those;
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
void CharacterManager::RefreshWalkingCharacters() {
    for (const Ref<Chara>& chara : CharaHolder::INSTANCE->FindAll())
        RefreshWalkingCharacter(chara, {chara->create_grid_pos[0], chara->create_grid_pos[1]});
}
void CharacterManager::RefreshWalkingCharacters(Cell createAt) {
    for (const Ref<Chara>& chara : CharaHolder::INSTANCE->FindAll()) RefreshWalkingCharacter(chara, createAt);
}
void CharacterManager::CharacterCreate(const Ref<Chara>& chara, Cell at) {
    Handle<Character> character = instantiate(characterTemplate, object, [&](Object& made) {
        made.name = "Character" + std::to_string(chara->id);
        made.get<Character>()->chara = chara;
        made.get<Character>()->manager = this;
    });
    character->figure->SetUp(*chara, grid->Records().DressOf(chara->id));
    characters.add(character);
    character->SetPosition(at, false);
    character->MoveStart();
}
void CharacterManager::RemoveCharacter(int charaId) {
    if (Handle<Character> gone = FindCharacter(charaId)) {
        gone->MoveEnd();
        characters.remove(gone);
        destroy(gone->object);
    }
}

// ---- What they do
bool CharacterManager::AreDecosMoving() const {
    Handle<FarmEvent> farm = grid->object.get<FarmEvent>();
    return farm && farm->CompareMode(FarmMode::DECO_MOVE);
}
bool CharacterManager::IsIdle(int charaId) const {
    Handle<Character> character = FindCharacter(charaId);
    return character && character->GetState() == Character::State::IDLE;
}

void CharacterManager::AddWateringCrop(const Handle<CropDecoObject>& crop) {
    if (Handle<Character> one = GetWateringCharacter()) one->AddWateringCrop(crop);
}
// Mostly character 2, Peepwick.
Handle<Character> CharacterManager::GetWateringCharacter() const {
    struct Helper {
        int charaId, percent;
    };
    for (Helper helper : {Helper{3, 6}, Helper{1, 3}, Helper{4, 3}})
        if (randomInt(0, 100) < helper.percent && IsIdle(helper.charaId))
            return FindCharacter(helper.charaId);
    return FindCharacter(2);
}

Ref<CharaLinkType> CharacterManager::GetRunnableCharaLinkTypeAtRandom(int decoId, int charaId) const {
    List<Ref<CharaLinkType>> largest;
    int most = 0;
    for (const Ref<CharaLinkType>& link : DecoHolder::INSTANCE->FindById(decoId)->GetCharaLinkTypes()) {
        if (charaId != ANYBODY && !link->GetAllLinkCharaIds().has(charaId)) continue;
        int count = link->GetLinkMainCharaIds().size();
        if (count < most || !CanStartLink(*link)) continue;
        if (count > most) largest.clear();
        most = count;
        largest.add(link);
    }
    return largest.size() ? largest[randomInt(0, largest.size())] : nullptr;
}
// The link's main characters must be here and idle. Its other characters must be idle if they are here; if
// not, they can still take part, but only with one deco at a time.
bool CharacterManager::CanStartLink(const CharaLinkType& link) const {
    for (int id : link.GetLinkMainCharaIds())
        if (!IsIdle(id)) return false;
    for (int id : link.GetLinkSubCharaIds())
        if (FindCharacter(id) ? !IsIdle(id) : IsPlaying(id)) return false;
    return true;
}
bool CharacterManager::IsPlaying(int subCharaId) const {
    return bool(characters.find([&](const Handle<Character>& each) {
        Ref<CharaLinkType> link = each->GetCurrentCharaLinkTypeIfLinking();
        return link && link->GetLinkSubCharaIds().has(subCharaId);
    }));
}

// ---- For stories, popups and the wardrobe
template <class Do>
void CharacterManager::ForEach(int charaId, Do action) const {
    for (const Handle<Character>& each : GetCharacterList())
        if (!charaId || each->GetCharacterId() == charaId) action(*each);
}
void CharacterManager::MoveStartCharacter(int charaId) {
    ForEach(charaId, [](Character& c) { c.MoveStart(); });
}
void CharacterManager::MovePauseCharacter(int charaId) {
    ForEach(charaId, [](Character& c) { c.MovePause(); });
}
void CharacterManager::MoveEndCharacter(int charaId) {
    ForEach(charaId, [](Character& c) { c.MoveEnd(); });
}
void CharacterManager::SetCharacterHide(bool hide, int charaId) {
    ForEach(charaId, [hide](Character& c) {
        if (hide || c.GetState() != Character::State::LINK_DECO) c.SetHide(hide);
    });
}
void CharacterManager::SetCharacterPosition(int charaId, Cell to, bool isFlip) {
    if (Handle<Character> one = FindCharacter(charaId)) one->SetPosition(to, isFlip);
}
void CharacterManager::OnPopupStartEvent() {
    if (isHiddenByPopups && UiPopupScript::popupCount == 1) SetCharacterHide(true, 0);
}
void CharacterManager::OnAllPopupClosedEvent() {
    if (isHiddenByPopups) SetCharacterHide(false, 0);
}
void CharacterManager::ResetTextureCharacterOfCharacters() {
    ForEach(0, [](Character& c) { c.ResetCharaDressWithCurrentCharaDress(); });
}
