#pragma once

#include <string>

#include "engine/base/Action.h"

// Where the farm page leads to. Each place belongs to another feature, which sets its own:
//
//   farmEntry(FarmPlace::Picnic) = make<PicnicOnFarm>();
//
// Until then, its button stays hidden. AllRecovery isn't a place: its button finishes all that grows or is
// made on the farm. SecretField and Profile have no button there; UIFarmArea has functions that open them.
enum class FarmPlace : int { Picnic, ProdEvent, AllRecovery, Inbox, Quests, SecretField, Profile, Max };

struct FarmEntry {
    virtual ~FarmEntry() = default;
    virtual bool IsOn() const { return false; }  // called twice a second: must not ask the server
    virtual void Open(const Action<>& /*onClose*/) {}
    virtual float RemainingSeconds() const { return 0; }   // shown under the button; 0: nothing
    virtual std::string BadgeText() const { return ""; }   // on its corner, such as "3"; empty: none
    virtual std::string SpriteName() const { return ""; }  // of the button's picture; empty: the template's
};
Ref<FarmEntry>& farmEntry(FarmPlace place);  // never none
