#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/base/List.h"

// What the server gives away: the contents of boxes and the decos that quests promise. The odds are those
// that the game tells its players.
struct Rewards {
    // What a box holds at the player's level. Nothing is given yet.
    static List<Ref<PresentBoxItem>> drawBox(int boxId);
    // Of at least this rarity, if the player's level has such decos; below 2: of any.
    static int drawDeco(int rarityPromise);
    // Draws what the box holds, gives it to the player, and counts the box as opened.
    static List<Ref<PresentBoxItem>> openBox(int boxId);

    // A table may have several rewards for the same points. This chooses the first that is of use to the
    // player, or else the last.
    template <class Row>
    static List<Ref<Row>> oneForEachPoint(const List<Ref<Row>>& rows) {
        List<Ref<Row>> chosen;
        for (const Ref<Row>& row : rows) {
            Ref<Row> before = chosen.find([&row](const Ref<Row>& each) { return each->point == row->point; });
            if (!before)
                chosen.add(row);
            else if (!isWorthGiving(before->present_type, before->present_id_in_type))
                chosen[chosen.indexOf(before)] = row;
        }
        return chosen;
    }

private:
    static bool isWorthGiving(PresentType type, int code);
};
