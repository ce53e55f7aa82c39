#include "features/story/EventManager.h"

#include "app/BackHandler.h"
#include "app/BackListener.h"
#include "core/UserDataManager.h"
#include "core/tables/EventScriptHolder.h"
#include "engine/base/Fields.h"
#include "features/story/TutorialLessons.h"
#include "ui/motion/UiScreenFader.h"

COMPONENT(EventManager, Component)
FIELDS(EventManager, backListener)

static bool isOfWords(int actionType) {
    return actionType == EventScript::ACTION_START || actionType == EventScript::ACTION_CHARATALK ||
           actionType == EventScript::ACTION_NARRATION || actionType == EventScript::ACTION_END;
}

void EventManager::OnCreated() {
    SingletonComponent::OnCreated();
    commandProcessor = object.add<CommandProcessor>();
    Init();
}

void EventManager::Init() {
    commandProcessor->Init();
    leading.stop();
    queuedEvents = {};
    doingAction = doingEvent = doingQueuedEvents = isTutorial = false;
    backListener->enable(false);
}

void EventManager::SetScreenFader(const Handle<UiScreenFader>& fader) {
    screenFader = fader;
    fader->object.hide();
}

// ---- Beginning a story
// A story without an end would lock everything for ever. The tutorial's steps are played only once, and those
// of its second story only after the first.
bool EventManager::IsPlayable(int id, bool wordsOnly) const {
    bool hasEnd = false, isLed = false;
    for (const Ref<EventScript>& row : EventScriptHolder::INSTANCE->GetSortedGroup(id)) {
        hasEnd |= row->action_type == EventScript::ACTION_END;
        if (row->action_type != EventScript::ACTION_SPECIAL) continue;
        isLed = true;
        if (!wordsOnly && !service<TutorialLessons>().HasStep(id, row->specified_id)) return false;
    }
    bool mayBeLed = id == EventScript::TUTORIAL ? !UserDataManager::IsPastTutorial() : isTutorial;
    return hasEnd && (wordsOnly || !isLed || mayBeLed);
}

bool EventManager::DoEvent(int id, const Action<>& OnFinished, bool ignoreChecksAndForceDoEvent,
                           bool wordsOnly) {
    bool isWanted =
        ignoreChecksAndForceDoEvent || (!ignoreEvents && !UserDataManager::CheckStoryHasBeenDone(id));
    if (!isWanted || doingEvent || !IsPlayable(id, wordsOnly)) return false;
    charaTalkAndNarrationOnly = wordsOnly;
    if (id == EventScript::TUTORIAL && !wordsOnly)
        isTutorial = BackHandler::Instance()->ignoreBackButton = true;
    Prepare();
    EnqueueSteps(id);
    if (OnFinished) commandProcessor->EnqueueCommand([OnFinished] { OnFinished(); });
    return true;
}

void EventManager::Prepare() {
    commandProcessor->Init();
    doingAction = false;
    doingEvent = true;
    backListener->enable();
    if (screenFader) screenFader->object.hide();
}

void EventManager::EnqueueSteps(int id) {
    for (const Ref<EventScript>& row : EventScriptHolder::INSTANCE->GetSortedGroup(id)) {
        Step step = FindStep(row->action_type);
        if (!step || (charaTalkAndNarrationOnly && !isOfWords(row->action_type))) continue;
        commandProcessor->EnqueueCommand([this, step, row] { (this->*step)(*row); },
                                         [this] { return !doingAction; });
    }
}

// ---- Stories that wait
void EventManager::OnUpdate() {
    if (!doingQueuedEvents || doingEvent) return;
    doingQueuedEvents = queuedEvents.size() > 0;
    if (!doingQueuedEvents) return;
    int next = queuedEvents[0];
    queuedEvents.removeAt(0);
    DoEvent(next);
}
