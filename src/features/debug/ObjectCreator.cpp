#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/scene/Templates.h"
#include "features/debug/ProcessTimer.h"

// Makes many of one thing, and notes how long the frames take with them.
class ObjectCreator : public Component {
public:
    Handle<Object> createTemplate;
    int createNum = 100;

    void OnStarted() override {
        for (int i = 0; i < createNum; ++i) instantiate(createTemplate, Handle<Object>(object));
        ProcessTimer::Reset();
    }

    void OnUpdate() override {
        constexpr int SETTLING_FRAMES = 30;
        if (++frames > SETTLING_FRAMES) {
            float passed = ProcessTimer::Stop();
            shortest = std::min(shortest, passed);
            longest = std::max(longest, passed);
        }
        ProcessTimer::Restart();
    }

    void OnDestroyed() override {
        logInfo("Min:" + std::to_string(shortest) + "ms , Max:" + std::to_string(longest) + "ms");
    }

private:
    int frames = 0;
    float shortest = 999, longest = 0;
};
COMPONENT(ObjectCreator, Component)
FIELDS(ObjectCreator, createTemplate, createNum)
