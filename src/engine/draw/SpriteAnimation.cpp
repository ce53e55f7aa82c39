#include "engine/draw/SpriteAnimation.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <utility>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/AnimationPose.h"
#include "engine/draw/Painter.h"
#include "engine/scene/Engine.h"
#include "engine/scene/FrameStep.h"

COMPONENT(SpriteAnimation, Drawing)
FIELDS(SpriteAnimation, animations, skin, clip, speed, onEnd)

struct SpriteAnimation::Player {
    std::string name;  // of the clip played last
    const AnimationSet::Clip* clip = nullptr;
    Ref<AnimationSet> of;  // the set that `clip` is in
    int times = 0;         // how often the clip plays; 0: for ever
    int number = 0;        // of the last call of `play`: a Wait ends when there is a newer one
    double seconds = 0;
    enum { Idle, Waiting, Running, Ending, Over } state = Idle;

    AnimationPose pose;
    bool listed = false;  // in the list of those that are advanced each frame
    bool posed = false;
    double posedAt = 0;
    std::string posedSkin;
};

SpriteAnimation::Player& SpriteAnimation::current() const {
    if (!player) player = make<Player>();
    if (player->of != animations) {  // another set: its clip of the same name goes on, if there is one
        player->of = animations;
        player->posed = false;
        player->clip = has(player->name) ? &animations->clips.find(player->name)->second : nullptr;
    }
    return *player;
}

bool SpriteAnimation::has(const std::string& name) const {
    return animations && animations->clips.count(name);
}
List<std::string> SpriteAnimation::names() const {
    List<std::string> all;
    if (animations)
        for (const auto& [name, each] : animations->clips) all.add(name);
    return all;
}

Wait SpriteAnimation::play(const std::string& name, int times) {
    Player& now = current();
    ++now.number;
    now.name = name;
    now.seconds = 0;
    now.posed = false;
    now.clip = nullptr;
    now.times = times;
    if (!has(name)) {
        logWarning(object.name + " has no animation " + name);
        now.state = Player::Ending;  // so that onEnd is raised all the same
        return {[] { return true; }};
    }
    now.clip = &animations->clips.find(name)->second;
    if (times == AsItSays) now.times = now.clip->loop ? 0 : 1;
    now.state = Player::Waiting;
    Handle<SpriteAnimation> me = const_cast<SpriteAnimation*>(this);
    return {[me, number = now.number] { return !me || !me->playing() || me->current().number != number; }};
}
void SpriteAnimation::jump(float seconds) { current().seconds = double(seconds); }
bool SpriteAnimation::playing() const {
    int state = current().state;
    return state == Player::Waiting || state == Player::Running;
}
bool SpriteAnimation::playing(const std::string& name) const { return playing() && current().name == name; }

// ---- time
void SpriteAnimation::advance() {
    Player& now = current();
    if (now.state == Player::Idle && !clip.empty()) play(clip);
    if (now.state == Player::Waiting) {  // the first frame shows the beginning of the clip
        now.state = Player::Running;
        return;
    }
    if (now.state == Player::Running && now.clip) {
        now.seconds += double(frame.seconds) * double(speed);
        if (now.times == 0 || now.seconds < double(now.clip->seconds) * now.times) return;
        now.seconds = double(now.clip->seconds) * now.times;
        now.state = Player::Ending;
    }
    if (now.state != Player::Ending) return;
    now.state = Player::Over;
    onEnd.raise();
}

static std::vector<Handle<SpriteAnimation>>& active() {
    static std::vector<Handle<SpriteAnimation>> all;
    return all;
}
void SpriteAnimation::OnEnabled() {
    if (!std::exchange(current().listed, true)) active().push_back(*this);
}

void advanceAnimations() {
    auto& all = active();
    std::erase_if(all, [](auto& each) {
        if (each && Engine::in(*each).live) return false;
        if (each) each->player->listed = false;
        return true;
    });
    for (std::size_t i = 0, count = all.size(); i < count; ++i)
        if (Handle<SpriteAnimation> each = all[i])
            Engine::guarded([&] { return "the end of an animation on " + std::string(each->object.name); },
                            [&] { each->advance(); });
}
static const EachFrame animations(FrameStep::Animations, advanceAnimations);

// ---- looks
// Combines several skins into one, which is kept in the set. Each skin changes the parts in which it differs
// from the set without a skin; of two that change the same part, the later one counts.
static const AnimationSet::Skin& worn(AnimationSet& set, const std::string& skins) {
    if (auto known = set.skins.find(skins); known != set.skins.end()) return known->second;
    const AnimationSet::Skin& bare = set.skins[""];
    AnimationSet::Skin all = bare;
    std::istringstream names(skins);
    for (std::string name; names >> name;) {
        auto found = set.skins.find(name);
        for (std::size_t i = 0; found != set.skins.end() && i < all.parts.size(); ++i)
            if (found->second.parts[i] != bare.parts[i]) all.parts[i] = found->second.parts[i];
    }
    std::stable_sort(all.backToFront.begin(), all.backToFront.end(), [&](int a, int b) {
        return all.parts[std::size_t(a)].order < all.parts[std::size_t(b)].order;
    });
    return set.skins[skins] = std::move(all);
}

const AnimationPose& SpriteAnimation::pose() const {
    Player& now = current();
    if (now.posed && now.posedAt == now.seconds && now.posedSkin == skin) return now.pose;
    now.posed = true;
    now.posedAt = now.seconds;
    now.posedSkin = skin;
    if (!animations) {
        now.pose = {};
        return now.pose;
    }
    bool loops = now.times != 1;
    double seconds = now.seconds;
    if (now.clip && loops) {
        double length = double(now.clip->seconds);
        bool atEnd = now.times > 0 && seconds >= length * now.times;
        seconds = atEnd ? length : std::fmod(seconds, length);
    }
    now.pose.set(worn(*animations, skin), now.clip, float(seconds), loops);
    return now.pose;
}

Rect SpriteAnimation::extent() const { return pose().bounds; }

void SpriteAnimation::draw(Painter& painter) {
    const Painter::Look whole = painter.look();
    for (const AnimationPose::Shown& part : pose().pictures) {
        Painter::Look look = whole;
        const Color& c = part.color;
        look.color = {color.r * c.r, color.g * c.g, color.b * c.b, color.a * c.a};
        look.light = whole.light || part.light;
        painter.look(look);
        painter.picture(*part.sprite, part.place);
    }
}
