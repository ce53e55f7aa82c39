#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "ui/motion/AnimTweenTime.h"

class Image;
class SpriteAnimation;
class Text;
class UiStars;
struct Sprite;

// Celebrates a deco's next rank: it pops up, vanishes in the light and comes back in its new shape. Create it
// as a popup on the animation layer, call Init at once, and close it once it is finished. Other things that
// grow extend its template.
class RankUpCompleteAnimation : public Component {
public:
    std::string animName = "rankup";                    // of its three clips: rankup_1 and so on
    float appearMaxScale = 1.075f, appearEndScale = 1;  // of the picture: at its largest, and at rest
    AnimTweenTime appearMaxTime, appearShrinkTime, waitTime, disappearTime;
    Handle<Image> imgDeco;
    Handle<SpriteAnimation> animRoot;
    Handle<Text> txtName;    // comes with the new shape
    Handle<Object> tapHint;  // "tap to go on": shown as soon as a tap can end the animation
    Handle<UiStars> stars;   // the new rank

    void Init(Ref<Sprite> before, Ref<Sprite> after);
    bool isFinished() const { return finished; }
    void OnUserInput();

    void OnStarted() override;

private:
    Routine PlayClips();
    Routine ChangeDeco();
    Routine Appear();

    Ref<Sprite> afterSprite;
    bool userInput = false, finished = false, readyForReappear = false;
};
