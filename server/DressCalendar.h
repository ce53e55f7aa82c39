#pragma once

// What is on with the dresses: a present each month, of which everybody takes one dress, and cheaper rents at
// the weekend. Both by the days of Japan.
struct DressCalendar {
    static void refresh();
};
