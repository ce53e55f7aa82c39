#pragma once

#include "farm/decos/DecoObject.h"

class Effect;
class Image;
class SpriteAnimation;
struct ProductionItem;
struct UpdatedStatus;

// A field. What is planted in it grows through three stages, whether or not its picture is there, and waits
// to be harvested.
class CropDecoObject : public DecoObject {
public:
    static constexpr int RICE = 10102;  // the crop that grows in water
    Handle<SpriteAnimation> plants;
    Handle<Image> fallingSeed;

    bool CreateCrop(int cropId);                 // plants it; false: not free, or no such crop
    Ref<UpdatedStatus> Harvest(bool isDoubled);  // returns the balance, for the server
    bool CanHarvest() const { return level == RIPE; }
    bool IsSetCrop() const;
    int GetCropId() const;  // the item that is harvested
    int GetCropLevel() const { return level; }

    float GetProgressValue() const;
    std::int64_t GetToCompleteTime() const;  // milliseconds left
    std::int64_t GetCropStartTime() const { return startTime; }
    std::int64_t GetCropCompleteTime() const { return endTime; }
    void SetCropTime(std::int64_t start, std::int64_t end) {
        startTime = start;
        endTime = end;
    }

    // Call it when the jewels are spent: `currentJewel` is what the player has left,
    // `calcTime` the time for which the price was computed.
    void ShorteningCropTimeWithJewel(int currentJewel, std::int64_t calcTime, int usedJewels);
    void ShorteningCropTimeWithVideo();
    void JustShorteningCropTime();  // ripens it here only, without a call to the server

    static void Notification();  // reserves one for the time when all crops are ripe

    bool IsProductionDeco() const override { return true; }
    bool LiesFlat() const override { return true; }
    bool IsPictureAt(Vec2 world) const override;  // also where the picture of the plants is
    void SetSortingOrder() override;
    void SetMoveLayer() override;
    void OnCreated() override;
    void OnPlaced() override;
    void OnUpdate() override;

protected:
    const Canvas& SortingAt(Vec2 world) const override;

private:
    static constexpr int RIPE = 2;
    bool IsPlantAt(Vec2 world) const;
    void UpdateCropImage(int to);
    void ShowNothing();
    void DropSeed();
    void PopPlants() const;

    int level = 0;
    std::int64_t startTime = 0, endTime = 0;
    Ref<ProductionItem> item;  // what grows
    Handle<Effect> effect;
};
