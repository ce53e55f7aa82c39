#pragma once

// The hearts that delivered orders gave since the last present box. A few make the next one.
struct HeartEntity {
    int orderHearts = 0;
};
