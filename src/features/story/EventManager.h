#pragma once

#include "app/CommandProcessor.h"
#include "core/SingletonComponent.h"
#include "engine/scene/Routine.h"

class BackListener;
class UiScreenFader;
struct EventScript;

// Tells the stories. A story is a group of rows of the table event_script, played one after the other: talks,
// narrations, helps, camera moves. While one runs, only what belongs to it can be touched.
//
// The two stories of the tutorial also have steps that lead the player (features/tutorial). During the
// tutorial nothing is sent to the server, which learns the result at its end. A player who leaves earlier
// begins anew.
//
// From a lower folder, ask service<FarmStories>() for a story and service<TutorialState>() whether one runs.
class EventManager : public SingletonComponent<EventManager> {
public:
    Handle<BackListener> backListener;  // swallows the back key between a story's popups
    bool ignoreEvents = false;          // for development: stories begin only if forced

    // Returns whether the story begins. It doesn't while another one runs, if it has been told, or if its
    // rows can't be played to an end. Only if it begins, `OnFinished` is called at its end; it may begin the
    // next story. `ignoreChecksAndForceDoEvent`: even a told story begins, and even while `ignoreEvents` is
    // set; the other checks remain. `charaTalkAndNarrationOnly`: nothing but the story's words, and the
    // server isn't told.
    bool DoEvent(int id, const Action<>& OnFinished = {}, bool ignoreChecksAndForceDoEvent = false,
                 bool charaTalkAndNarrationOnly = false);

    // Queued stories are told one after the other. Those that can't begin are left out.
    void QueueEvent(int id) { queuedEvents.add(id); }
    void DoQueuedEvents() { doingQueuedEvents = queuedEvents.size() > 0; }

    bool DoingEvent() const { return doingEvent; }
    bool IsTutorial() const { return isTutorial; }  // from its first story to the end of its second
    void Init();                                    // forgets the story that runs and those that wait
    static void LetFarmGoOn();                      // the farm and its characters rest during a story
    void SetScreenFader(const Handle<UiScreenFader>& fader);

    void OnCreated() override;
    void OnUpdate() override;

private:
    using Step = void (EventManager::*)(const EventScript& row);
    static Step FindStep(int actionType);
    bool IsPlayable(int id, bool wordsOnly) const;
    void Prepare();
    void EnqueueSteps(int id);

    // ---- The steps (EventManagerSteps.cpp). Each ends when doingAction is clear.
    void StartEvent(const EventScript& row);
    void FinishEvent(const EventScript& row);
    void PutCharacter(const EventScript& row);
    void HideCharacter(const EventScript& row);
    void Talk(const EventScript& row);
    void Narrate(const EventScript& row);
    void Help(const EventScript& row);
    void ShowMessage(const EventScript& row);
    void FadeIn(const EventScript& row);
    void FadeOut(const EventScript& row);
    void PutCamera(const EventScript& row);
    void MoveCamera(const EventScript& row);
    void LeadPlayer(const EventScript& row);
    Routine TalkInPeace(int id);
    void EndAction() { doingAction = false; }
    Action<> BeginPopup();
    Routine ShowFarm(Action<> then);

    Handle<CommandProcessor> commandProcessor;
    Handle<UiScreenFader> screenFader;
    List<int> queuedEvents;
    bool doingAction = false, doingEvent = false, doingQueuedEvents = false;
    bool charaTalkAndNarrationOnly = false, isTutorial = false;
    Routine leading;
};
