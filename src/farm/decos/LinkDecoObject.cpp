#include "farm/decos/LinkDecoObject.h"

#include <utility>

#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaLinkTypeHolder.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DressedDecoCharaLinkHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/SpriteAnimation.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterManager.h"
#include "farm/characters/DressedGuests.h"
#include "farm/decos/LinkDecoSounds.h"
#include "farm/grid/FarmRecords.h"
#include "farm/grid/GridController.h"

COMPONENT(LinkDecoObject, AnimationDecoObject)

CharacterManager& LinkDecoObject::Characters() const { return *grid->characters; }

bool LinkDecoObject::IsOnWater() const {
    for (int x = 0; x < GetSize(); ++x)
        for (int y = 0; y < GetSize(); ++y)
            if (grid->IsOnWater(GetGrid() + Cell{x, y})) return true;
    return false;
}

// ---- The beginning
void LinkDecoObject::TouchDeco() {
    PlayTouchAnimation();
    if (!IsIdle() || (IsOnWater() && !row->on_water_link)) return;
    auto which = Characters().GetRunnableCharaLinkTypeAtRandom(decoId);
    if (!which) return;
    StartCharaLink(which);
    Ref<DressedDecoCharaLink> dressed = GetCharaDressConditionMatchedDressLink();
    auto sounds = DecoCharaLinkSeHolder::INSTANCE->FindByDecoIdAndCharaLinkTypeIdAndDressedDecoCharaLinkId(
        decoId, which->id, dressed ? dressed->id : 0);
    if (sounds) object.get<LinkDecoSounds>()->Play(sounds);
}
void LinkDecoObject::StartCharaLink(Character& character) {
    if (auto which = Characters().GetRunnableCharaLinkTypeAtRandom(decoId, character.GetCharacterId()))
        StartCharaLink(which);
}
void LinkDecoObject::StartCharaLink(const Ref<CharaLinkType>& which) {
    link = which;
    playing = start(CharacterLink());
}

// ---- What happens
Routine LinkDecoObject::CharacterLink() {
    guests = Characters().GetCharacters(*link);
    // Afterwards a single guest of a deco on land appears beside it; all others appear where they came from.
    bool movesToDeco = guests.size() <= 1 && !IsOnWater();
    state = State::CHARACTER_MOVE;
    List<Routine> coming, leaving;
    for (const Handle<Character>& each : guests) coming.add(each->StartLinkDeco(this, movesToDeco));
    co_await together(coming);

    state = State::LINK_PLAY;
    co_await PlayWithGuests();
    ShowIdle();

    for (const Handle<Character>& each : guests)
        if (each) leaving.add(each->EndLinkDeco(this));
    co_await together(leaving);
    guests = {};
    link = nullptr;
    state = State::IDLE;
}
Wait LinkDecoObject::PlayWithGuests() {
    Ref<DressedDecoCharaLink> dressed = GetCharaDressConditionMatchedDressLink();
    List<int> dresses;
    for (const Handle<Character>& each : guests)
        if (each) dresses.add(grid->Records().DressOf(each->GetCharacterId()));
    if (Animation().animations) Animation().animations = DressedGuests(*Animation().animations, dresses);
    return Animation().play(link->link_animation_name + (dressed ? dressed->appended_anime_suffix : ""), 1);
}
void LinkDecoObject::ShowIdle() {
    Flip();  // replaces the animations with guests by the deco's own
    if (!Animation().animations) return;
    Ref<Setting> idle = SettingHolder::INSTANCE->FindByKey("deco_idle_anime_name");
    SetAnimation(idle && Animation().has(idle->value_str) ? idle->value_str : Animation().names()[0]);
}

void LinkDecoObject::LinkCancel() {
    if (IsIdle()) return;
    SendGuestsAway();
    object.get<LinkDecoSounds>()->Stop();
    ShowIdle();
}
void LinkDecoObject::SendGuestsAway() {
    playing.stop();
    link = nullptr;
    state = State::IDLE;
    for (const Handle<Character>& each : std::exchange(guests, {}))
        if (each && each->object.active()) each->ResetCharacter();
}
void LinkDecoObject::OnEnabled() { ShowIdle(); }
void LinkDecoObject::OnDisabled() { SendGuestsAway(); }

// The variant of the link for the dresses that are worn: the one that requires the most of them; null if none
// fits.
Ref<DressedDecoCharaLink> LinkDecoObject::GetCharaDressConditionMatchedDressLink() const {
    auto isWorn = [this](int dressId) {
        Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(dressId);
        return dress && grid->Records().DressOf(dress->chara_id) == dressId;
    };
    Ref<DressedDecoCharaLink> best;
    int fewest = 0;
    for (const auto& each :
         DressedDecoCharaLinkHolder::INSTANCE->FindByDecoIdAndCharaLinkTypeId(decoId, link->id)) {
        int free = 0;
        bool fits = true;
        if (each->required_chara_dresses)
            for (int dressId : each->required_chara_dresses) {
                free += !dressId;
                fits = fits && (!dressId || isWorn(dressId));
            }
        if (!fits || (best && std::pair(free, each->id) >= std::pair(fewest, best->id))) continue;
        best = each;
        fewest = free;
    }
    return best;
}
