#include "engine/scene/Routine.h"

#include <utility>
#include <vector>

#include "engine/scene/Engine.h"
#include "engine/scene/Routines.h"

// One coroutine. A started one is the root of a strand: a stack of itself and the coroutines that it awaits,
// the innermost on top. A strand has one Wait at a time, which lies among the locals of the innermost.
struct Routine::Track {
    std::coroutine_handle<promise_type> frame;
    enum { Fresh, Begun, Over } state = Fresh;
    Track *root = this, *top = this, *parent = nullptr;
    Wait* wait = nullptr;
    Track* stoppedPart = nullptr;  // stopped while the strand was running: ended after this step
    bool listed = false, paused = false, inside = false;  // inside: advance() is running it
    std::exception_ptr error;

    Component* runner = nullptr;  // runs the strand; all its strands are linked:
    Track *before = nullptr, *after = nullptr;

    ~Track() { end(); }
    void end();
    void endPart();
    void endDownTo(Track& part);
    void join(Component& by);
    void leave();
    bool ownersGone() const;
    std::string where() const;
    void finished();
};
using Track = Routine::Track;

static std::vector<Ref<Track>> running, waitingForDrawing;
static Track* stepping;  // the strand that takes a step now
static int framesDrawn = 0;

// ---- waits
Wait nextFrame() {
    return {[since = frame.count] { return frame.count > since; }};
}
Wait endOfFrame() {
    return {[since = framesDrawn] { return framesDrawn > since; }, true};
}
// Ends a hair early: the frames' rounding errors could make it last a frame longer.
Wait seconds(float time) {
    return {[since = frame.count, end = frame.time + double(time) - 1e-5] {
        return frame.count > since && frame.time >= end;
    }};
}

// ---- what the compiler calls
Routine Routine::promise_type::get_return_object() {
    Ref<Track> t = make<Track>();
    t->frame = std::coroutine_handle<promise_type>::from_promise(*this);
    track = &*t;
    return Routine(t);
}
void Routine::promise_type::unhandled_exception() { track->error = std::current_exception(); }

void Routine::promise_type::Awaiting::await_suspend(std::coroutine_handle<>) {
    Track& root = *promise.track->root;
    if (part && part->state == Track::Fresh) {
        part->state = Track::Begun;
        part->root = &root;
        part->parent = promise.track;
        root.top = &*part;
        return;
    }
    if (part) wait.over = [other = part] { return other->state == Track::Over; };
    root.wait = &wait;
}
void Routine::promise_type::Awaiting::await_resume() {
    Track& from = part && part->parent == promise.track ? *part : *promise.track;
    if (from.error) std::rethrow_exception(std::exchange(from.error, nullptr));
}

// ---- the end, innermost first
void Track::end() {
    leave();
    wait = nullptr;
    while (top != this) endPart();
    state = Over;
    if (auto ended = std::exchange(frame, {})) ended.destroy();
}
void Track::endPart() {
    Track* part = std::exchange(top, top->parent);
    part->end();
}
void Track::endDownTo(Track& part) {
    if (&part == this) return end();
    wait = nullptr;
    while (part.state != Over) endPart();
}

// ---- who runs it
void Track::join(Component& by) {
    runner = &by;
    Track*& last = Engine::in(by).routines;
    before = last;
    if (last) last->after = this;
    last = this;
}
void Track::leave() {
    if (!runner) return;
    if (before) before->after = after;
    (after ? after->before : Engine::in(*runner).routines) = before;
    before = after = nullptr;
    runner = nullptr;
}

bool Track::ownersGone() const {
    for (const Track* t = top; t; t = t->parent)
        if (auto& promise = t->frame.promise(); promise.owned && !promise.owner) return true;
    return false;
}

std::string Track::where() const {
    Living* owner = frame.promise().owner.living();
    if (!owner) owner = runner;
    if (!owner) return "a routine";
    if (!Engine::isComponent(*owner)) return "a routine of " + static_cast<Object*>(owner)->name;
    auto& c = static_cast<Component&>(*owner);
    return std::string("a routine of ") + Engine::in(c).type->name + " on " + c.object.name;
}

