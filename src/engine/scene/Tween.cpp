#include "engine/scene/Tween.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Frame.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Tweens.h"

namespace {

// A change, a movement or a call, at its time in the run.
struct Step {
    AnyHandle target;
    float at = 0, length = 0;
    float* value = nullptr;
    int floats = 0;
    float to[4] = {}, from[4] = {};
    Func<void(float)> run;
    Action<> call;
    Ease ease = Ease::Default;
    bool begun = false;

    bool changes() const { return floats || run; }
    float end() const { return at + length; }
    void begin() {
        if (std::exchange(begun, true)) return;
        std::copy_n(value, floats, from);
    }
    void show(float time) {
        begin();
        float part = length > 0 ? std::clamp((time - at) / length, 0.f, 1.f) : time >= at;
        float way = eased(ease, part);
        for (int i = 0; i < floats; ++i)
            if (!std::isnan(to[i])) value[i] = part == 1 ? to[i] : from[i] + (to[i] - from[i]) * way;
        if (run) run(way);
    }
};

struct Run {
    std::vector<Step> steps;
    float length = 0;
    float time = 0;    // since the present run began
    float shown = -1;  // the time up to which steps were shown last; -1: none yet
    int times = 1, done = 0, jumps = 0;
    bool thereAndBack = false, real = false, listed = false;
    bool inside = false, hurries = false;  // inside a step or call; `finish` was called from there
    enum { Running, Finished, Stopped } state = Running;
    Ease all = Ease::Linear;

    bool back() const { return thereAndBack && done % 2; }
    bool targetGone() const {
        return std::any_of(steps.begin(), steps.end(), [](auto& s) { return s.changes() && !s.target; });
    }
    void forward(float to, bool calls);
    void backward(float to);
    void show(bool calls);
    void nextRun();
    void advance(float seconds);
    void hurry();
};

std::vector<Ref<Run>> running;

// Indexes and copies, since a call may add steps, stop everything or jump elsewhere.
void Run::forward(float to, bool calls) {
    float before = std::exchange(shown, to);
    int jumpsBefore = jumps;
    for (std::size_t i = 0; i < steps.size() && state == Running && jumps == jumpsBefore; ++i) {
        if (steps[i].at > to || steps[i].end() <= before) continue;
        if (steps[i].changes()) steps[i].show(to);
        if (Action<> call = steps[i].call; call && calls) Engine::guarded("a tween's call", call);
    }
}
void Run::backward(float to) {
    float before = std::exchange(shown, to);
    for (std::size_t i = steps.size(); i-- > 0;)
        if (steps[i].changes() && steps[i].at < before && steps[i].end() > to) steps[i].show(to);
}

void Run::show(bool calls) {
    float part = length > 0 ? std::min(time / length, 1.f) : 1;
    float to = all == Ease::Linear ? std::min(time, length) : eased(all, part) * length;
    if (back()) to = length - to;
    if (to < shown)
        backward(to);
    else
        forward(to, calls && !back());
}

void Run::nextRun() {
    ++done;
    if (done == times) {
        state = Finished;
        return;
    }
    time = std::max(time - length, 0.f);
    if (thereAndBack) return;
    backward(0);  // the next run begins with the old values
    shown = -1;
}

void Run::advance(float seconds) {
    if (state != Running) return;
    if (targetGone()) {
        state = Stopped;
        return;
    }
    time += seconds;
    inside = true;
    show(true);
    inside = false;
    if (state == Running && time >= length) nextRun();
    if (std::exchange(hurries, false)) hurry();
}

void Run::hurry() {
    if (!times) times = done + 1;
    while (state == Running) advance(length);
}

}  // namespace

static Run& of(const AnyRef& state) {
    if (!state) throw Error("used a tween that is none");
    return *static_cast<Run*>(state.raw());
}
static void enlist(const AnyRef& state) {
    if (!std::exchange(of(state).listed, true)) running.push_back(Ref<Run>(state));
}

void Tweens::step() {
    for (std::size_t i = 0, count = running.size(); i < count; ++i) {
        Ref<Run> run = running[i];
        Engine::guarded("a tween", [&] { run->advance(run->real ? frame.realSeconds : frame.seconds); });
    }
    // Removes the tweens that have ended, and notes in `listed` whether each one stays.
    std::erase_if(running, [](auto& run) { return !(run->listed = run->state == Run::Running); });
}

// ---- describing a tween
Tween tween() {
    Tween made;
    made.state = make<Run>();
    enlist(made.state);
    return made;
}

static Step& add(Run& run, Step step, bool beside) {
    step.at = beside && !run.steps.empty() ? run.steps.back().at : run.length;
    run.length = std::max(run.length, step.end());
    return run.steps.emplace_back(step);
}
static Step& last(Run& run) {
    if (run.steps.empty()) throw Error("this tween has no step yet");
    return run.steps.back();
}

Tween& Tween::change(const AnyHandle& target, void* value, const void* to, int floats, float seconds,
                     bool beside) {
    Step step{.target = target, .length = seconds, .value = static_cast<float*>(value), .floats = floats};
    std::copy_n(static_cast<const float*>(to), floats, step.to);
    add(of(state), step, beside);
    return *this;
}
Tween& Tween::run(const AnyHandle& owner, float seconds, Func<void(float)> step) {
    add(of(state), {.target = owner, .length = seconds, .run = step}, false);
    return *this;
}
Tween& Tween::runWith(const AnyHandle& owner, float seconds, Func<void(float)> step) {
    add(of(state), {.target = owner, .length = seconds, .run = step}, true);
    return *this;
}
Tween& Tween::wait(float seconds) {
    of(state).length += seconds;
    return *this;
}
Tween& Tween::call(Action<> then) {
    add(of(state), {.call = then}, false);
    return *this;
}
Tween& Tween::callWith(Action<> then) {
    Run& run = of(state);
    Step called{.at = last(run).at, .call = then};
    run.steps.insert(run.steps.end() - 1, called);  // the last step stays the last
    return *this;
}
Tween& Tween::delay(float seconds) {
    Run& run = of(state);
    Step& step = last(run);
    step.at += seconds;
    run.length = std::max(run.length, step.end());
    return *this;
}
Tween& Tween::ease(Ease ease) {
    last(of(state)).ease = ease;
    return *this;
}
Tween& Tween::easeAll(Ease ease) {
    of(state).all = ease;
    return *this;
}
Tween& Tween::repeat(int times, bool thereAndBack) {
    of(state).times = times;
    of(state).thereAndBack = thereAndBack;
    return *this;
}
Tween& Tween::realTime() {
    of(state).real = true;
    return *this;
}

// ---- controlling a tween
bool Tween::running() const { return state && of(state).state == Run::Running; }
bool Tween::finished() const { return state && of(state).state == Run::Finished; }
Tween::operator Wait() const {
    return {[copy = *this] { return !copy.running(); }};
}

void Tween::stop() {
    if (running()) of(state).state = Run::Stopped;
}
void Tween::finish() {
    if (!running()) return;
    AnyRef kept = state;
    if (of(kept).inside)
        of(kept).hurries = true;
    else
        of(kept).hurry();
}
void Tween::jump(float seconds) {
    if (!state || of(state).state == Run::Stopped) return;
    Run& run = of(state);
    if (run.state == Run::Finished) {
        run.done = 0;
        run.state = Run::Running;
        enlist(state);
    }
    ++run.jumps;
    run.time = std::clamp(seconds, 0.f, run.length);
    run.show(false);
    if (run.time == 0) run.shown = -1;  // or calls at the very beginning would count as made
}
