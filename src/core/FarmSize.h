#pragma once

// How many cells every farm has, whether or not their land was bought.
struct FarmSize {
    static constexpr int COLUMNS = 150, ROWS = 100;
};
