#pragma once

// The calendar that gives each player its next present once a day. It runs for two weeks at most; when its
// last present is taken, another calendar begins on the following day. Days begin at nine in the morning in
// Japan, since the notification of the day's present comes then.
struct LoginCalendar {
    static void refresh();    // begins the next calendar when the player's is over
    static void skipToday();  // counts today's present as taken without giving it
};
