#pragma once

#include "engine/draw/AnimationSet.h"
#include "engine/scene/Yaml.h"

// Makes an animation set from its definition.
class AnimationReader {
public:
    explicit AnimationReader(const Yaml& definition);
    Ref<AnimationSet> read();

private:
    int partNamed(const Yaml& name) const;
    void readPart(const Yaml& from, AnimationSet::Part& to) const;
    AnimationSet::Skin skin(const Yaml* changes) const;
    AnimationSet::Clip clip(const Yaml& from) const;
    void addTracks(AnimationSet::Clip& clip, const Yaml& all, int part, const Yaml& from, int depth) const;
    AnimationSet::Track track(int part, AnimationSet::Value value, const Yaml& keys) const;

    Ref<struct Sprite> picture(const Yaml& name) const;

    const Yaml& definition;
    mutable std::string missing;
    std::vector<std::string> names;  // of all parts; at the end, those that only exist in skins
};
