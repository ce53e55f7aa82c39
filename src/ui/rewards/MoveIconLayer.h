#pragma once

#include <map>

#include "core/SingletonComponent.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "ui/rewards/MoveIconData.h"

class Camera;
class MoveItemIcon;
class Text;

// Lets the rewards that the player receives fly to their counters. The counters rise when an icon arrives,
// not when the server granted the reward. The main scene has one such layer, above its pages and popups.
class MoveIconLayer : public SingletonComponent<MoveIconLayer> {
public:
    // Where things are counted: buttons of pages, and the counters of the status bar.
    Handle<Object> itemAreaIcon, menuAreaIcon, shopAreaIcon;
    Handle<Object> targetJewelIcon, targetCoinIcon, targetXpIcon;
    Handle<MoveItemIcon> itemIconTemplate;
    Handle<Text> itemNumTextTemplate;

    // Lets them fly one after the other. What follows one with MoveType::Production doesn't wait for it.
    void MoveIcon(const List<MoveIconData>& entries);
    bool IsMoving() const;                  // while icons fly, some counters lag behind what the player has
    void WhenLanded(const Action<>& next);  // calls `next` once nothing flies any more
    // Skips the pauses between icons, and calls `next` once `isThere` is true or nothing flies any more. For
    // callers that wait for something that is on its way.
    void HurryUntil(const Func<bool()>& isThere, const Action<>& next);
    static List<int> SplitAmount(int amount);  // coins and jewels fly as a swarm of at most some twenty

    void OnCreated() override;

private:
    static bool IsMainItem(MoveIconType type) {
        return type == MoveIconType::Coin || type == MoveIconType::Jewel;
    }
    Routine DoMoveIcon(List<MoveIconData> entries);
    Routine MainItemMove(MoveIconData entry);
    Routine MoveObject(Handle<MoveItemIcon> icon, MoveIconData entry);
    Handle<MoveItemIcon> CreateObject(const MoveIconData& entry);
    void ShowAmount(const MoveIconData& entry);
    void Launch(const MoveIconData& entry, int amount, bool sounds);
    void Arrive(const MoveIconData& entry, int amount);
    Vec2 StartOf(const MoveIconData& entry) const;  // in the layer's coordinates, like TargetOf
    Vec2 TargetOf(const MoveIconData& entry) const;
    Handle<Object> CounterOf(MoveIconType type) const;  // none for kinds that only some screens know
    void Bounce(const Handle<Object>& counter);
    static void PopUpAndFly(Tween& flight, MoveItemIcon& icon, Vec2 to);
    Vec2 OnLayer(Handle<Camera> shownBy, Vec2 world) const;
    Routine AwaitLanding(Func<bool()> isThere, Action<> next);
    Wait Pause(float seconds) const;

    List<Routine> launches;  // may have icons that wait for their turn
    bool isHurried = false;
    std::map<const Object*, Tween> bounces;  // by counter
};
