#pragma once

#include "app/CommandProcessor.h"
#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"

class Canvas;
class Image;
class Text;
struct Sprite;

// The window in which a story is read. A page appears letter by letter, waits for a tap, and fades away. Its
// owner queues these steps, begins the next one when the window isn't busy, and passes taps on to it.
class UiTextWindow : public Component {
public:
    // All in seconds, despite their names; textPrintSpeed is for one letter.
    float textPrintSpeed = 1 / 30.f;
    float windowOpenCloseSpeed = 0.5f, textFadeSpeed = 0.25f, arrowBlinkSpeed = 0.5f;
    Handle<Canvas> textsGroup;  // fades with the page
    Handle<Text> txtHeader, txtBody;
    Handle<Image> imgArrow, imgHeaderIcon;
    Handle<Object> window;  // is stretched open
    Handle<Canvas> veil;    // dims what is behind the open window; may be none
    Event<> onPrinted;      // the whole page can be read

    void Init();  // closed and empty
    void SetWindowClosed() { SetOpened(0); }
    void SetWindowOpen() { SetOpened(1); }
    void SetWindowActive() { object.show(); }
    void SetWindowInactive() { object.hide(); }
    void SetHeaderText(const std::string& text);
    void SetHeaderIcon(const Ref<Sprite>& sprite);  // null hides it
    void ClearText();

    // Each of these takes a while, in which the window is busy; a tap shortens it.
    void ClearTextAndOpenWindow();
    void CloseWindow();
    void PrintBodyText(const std::string& text);
    void AwaitUserInput();
    void FadeOutBodyText();
    // The steps of a page: PrintBodyText, AwaitUserInput and FadeOutBodyText.
    List<CommandProcessor::Action> CreateBodyTextCmdSet(const std::string& text);

    bool NotBusy() const { return !busy; }
    void OnUserInput();
    void CompleteSequence() { sequence.finish(); }

private:
    void SetOpened(float part);
    void Play(const Tween& animation);
    void StretchTo(float part);
    void Begin(Routine operation);
    Routine Print();
    Routine BlinkUntilInput();
    void ConsumeInput();

    Tween sequence;
    Routine operating;
    bool busy = false, userInputFlag = false;
    bool muteNextSoundPlay = false;  // the first tap after an opening, closing or fading is silent
};
