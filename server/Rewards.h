#pragma once

#include "core/records/PresentBoxItem.h"
#include "engine/base/List.h"

// What the server gives away: the contents of boxes and the decos that quests promise. The odds are those
// that the game tells its players.
struct Rewards {
    static List<Ref<PresentBoxItem>> drawBox(int boxId);  // of the box table, for the player's level
    static int drawDeco(int rarityPromise);               // at least so rare; below 2 nothing is promised
    // Draws what is in it, gives the player all of it, and counts the box as opened.
    static List<Ref<PresentBoxItem>> openBox(int boxId);

    // Of the rewards that a table has for the same points, the player gets the first that is still worth it.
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
