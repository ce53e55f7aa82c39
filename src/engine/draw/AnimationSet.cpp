#include "engine/draw/AnimationSet.h"

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/draw/AnimationFiles.h"
#include "engine/draw/AnimationReader.h"
#include "engine/scene/Assets.h"

FIELDS(AnimationSet)
static const AssetsOf<AnimationSet> assets(findAnimations);

static std::map<std::string, Ref<AnimationSet>>& read() {
    static std::map<std::string, Ref<AnimationSet>> all;
    return all;
}

void openAnimations(const std::string& folder) { AnimationFiles::open(folder); }

Ref<AnimationSet> findAnimations(const std::string& name) {
    Ref<AnimationSet>& set = read()[name];
    if (!set)
        if (const Yaml* definition = AnimationFiles::find(name)) {
            set = AnimationReader(*definition).read();
            if (!set->missing.empty()) logWarning(set->missing);
        }
    return set;
}

std::string checkAnimations() {
    std::string mistakes;
    for (const std::string& name : AnimationFiles::names()) try {
            mistakes += findAnimations(name)->missing;
        } catch (const std::exception& e) {
            mistakes += std::string(e.what()) + "\n";
        }
    return mistakes;
}
