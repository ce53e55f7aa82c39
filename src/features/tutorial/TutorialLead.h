#pragma once

#include <vector>

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class DecoObject;
class TutorialGuide;
struct Sprite;

// Shows the player the one thing to do now, and lets nothing else be touched. A TutorialStep calls one of the
// functions in each frame, since lists are rebuilt and things move. The marker isn't shown while its target
// is hidden or covered.
class TutorialLead : public Component {
public:
    static Handle<TutorialLead> Instance;  // none outside the main scene

    // ---- Templates
    Handle<Object> tap, tapFromAbove;  // the second one at the lower edge of the screen
    Handle<Object> arrow;
    Handle<TutorialGuide> guide;

    // ---- What to do now
    void Tap(const Handle<Object>& control);
    // For a place whose touches are handled by `taker`, an object that contains it.
    void Tap(const Handle<Object>& place, const Handle<Object>& taker);
    void GoTo(const Handle<Object>& button);   // to another page
    void Tap(const Handle<DecoObject>& deco);  // marks this deco; others of its kind can be tapped, too
    void Carry(const Handle<Object>& thing, const Ref<Sprite>& picture, const Handle<Object>& from,
               const List<Vec2>& to);                       // `from` holds all that can be carried
    void SweepOver(const List<Handle<DecoObject>>& decos);  // of one kind
    void Read(const Handle<Object>& all);                   // lets all of it be touched, without a marker
    void Wait();  // nothing can be touched while something goes on by itself

    static Vec2 PlaceOf(const DecoObject& deco);  // in the menu camera's world
    std::vector<Vec2> WayOnScreen() const;        // of the marker; none while it can't be seen

    void OnCreated() override { Instance = this; }

private:
    void Allow(const Handle<Object>& control, bool withAllBelow);
    void AllowFarm(const Handle<DecoObject>& deco, bool toSow);
    void Show(const Handle<Object>& markerTemplate, const AnyHandle& target, const List<Vec2>& way,
              bool canBeTouched);
    void Hide();

    Handle<Object> allowed, marker, shownTemplate;
    AnyHandle shownTarget;
    List<Vec2> shownWay;
};
