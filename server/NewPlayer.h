#pragma once

// How a player begins: the land, the farm and the things that the tables for new players list.
struct NewPlayer {
    static void make(int id);  // fills GameData::INSTANCE, which must be empty
};
