#include "core/services/TutorialState.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "farm/services/FarmStories.h"
#include "features/story/EventManager.h"

// What the lower folders ask of the stories.

namespace {

struct RunningStory : TutorialState {
    explicit RunningStory(Handle<EventManager> of) : runner(of) {}
    bool IsTutorial() const override { return runner && runner->IsTutorial(); }
    bool IsDoingEvent() const override { return runner && runner->DoingEvent(); }
    bool IgnoresEvents() const override { return !runner || runner->ignoreEvents; }
    bool LeadsNewPlayers() const override { return !IgnoresEvents(); }
    void StartAnew() override {
        if (runner) runner->Init();
    }
    Handle<EventManager> runner;
};

struct ToldStories : FarmStories {
    explicit ToldStories(Handle<EventManager> by) : runner(by) {}
    void QueueEvent(int group) override { runner->QueueEvent(group); }
    void DoQueuedEvents() override { runner->DoQueuedEvents(); }
    bool DoEvent(int group, const Action<>& onFinished) override {
        return runner->DoEvent(group, onFinished);
    }
    Handle<EventManager> runner;
};

const AtStart atStart([] {
    Handle<EventManager> runner = instantiate(findTemplate("EventManager")->get<EventManager>());
    provided<TutorialState> = make<RunningStory>(runner);
    provided<FarmStories> = make<ToldStories>(runner);
});

}  // namespace
