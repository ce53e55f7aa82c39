#include "features/story/UiTextWindow.h"

#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(UiTextWindow, Component)
FIELDS(UiTextWindow, textPrintSpeed, windowOpenCloseSpeed, textFadeSpeed, arrowBlinkSpeed, textsGroup,
       txtHeader, txtBody, imgArrow, imgHeaderIcon, window, veil)

// ---- What it shows
void UiTextWindow::Init() {
    operating.stop();
    sequence.stop();
    busy = userInputFlag = false;
    imgArrow->object.hide();
    SetWindowClosed();
    ClearText();
}

void UiTextWindow::SetOpened(float part) {
    window->scale = {1, part};
    if (veil) veil->alpha = part;
}
void UiTextWindow::SetHeaderText(const std::string& text) {
    if (txtHeader) txtHeader->text = text;
}
void UiTextWindow::SetHeaderIcon(const Ref<Sprite>& sprite) {
    if (!imgHeaderIcon) return;
    imgHeaderIcon->sprite = sprite;
    imgHeaderIcon->object.show(bool(sprite));
}
void UiTextWindow::ClearText() {
    txtBody->text.clear();
    SetHeaderText("");
}

// ---- Opening, closing and fading
void UiTextWindow::Play(const Tween& animation) {
    CompleteSequence();
    operating.stop();
    busy = muteNextSoundPlay = true;
    userInputFlag = false;
    sequence = animation;
    sequence.call({this, [this] { busy = false; }});
}

void UiTextWindow::StretchTo(float part) {
    Tween stretch =
        tween().to(window, &Object::scale, onlyY(part), windowOpenCloseSpeed).ease(Ease::OutCubic);
    if (veil) stretch.with(veil, &Canvas::alpha, part, windowOpenCloseSpeed);
    Play(stretch);
}
void UiTextWindow::ClearTextAndOpenWindow() {
    ClearText();
    StretchTo(1);
}
void UiTextWindow::CloseWindow() { StretchTo(0); }

void UiTextWindow::FadeOutBodyText() {
    Play(tween().to(textsGroup, &Canvas::alpha, 0, textFadeSpeed).call({this, [this] {
                                                                            txtBody->text.clear();
                                                                            imgArrow->object.hide();
                                                                        }}));
}

// ---- Pages
List<CommandProcessor::Action> UiTextWindow::CreateBodyTextCmdSet(const std::string& text) {
    return {[this, text] { PrintBodyText(text); }, [this] { AwaitUserInput(); },
            [this] { FadeOutBodyText(); }};
}

void UiTextWindow::Begin(Routine operation) {
    operating.stop();
    busy = true;
    userInputFlag = false;
    operating = start(operation);
}

void UiTextWindow::PrintBodyText(const std::string& text) {
    textsGroup->alpha = 1;
    txtBody->text = text;
    txtBody->visible = 0;
    Begin(Print());
}

Routine UiTextWindow::Print() {
    for (int letters = txtBody->characterCount(); txtBody->visible < letters && !userInputFlag;) {
        ++txtBody->visible;
        co_await seconds(textPrintSpeed);
    }
    txtBody->visible = -1;
    if (userInputFlag) ConsumeInput();
    onPrinted.raise();
    busy = false;
}

void UiTextWindow::AwaitUserInput() { Begin(BlinkUntilInput()); }

Routine UiTextWindow::BlinkUntilInput() {
    imgArrow->object.show();
    for (float shown = 0; !userInputFlag; co_await nextFrame())
        if ((shown += frame.seconds) >= arrowBlinkSpeed) {
            shown -= arrowBlinkSpeed;
            imgArrow->object.show(!imgArrow->object.shown());
        }
    ConsumeInput();
    imgArrow->object.hide();
    busy = false;
}

// ---- Taps
void UiTextWindow::OnUserInput() {
    userInputFlag = true;
    if (!sequence.running()) return;
    ConsumeInput();
    CompleteSequence();
}

void UiTextWindow::ConsumeInput() {
    userInputFlag = false;
    if (!std::exchange(muteNextSoundPlay, false)) SEManager::Play(SE_TRACK::COMMON_OK);
}
