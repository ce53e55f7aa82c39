#pragma once

// The hearts that delivered orders gave. A few make a present box.
struct HeartEntity {
    int orderHearts = 0;
};
