#pragma once

#include "core/records/PicnicEntity.h"

class Friends;

// What is on in the course of a week, in Japanese time: a picnic from Monday to Friday, and customers who pay
// more at the weekend.
struct WeeklyEvents {
    static constexpr std::int64_t LATE_DELIVERIES = 300000;  // a picnic still takes them for so long

    static int weekOf(std::int64_t time);
    static std::int64_t startOf(int week);  // Monday morning
    static void refresh();
    // What friends and belongings add to each round. Only the answers that bring the whole picnic do this:
    // the game goes on counting with what they told.
    static void countPicnicBonus(Friends& friends, int player);
    static void dealRound(Picnic& picnic);  // a wish for each character who is there
    static void dealOther(PicnicOrder& order, const Picnic& picnic);  // in place of the one that it is
};
