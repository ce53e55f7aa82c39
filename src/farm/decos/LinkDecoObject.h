#pragma once

#include "engine/scene/Routine.h"
#include "farm/decos/AnimationDecoObject.h"

class Character;
class CharacterManager;
struct CharaLinkType;
struct DressedDecoCharaLink;

// An animated deco that characters join, by themselves or when it is tapped: they fade out where they are,
// the deco plays its animation with them, and they appear again. Its animations show the characters in their
// dresses; some dresses have animations of their own.
class LinkDecoObject : public AnimationDecoObject {
public:
    void TouchDeco();                           // hops, and calls characters that are free
    void StartCharaLink(Character& character);  // for a character that passes by, if it can join now
    void LinkCancel();                          // the characters that take part are back at once
    void OnDecoMoveStart() { LinkCancel(); }

    bool IsIdle() const { return state == State::IDLE; }
    bool IsOnWater() const;
    const Ref<CharaLinkType>& GetCurrentCharaLinkType() const { return link; }  // null: idle

    void OnEnabled() override;
    void OnDisabled() override;

private:
    enum class State {
        IDLE,
        CHARACTER_MOVE,  // the characters fade out where they are
        LINK_PLAY
    };
    CharacterManager& Characters() const;
    void StartCharaLink(const Ref<CharaLinkType>& which);
    Routine CharacterLink();
    Wait PlayWithGuests();
    void SendGuestsAway();
    void ShowIdle();
    Ref<DressedDecoCharaLink> GetCharaDressConditionMatchedDressLink() const;

    State state = State::IDLE;
    Ref<CharaLinkType> link;
    List<Handle<Character>> guests;
    Routine playing;
};
