#pragma once

#include "farm/decos/AnimationDecoObject.h"

enum class ProductionType;
struct ProductionBase;

// A facility: first a building site, then a building that waits for the tap that opens it, then it idles or
// works. What it makes, and the panels for that, are up to the service Facilities.
class ProductionDecoObject : public AnimationDecoObject {
public:
    // BuildAlready: the building is finished, and waits for the tap that opens it.
    enum class State { Idle, Build, BuildAlready, Production };
    Handle<Object> buildSprite, buildCompleteSprite, productionCompleteArea;

    void SetUp(const TileData& data) override;
    void ShowAsNew();  // for one that isn't placed yet: the records of its cell belong to another building
    void TouchDeco();  // opens what is finished, or its panel

    // ---- Building
    void SetBuildTimeAndStart();  // call it when the building has just been bought and placed
    void BuildEnd();
    void ShorteningBuildTime(int currentJewel, std::int64_t calcTime);  // call it when the jewels are spent
    void ShorteningBuildTimeProcess();  // reads the building times from its record again
    void SetBuildCompleteIconHide(bool hide);
    std::int64_t GetBuildStartTime() const { return startTime; }
    std::int64_t GetBuildCompleteTime() const { return endTime; }
    std::int64_t GetToCompleteTime() const;  // milliseconds left
    float GetProgressValue() const;

    // ---- Production. These two are called when something begins to be made, and when everything is ready.
    void OnProductionStart();
    void ProductionEnd();
    bool IsProduction() const;
    ProductionType GetProductionType() const;

    State GetState() const { return state; }
    bool IsProductionDeco() const override { return true; }
    bool IsSignAt(Vec2 world) const override;  // the point lies on the sign or the products over its roof
    void OnUpdate() override;
    void OnDestroyed() override;

protected:
    void Flip() override;
    Handle<Drawing> Picture() const override;

private:
    void BuildStart();
    void BuildAlready();
    void ShowWork();  // shows whether it works or idles
    Ref<ProductionBase> Base() const;
    PlacedDeco BuildingSite() const;
    State state = State::Idle;
    std::int64_t startTime = 0, endTime = 0;
    Tween bobbing;
};
