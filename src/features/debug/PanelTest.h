#pragma once

#include <vector>

#include "engine/scene/Object.h"

enum class TestUiCategory : int { DECO, ITEM, CARD, QUEST };

// One of the game's panels, filled from a row of a table. To test another one, add it to the list in the .cpp
// file.
struct PanelTest {
    const char* name;
    std::vector<TestUiCategory> categories;  // the tables whose rows it can show
    void (*fill)(Object& stage, TestUiCategory category, int id, int number);
    const char* number = nullptr;  // label of the number that `fill` uses besides the id; null: none

    static const std::vector<PanelTest>& All();
};
