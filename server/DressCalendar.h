#pragma once

// Events for the characters' dresses: each month players may choose one of a few as a present, and from
// Friday to Sunday some cost less to rent. Months and days are those of Japan.
struct DressCalendar {
    static void refresh();
};
