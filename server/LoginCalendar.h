#pragma once

// The calendar whose next present each player gets once a day. Everybody has the same one, for two weeks from
// a midnight in Japan.
struct LoginCalendar {
    static void refresh();    // when the player's calendar is over
    static void takeToday();  // without any present, for whoever shouldn't be bothered
};
