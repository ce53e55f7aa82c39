#pragma once

#include "core/SingletonComponent.h"
#include "core/Workshop.h"

class ProductionCompleteArea;
class ProductionDecoObject;

// Runs what the player's kitchens and animal houses make: moves finished goods into the showcase when their
// time has come, and tells the buildings and the listeners of onCompleteProduction. Panels change a facility
// through here, so that all see it, and then tell the server.
class ProductionManager : public SingletonComponent<ProductionManager> {
public:
    Handle<ProductionCompleteArea> completeAreaTemplate;

    // A product is ready: x and y of its facility's cell, and the item's id.
    Event<int, int, int> onCompleteProduction;

    // ---- The buildings of the farm
    void AddProductionDeco(Handle<ProductionDecoObject> facility);  // adding it twice has no effect
    void RemoveProductionDeco(Handle<ProductionDecoObject> facility);
    void InitNotification();
    // Schedules the device's notification for when all animals in the houses of this kind are done. Only cows
    // and hens have one.
    void SetNotification(int decoId);

    // ---- What a facility does
    // Moves finished products into the showcase first, as far as there is room.
    Workshop WorkshopOf(const ProductionDecoObject& facility);
    void Feed(ProductionDecoObject& facility, const List<int>& slots, std::int64_t now);
    void Cook(ProductionDecoObject& facility, const ProductionItem& dish, std::int64_t now);
    void FinishSlot(ProductionDecoObject& facility, int slot, std::int64_t now);
    void FinishAll(ProductionDecoObject& facility);
    void TakeFromShowcase(ProductionDecoObject& facility, const List<int>& places);

    // Call it after the records of production were replaced: the buildings show what is ready now.
    void PopAllBeCollectableItemIcons();

    void OnCreated() override { CheckInstanceNull(); }
    void OnLateUpdate() override;

private:
    struct Building {
        Handle<ProductionDecoObject> deco;
        Handle<ProductionCompleteArea> ready;  // over its roof
    };
    void Settle(std::int64_t now);
    void Settle(const Building& building, std::int64_t now);
    Handle<ProductionCompleteArea> ReadyOver(const ProductionDecoObject& facility) const;
    List<Building> buildings;
    std::int64_t settledAt = 0, nextLook = 0;
};
