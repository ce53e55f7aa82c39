#pragma once

// What the player does with the characters' dresses. Who has and wears what, UserDataManager knows.
struct CharaDressDataManager {
    static void Wear(int dressId);                     // if it can be worn; the farm shows it at once
    static void RefreshFarmCharaDisplay(int charaId);  // what it wears has changed
};
