#pragma once

#include "core/records/PicnicEntity.h"

class Friends;

// What is on in the course of a week, in Japanese time: a picnic from Monday to Friday, and customers who pay
// more at the weekend.
struct WeeklyEvents {
    static int weekOf(std::int64_t time);
    static std::int64_t startOf(int week);  // Monday at 0:00 in Japan

    static void refresh();
    static bool isPicnicOn();  // also while deliveries that were sent in time may still arrive
    // Invites characters who have come to the farm since the picnic began, and counts the bonus points for
    // friends and belongings, unless a guest was served in this round already. Call it only for answers that
    // contain the whole picnic, since the game goes on with what it was told last.
    static void preparePicnic(Friends& friends, int player);
    static void beginPicnic(int points);    // now, whatever day it is, with this many points
    static void dealRound(Picnic& picnic);  // new orders, one for each guest
    static void dealOther(PicnicOrder& order, const Picnic& picnic);  // changes an order to other goods
};
