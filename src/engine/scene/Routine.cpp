#include "engine/scene/Routine.h"

#include <algorithm>
#include <vector>

#include "engine/scene/Engine.h"

// One coroutine. A started one is the root of a strand: itself and the parts that it awaits, the innermost on
// top.
struct Routine::Track {
    std::coroutine_handle<promise_type> frame;
    enum { Fresh, Begun, Over } state = Fresh;
    Track *root = this, *top = this, *parent = nullptr;
    AnyHandle runner;      // the component that started the strand
    Wait* wait = nullptr;  // of the strand, in the frame of its innermost part
    bool scheduled = false, paused = false, inside = false, stopping = false;
    std::exception_ptr error;

    ~Track() {
        if (frame) frame.destroy();
    }
    void end() {
        state = Over;
        if (auto f = std::exchange(frame, {})) f.destroy();
    }
};
using Track = Routine::Track;
static std::vector<Ref<Track>> running;
static Track* stepping;  // the strand that takes a step now

Wait nextFrame() {
    return {[since = frame.count] { return frame.count > since; }};
}
Wait endOfFrame() {
    return {[] { return true; }, true};
}
Wait seconds(float time) {
    return {[since = frame.count, end = frame.time + time - 1e-5] {
        return frame.count > since && frame.time >= end;
    }};
}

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
        part->state = Track::Begun, part->root = &root, part->parent = promise.track;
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

static void stopStrand(Track& root) {  // innermost first
    while (root.top != &root) {
        Track* part = root.top;
        root.top = part->parent;
        part->end();
    }
    root.wait = nullptr;
    root.end();
}
static void advance(Ref<Track> root, bool afterDrawing) {
    if (root->inside || root->paused || root->state != Track::Begun) return;
    root->inside = true;
    while (root->state == Track::Begun && !root->stopping) {
        Track* top = root->top;
        bool gone = !root->runner;
        for (Track* t = top; t; t = t->parent)
            if (auto& p = t->frame.promise(); p.owned && !p.owner) gone = true;
        if (gone) {
            root->stopping = true;
            break;
        }
        if (Wait* wait = root->wait) {
            bool over = true;
            if (wait->afterDrawing != afterDrawing) break;
            try {
                over = wait->over();
            } catch (...) {
                top->error = std::current_exception();
            }
            if (!over) break;
            root->wait = nullptr;
        }
        if (root->stopping) break;
        Track* before = std::exchange(stepping, &*root);
        top->frame.resume();
        stepping = before;
        if (!top->frame || !top->frame.done() || root->stopping) continue;
        if (top == &*root) {
            if (root->error) {
                auto e = root->error;
                Engine::guarded("routine", [&] { std::rethrow_exception(e); });
            }
            stopStrand(*root);
        } else {
            root->top = top->parent;
            top->end();
        }
    }
    root->inside = false;
    if (root->stopping) stopStrand(*root);
}

bool Routine::running() const {
    return track && track->state == Track::Begun && (track->root != &*track || track->scheduled);
}
void Routine::pause() {
    if (track) track->root->paused = true;
}
void Routine::resume() {
    if (track) track->root->paused = false;
}
void Routine::stop() {
    if (!track || track->state != Track::Begun) return;
    Track& root = *track->root;
    if (&root == &*track) {
        if (root.inside)
            root.stopping = true;
        else
            stopStrand(root);
        return;
    }
    if (root.inside) throw Error("a part of a routine can't stop itself");
    for (bool last = false; !last;) {
        Track* part = root.top;
        last = part == &*track;
        root.top = part->parent;
        part->end();
    }
    root.wait = nullptr;
}
static void begin(Ref<Track> t, AnyHandle runner) {
    if (t->state == Track::Fresh) t->state = Track::Begun;
    t->runner = runner;
    if (!t->scheduled) t->scheduled = true, running.push_back(t);
    advance(t, false);
}
Routine Component::start(Routine routine) {
    if (!routine.track) throw Error("starting a routine that is none");
    if (object.active())
        begin(routine.track, this);
    else
        logWarning("no routine starts on " + object.name + ", which is hidden");
    return routine;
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
void Routine::startBeside() { begin(track, stepping->runner); }
void Engine::stopRoutines(const Component& of, bool forGood) {
    for (auto& t : std::vector(running))
        if (t->runner == AnyHandle(&of)) {
            if (forGood) {
                if (t->inside)
                    t->stopping = true;
                else
                    stopStrand(*t);
            } else
                t->scheduled = false;  // whoever kept it may start it again
        }
}
void runRoutines(bool afterDrawing) {
    for (std::size_t i = 0, n = running.size(); i < n; ++i)
        if (running[i]->scheduled) advance(Ref<Track>(running[i]), afterDrawing);
    std::erase_if(running, [](auto& t) {
        if (t->state == Track::Over) t->scheduled = false;
        return !t->scheduled;
    });
}
