#pragma once

#include "core/GameEvent.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

class ExpansionTile;
class GridController;
struct Expansion;

// How the player's farm grows: a tap on locked land leads to a question with its price, and the answer opens
// it, with the tree on it and a character that comes along.
class FarmExpansion : public Component {
public:
    Handle<GridController> grid;
    Ref<GameEvent> onDockUnlockTileOpen;  // raised when land by the sea was bought

    void Expansion(Handle<ExpansionTile> tile);  // for locked land that was tapped: asks whether to buy it
    void ExpansionProcess(Handle<ExpansionTile> tile);  // buys it, or offers what is missing for that
    static List<int> StoriesOf(const ::Expansion& area);

private:
    bool OfferShortage(Handle<ExpansionTile> tile, int coins, int shovels);
    void Pay(const ExpansionTile& tile, int coins, int shovels);
    void Open(const ExpansionTile& tile);
    void TellStories(const ExpansionTile& tile);
    void QueueStories(const ::Expansion& area);
    bool BringCharacter(const ExpansionTile& tile);
};