// ---- steps
static bool waits(const Ref<Track>& strand, bool afterDrawing) {
    Wait* wait = strand->wait;
    if (!wait) return false;
    if (wait->afterDrawing && !afterDrawing) {
        waitingForDrawing.push_back(strand);
        return true;
    }
    try {
        if (wait->over && !wait->over()) return true;
    } catch (...) {
        strand->top->error = std::current_exception();
    }
    strand->wait = nullptr;
    return false;
}

void Track::finished() {
    if (top != this) return endPart();
    if (error) Engine::guarded([this] { return where(); }, [this] { std::rethrow_exception(error); });
    end();
}

// Runs a strand until it has to wait. It may stop itself meanwhile, or lose its component.
static void advance(const Ref<Track>& strand, bool afterDrawing) {
    Track& root = *strand;
    if (root.inside) return;
    root.inside = true;
    while (root.runner && !root.paused) {
        if (root.ownersGone()) {
            root.end();
            break;
        }
        bool goesOn = !waits(strand, afterDrawing);
        if (goesOn && !root.stoppedPart) {
            Track* outer = std::exchange(stepping, &root);
            root.top->frame.resume();
            stepping = outer;
        }
        if (root.stoppedPart)
            root.endDownTo(*std::exchange(root.stoppedPart, nullptr));
        else if (!goesOn)
            break;
        else if (root.top->frame.done())
            root.finished();
    }
    root.inside = false;
}

void Routines::step() {
    for (std::size_t i = 0, count = running.size(); i < count; ++i) advance(Ref<Track>(running[i]), false);
    // Removes the strands that no component runs any more, and notes in `listed` whether each one stays.
    std::erase_if(running, [](const Ref<Track>& t) { return !(t->listed = t->runner); });
}
void Routines::stepAfterDrawing() {
    ++framesDrawn;
    for (auto& strand : std::exchange(waitingForDrawing, {})) advance(strand, true);
}

// ---- starting and stopping
static void begin(const Ref<Track>& t, Component& runner) {
    if (t->state == Track::Over) return;
    if (t->root != &*t) throw Error("this routine already runs as a part of another");
    t->state = Track::Begun;
    if (!t->runner) t->join(runner);
    if (!std::exchange(t->listed, true)) running.push_back(t);
    advance(t, false);
}

Routine Component::start(Routine routine) {
    if (!routine.track) throw Error("starting a routine that is none");
    if (object.active())
        begin(routine.track, *this);
    else
        logWarning("no routine starts on " + object.name + ", which is hidden");
    return routine;
}

bool Routine::running() const {
    return track && track->state == Track::Begun && (track->root != &*track || track->runner);
}
void Routine::pause() {
    if (track && track->state != Track::Over) track->root->paused = true;
}
void Routine::resume() {
    if (track && track->state != Track::Over) track->root->paused = false;
}
void Routine::stop() {
    if (!track || track->state != Track::Begun) return;
    Track& root = *track->root;
    if (!root.inside) return root.endDownTo(*track);
    for (Track* t = root.stoppedPart; t && t != &*track; t = t->parent)
        if (!t->parent) return;  // a routine that awaits this one is being stopped already
    root.stoppedPart = &*track;
}

// With `forGood`, for destroyed components, the routines end. Otherwise they only stop running, and a
// component that has kept one may start it again.
void Engine::stopRoutines(Component& of, bool forGood) {
    while (Track* t = in(of).routines) {
        t->leave();
        if (!forGood) continue;
        if (t->inside)
            t->stoppedPart = t;
        else
            t->end();
    }
}

Routine together(List<Routine> parts) {
    struct Together {
        List<Routine> parts;
        ~Together() {
            for (auto& part : parts) part.stop();
        }
    } guard{parts};
    for (auto& part : parts) part.startBeside();
    for (auto& part : parts) co_await part;
}
void Routine::startBeside() { begin(track, *stepping->runner); }
