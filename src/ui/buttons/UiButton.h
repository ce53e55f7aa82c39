#pragma once

#include "engine/touch/Button.h"
#include "ui/buttons/ButtonType.h"

struct Font;

// The button of every screen. It sounds when it is clicked, its contents sink in with it while it is held,
// and it can keep looking pressed, as the chosen one of several modes does. It ignores clicks with two
// fingers.
class UiButton : public Button {
public:
    ButtonType buttonType = ButtonType::OK;
    // All only while it is pressed. The background only moves and grows if there is a `pressedSprite`.
    Vec2 pressContentsMovement, pressBgMovement, pressBgSizeAdjust;
    Color pressedTextColor{0, 0, 0, 0};  // covers the letters while it is pressed
    Ref<Font> pressedTextFont;           // null: the letters stay as they are
    bool scaleContentsOnPress = false;   // along with the background
    bool forceMutePlayedSE = false;

    void SetSprite(Ref<Sprite> background, Ref<Sprite> pressed, Ref<Sprite> disabled);
    void ShowLikeAsPressedToggle(bool on);
    bool IsShowingLikeAsPressedToggle() const { return isToggle; }
    State GetCurrentShouldShowSelectionState() const;
    void PlaySE() const { PlayButtonSE(buttonType); }

    void OnClicked() override;
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    void Press(bool down);
    bool SwapsSprites() const { return image && pressedSprite; }

    List<Handle<Object>> contents;  // the children that it was created with, without the background
    State oldShownState = State::Normal;
    Vec2 imgBgOrigSize;
    Ref<Font> restingTextFont;
    bool isToggle = false;
    Ref<Sprite> spriteBeforeToggle;
};
