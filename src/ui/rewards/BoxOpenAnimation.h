#pragma once

#include "app/MusicPause.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "ui/rewards/BoxOpenItem.h"

class Canvas;
class SpriteAnimation;
class Text;
class UiBoxOpenEndItem;
class UiImageSizeEnforcer;
class UiTextCountTotal;
enum class SE_TRACK : int;

// A present box arrives, is opened by a tap, and shows one after the other what was in it; at the end all of
// it together. Create it as a popup on the animation layer and call Init at once.
class BoxOpenAnimation : public Component {
public:
    static constexpr int SINGLE_LOTTERY = -999;  // a presentId for the only prize of a lottery

    Event<int> OnCloseEvent;  // with the present's id
    float bgFadeTime = 0.2f, itemPopTime = 0.24f, textAndMeterFadeTime = 0.08f, endItemsFadeTime = 1;
    float arrangeMeterIncreaseTime = 1;
    Handle<Canvas> bgGroup, itemTexts, endItemsDisplay;
    Handle<SpriteAnimation> box, confetti, itemPop, itemNew;
    Handle<UiImageSizeEnforcer> sprPopItem;
    Handle<Text> txtItemName, txtAmount, txtEndItemsTitle;
    Handle<UiTextCountTotal> arrangeMeter;
    Handle<Object> endItemsParent, btnEndItemsOk, btnSkip, touchHandler, tapHint;
    Handle<UiBoxOpenEndItem> endItemTemplate;
    Action<> onEnabledAction;  // called each time the animation is shown

    void Init(int presentId, int boxId, const List<BoxOpenItem>& items);
    static SE_TRACK CalcItemGetSe(int rarity);

    void OnUserTap();
    void OnBtnSkip();  // opens the box at once, and shows only new things one by one
    void Close();      // closes it at its end; before that, the same as OnUserTap

    void OnEnabled() override { onEnabledAction(); }
    void OnStarted() override;
    void OnDisabled() override { silence = nullptr; }

private:
    Routine Arrive();
    Routine Open(bool onlyNew);
    Routine ShowItem(BoxOpenItem item);
    Routine ShowEndItems();
    Wait UserTap();
    void ExpectTap(bool on);
    void PopUp(const BoxOpenItem& item);
    void FadeTextsIn(const BoxOpenItem& item);
    void FillMeter(const BoxOpenItem& item);
    void FitEndItems();

    List<BoxOpenItem> items;
    int presentId = 0;
    bool waitsForTap = false;
    Ref<MusicPause> silence;  // until all was shown
    Tween popping, fading, filling;
    Routine running;
};
