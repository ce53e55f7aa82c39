#pragma once

#include "app/MusicPause.h"
#include "core/records/LotteryData.h"
#include "engine/base/Action.h"
#include "engine/base/Color.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "ui/rewards/BoxOpenItem.h"

class Canvas;
class Image;
class LotteryDecos;
class SpriteAnimation;
class Text;
class UiPriceButton;
enum class SE_TRACK : int;

// What was drawn is revealed on a stage: the curtain opens, something waits to be touched, light fills the
// screen, and each deco pops out of it, the rarest in a blue night. A tap hurries whatever plays. Create it
// as a popup on the animation layer and call Init at once.
class LotteryOpenAnimation : public Component {
public:
    struct Sky {
        Color air, glow, hill;
    };
    bool isLuckyBag = false;
    float bgFadeTime = 0.5f, itemPopTime = 0.24f;
    // Seconds after the opening has begun; `whiteFadeTime` is a duration.
    float openingSoundAfter = 0.7f, whiteAfter = 1.5f, whiteFadeTime = 1.4f;
    Sky dusk, blueNight;
    Color lateLight;  // instead of white, in the evening and at night
    Handle<Image> air, glow, hill;
    Handle<Canvas> white, results;
    Handle<Object> stage, tapHint, goOnHint, item, buttons;
    Handle<SpriteAnimation> animRoot, confetti, decoPop, newDecoPop;
    Handle<Image> imgDeco, rarityIcon;
    Handle<Text> rarityName, txtDecoTitle;
    Handle<LotteryDecos> resultDecos;
    Handle<UiPriceButton> oneMoreBtn;

    void Init(const List<int>& decoIds, const Action<>& onClose);
    void Promise(bool ultraRare, bool pickup);  // hints early at what was drawn
    void OfferOneMore(SingleDrawMethod method, const Action<>& draw);

    void OnTap();
    // These two leave the animation at its end; before that, they are the same as OnTap.
    void OnOneMore();
    void Close();

    void OnStarted() override;
    void OnDisabled() override;

private:
    Routine Play();
    Routine PlayIntro();
    Routine PlayOpening();
    Routine ShowItem(BoxOpenItem deco);
    Routine ShowResults();
    std::string ClipOf(const char* step) const;
    void ShowSky(const Sky& sky, float seconds);
    void SoftenLight();
    Wait UserTap();
    Wait Unhurried(Func<bool()> isDone);
    Wait Unhurried(float seconds);
    void Leave(const Action<>& next);

    List<int> decoIds;
    List<BoxOpenItem> decos;
    bool isPickupConfirm = false, waitsForTap = false, isHurried = false, isOver = false;
    Action<> closeAction, oneMoreAction;
    Ref<MusicPause> silence;
};
