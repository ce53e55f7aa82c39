#pragma once

// Events for the characters' dresses: each month players may choose one of a few as a present, and at
// weekends some cost less to rent. Months and weekends are those of Japan.
struct DressCalendar {
    static void refresh();
};
