#pragma once

#include "core/SingletonComponent.h"
#include "core/Workshop.h"

class ProductionCompleteArea;
class ProductionDecoObject;

// Runs what the player's kitchens and animal houses make: moves finished goods into the showcase when their
// time has come, and tells the buildings and whoever listens. Panels change a facility through here, so that
// all see it, and then tell the server.
class ProductionManager : public SingletonComponent<ProductionManager> {
public:
    Handle<ProductionCompleteArea> completeAreaTemplate;

    Event<int, int, int>
        onCompleteProduction;  // something is ready: the cell of its facility, and what it is

    // ---- The buildings of the farm
    void AddProductionDeco(Handle<ProductionDecoObject> facility);  // twice changes nothing
    void RemoveProductionDeco(Handle<ProductionDecoObject> facility);
    void InitNotification();
    void SetNotification(int decoId);  // for when the last animal of these houses is done

    // ---- What a facility does. All that is over by then is in its showcase already.
    Workshop WorkshopOf(const ProductionDecoObject& facility);
    void Feed(ProductionDecoObject& facility, const List<int>& slots, std::int64_t now);
    void Cook(ProductionDecoObject& facility, const ProductionItem& dish, std::int64_t now);
    void FinishSlot(ProductionDecoObject& facility, int slot, std::int64_t now);
    void FinishAll(ProductionDecoObject& facility);
    void TakeFromShowcase(ProductionDecoObject& facility, const List<int>& places);

    // Records were replaced by newer ones: the buildings show what these have ready.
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
