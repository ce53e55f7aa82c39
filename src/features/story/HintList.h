#pragma once

#include "engine/base/Func.h"
#include "engine/base/List.h"

// Something that the player could do next, or has done.
struct Hint {
    int id = 0;  // of the deco that it is about, or one of the numbers in HintList
    bool isDone = false;
    bool operator==(const Hint&) const = default;
};

// Which hints a player sees, in their order: first what is still to be done, then what is done.
struct HintList {
    // ---- The rules: the level from which a hint is listed, and its id
    int flowerbedLevel = 0, dockLevel = 0, treeLevel = 0;
    int flowerbed = 0, dock = 0, appleTree = 0, cherryTree = 0, honeyTree = 0;
    // These two are ids of hints only: all honey trees are copies of the same deco.
    int SecondHoneyTree() const { return honeyTree + 1; }
    int ThirdHoneyTree() const { return honeyTree + 2; }

    // ---- How far the player is
    int level = 0;
    // Deco ids of the buildings that levels have brought, and of the next one; the highest level first.
    List<int> buildings;
    Func<bool(int decoId)> isBuilt;
    bool knowsFlowerbed = false, isDockOpen = false, hasAppleTree = false, hasCherryTree = false;
    int honeyTrees = 0;

    static HintList OfPlayer();
    List<Hint> Rows() const;

private:
    List<Hint> Places() const;
    List<Hint> Trees() const;
};
