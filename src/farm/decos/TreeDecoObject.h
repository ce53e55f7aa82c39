#pragma once

#include "farm/decos/AnimationDecoObject.h"

class Effect;
struct ProductionItem;
struct ProductionTreeData;

// A fruit tree: its fruits ripen, are harvested, and it begins anew. When it began is in its
// ProductionTreeData, not in its tile.
class TreeDecoObject : public AnimationDecoObject {
public:
    bool Harvest();  // false, with a message, when the warehouse has no room
    bool CanHarvest() const { return level == RIPE; }
    int GetTreeLevel() const { return level; }
    int GetCreateItemId() const;
    std::int64_t GetToCompleteTime() const;  // milliseconds left
    float GetProgressValue() const;
    std::int64_t GetStartTime() const { return startTime; }
    std::int64_t GetCompleteTime() const { return endTime; }

    void Initialize();       // from its record; a tree that has none is ripe
    void SetTreeMaxLevel();  // shows it ripe, on land that isn't the player's yet

    // Call it when the jewels are spent: `currentJewel` is what the player has left,
    // `calcTime` the time for which the price was computed.
    void ShorteningStartTime(int currentJewel, std::int64_t calcTime, int usedJewels);
    void ShorteningProductionTreeVideo();
    void JustShorteningStartTime();  // ripens it here only, without a call to the server

    bool IsProductionDeco() const override { return true; }
    void OnCreated() override;
    void OnPlaced() override { Initialize(); }
    void OnUpdate() override;

private:
    static constexpr int RIPE = 2;
    void Ripen(std::int64_t by);
    int LevelNow() const;
    void UpdateTreeImage(int to);
    void ShowSparkle(bool on);
    std::int64_t Duration() const;

    int level = -1;
    std::int64_t startTime = 0, endTime = 0;
    Ref<ProductionItem> item;
    Handle<Effect> effect;
};
