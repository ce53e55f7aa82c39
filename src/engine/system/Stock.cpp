#include <algorithm>
#include <map>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Log.h"
#include "engine/draw/SpriteAnimation.h"
#include "engine/scene/Assets.h"

struct AnimationSet {
    Map<std::string, float> seconds;
};
FIELDS(AnimationSet, seconds)
COMPONENT(SpriteAnimation, Drawing)
FIELDS(SpriteAnimation, animations, speed, onEnd)

// ---- sprite animations
struct Playing {
    std::string name;
    double until = 0;
    bool endless = false;
};
static std::map<const SpriteAnimation*, Playing> plays;
bool SpriteAnimation::has(const std::string& name) const {
    return animations && animations->seconds.has(name);
}
Wait SpriteAnimation::play(const std::string& name, int times) {
    logInfo("  " + std::to_string(frame.time).substr(0, 5) + " plays " + name);
    plays[this] = {name, frame.time + (has(name) ? animations->seconds[name] : 0.5) * std::max(times, 1),
                   times == 0};
    Handle<SpriteAnimation> me = this;
    return {[me] { return !me || !me->playing(); }};
}
void SpriteAnimation::stop() { plays.erase(this); }
bool SpriteAnimation::playing() const {
    auto it = plays.find(this);
    return it != plays.end() && (it->second.endless || frame.time < it->second.until);
}

// ---- assets: any name will do here
static Ref<AnimationSet> anyAnimations(const std::string&) { return make<AnimationSet>(); }
static const AssetsOf<AnimationSet> animationSets(anyAnimations);
