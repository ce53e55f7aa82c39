#pragma once

// The calendar whose next present each player gets once a day. There are two weeks for all of them; whoever
// has them earlier begins the next calendar on the day after. Days begin at nine in the morning in Japan,
// since the phone rings then.
struct LoginCalendar {
    static void refresh();    // when the player's calendar has no more presents
    static void takeToday();  // without any present, for whoever shouldn't be bothered
};
