#include "farm/decos/AnimationDecoObject.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/SpriteAnimation.h"

COMPONENT(AnimationDecoObject, DecoObject)

void AnimationDecoObject::OnCreated() {
    DecoObject::OnCreated();
    Flip();
    if (!Animation().animations)
        logWarning("the moving deco " + std::to_string(decoId) + " has no animations");
    if (Animation().has("idle")) SetAnimation("idle");
}
SpriteAnimation& AnimationDecoObject::Animation() const { return *object.below<SpriteAnimation>(); }

void AnimationDecoObject::SetAnimation(const std::string& name) {
    clip = name;
    Animation().play(clip);
    Animation().jump(randomFloat(0, 10));  // neighbours don't move in step
}
void AnimationDecoObject::Flip() {
    std::string name = "deco_" + std::to_string(decoId);
    Ref<AnimationSet> otherSide = row->flip_image && IsFlip() ? findAnimations(name + "_flip") : nullptr;
    Ref<AnimationSet> wanted = otherSide ? otherSide : findAnimations(name);
    if (Animation().animations != wanted) {
        Animation().animations = wanted;
        if (!clip.empty()) Animation().play(clip);
    }
    ShowMirrored(IsFlip() && !otherSide);
}
