#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"

class Image;
class SpriteAnimation;
class Text;
class UiBouncer;
class UiTextCountTotal;
enum class DockCompartmentState : int;
struct ShipItem;
struct Sprite;

// A crate on a ship: what it asks for, its lid once it is full, and the friend who has filled it.
class DockPopupShipCompartment : public Component {
public:
    static constexpr int maxProfileNameChars = 10;
    Event<> onTouchedEvent;
    Handle<Image> boxImage, itemSprite, dropItemImage, profileIcon;
    Handle<UiTextCountTotal> haveItemCountNumber;
    Handle<Text> farmName, txtThankText;
    Handle<UiBouncer> waitToThankEffect;
    Handle<SpriteAnimation> kirakiraEffect;
    Ref<Sprite> boxSpriteBeige, boxSpriteOrange;  // orange once friends are asked

    // The PACKED_ANIMATION states end as a full crate.
    void SetState(const ShipItem& item, DockCompartmentState state);
    void PlayThankedAnimation();
    bool IsAnimating() const { return packing.running(); }
    void RefreshItemCount();  // after the player's stock has changed
    void OnBtnTouched();
    static std::string ShortenFarmName(const std::string& name);

private:
    void ShowOnly(const List<std::string>& parts);
    void ShowHelper(const ShipItem& item);
    Routine Pack(int count, std::string lid);
    Routine RiseThanks();

    int itemId = 0, itemNeedCount = 0;
    Tween bouncing;
    Routine packing, thanking;
};
