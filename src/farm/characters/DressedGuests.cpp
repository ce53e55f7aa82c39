#include "farm/characters/DressedGuests.h"

#include "engine/draw/AnimationSet.h"
#include "engine/draw/Sprite.h"

Ref<AnimationSet> DressedGuests(const AnimationSet& plain, const List<int>& dressIds) {
    Ref<AnimationSet> dressed = make<AnimationSet>(plain);
    for (auto& [clipName, clip] : dressed->clips)
        for (AnimationSet::Track& track : clip.tracks)
            for (AnimationSet::Key& key : track.keys)
                for (int dress : dressIds) {
                    if (!key.sprite) continue;
                    if (auto other = findSprite(key.sprite->name + "_" + std::to_string(dress)))
                        key.sprite = other;
                }
    return dressed;
}
