#pragma once

#include "app/BGM_TRACK.h"
#include "app/CommandProcessor.h"
#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/scene/Tween.h"

class Image;
class TalkCast;
class UiScreenFader;
class UiTextWindow;
struct CharaTalk;

// Plays a talk, which is a group of the table chara_talk: its characters speak before a picture, which
// changes with the lines. All steps are queued when it begins; a skip leaves only the end.
class UiCharaTalkPopup : public Component {
public:
    float bgSlideTime = 0.5f, talkImageFadeTime = 0.3f;
    float fadeWaitTime = 0.5f;  // seconds for which all is covered, while the background changes its colour
    // The music after the talk: what was heard before, unless the caller sets another.
    BGM_TRACK onCloseBgm = BGM_TRACK::MAIN;
    Handle<UiTextWindow> textWindow, narrationWindow;
    Handle<Image> imgBg, imgTalkImage;
    Handle<UiScreenFader> screenFader;
    Handle<Object> btnSkip;
    Handle<TalkCast> cast;

    // `OnEnd` is called with the id when the popup closes, also after a skip.
    void Init(int id, const Action<int>& OnEnd = {});
    // Calls Init. `endAction` is called after `OnEnd`, but not if the player skips the talk.
    void AddCharaTalkEndAction(int id, const Action<int>& OnEnd, const Action<>& endAction);
    // For a talk from a list: `onSkipped` is called at the end if the player skips the talk.
    void CharaTalkListSetUp(bool isInList, const Action<>& onSkipped);
    Event<>& onCloseEvent() const;

    void OnUserInput();
    void OnBtnSkip();

    void OnCreated() override;

private:
    struct Scene {                             // what is shown after all queued steps
        bool talks = false, narrates = false;  // whether their windows are open
        int image = 0, speaker = 0;
        Color colour;
    };
    void Then(const Func<void()>& command);  // queues a step that begins when those before it are over
    void QueueLine(const CharaTalk& line, Scene& scene);
    void QueuePicture(const CharaTalk& line, Scene& scene);
    void QueueColour(Color colour, Scene& scene);
    void QueueNarration(const CharaTalk& line, Scene& scene);
    void QueueSpeech(const CharaTalk& line, Scene& scene);
    void QueueEnd(const Scene& scene);
    void HideTalkWindow(Scene& scene);
    void ShowSpeaker(int charaId);
    static Color ColourOf(const CharaTalk& line, Color otherwise);

    void FitPicture();
    void Slide(float toX);
    void FadeImage(bool in);
    void FadeScreen(bool in);
    void Await(Tween motion);

    Handle<CommandProcessor> commandProcessor;
    Tween moving;
    bool busy = false, isCharaTalkList = false;
    int id = 0;
    Action<int> OnEnd;
    Action<> OnCharaTalkEnd;  // only called after a skip: see CharaTalkListSetUp
};
