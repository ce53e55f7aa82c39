#pragma once

#include "core/records/PicnicEntity.h"

class Friends;

// What is on in the course of a week, in Japanese time: a picnic from Monday to Friday, and customers who pay
// more at the weekend.
struct WeeklyEvents {
    static int weekOf(std::int64_t time);
    static std::int64_t startOf(int week);  // Monday morning

    static void refresh();
    static bool isPicnicOn();  // or can still be served
    // Who has come to the farm joins in, and friends and belongings add their points, unless the round has
    // begun. Only the answers that bring the whole picnic do this: the game goes on with what they told.
    static void preparePicnic(Friends& friends, int player);
    static void beginPicnic(int points);    // now, whatever day it is, with so many points already
    static void dealRound(Picnic& picnic);  // a wish for each character who is there
    static void dealOther(PicnicOrder& order, const Picnic& picnic);  // in place of the one that it is
};
