#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "ui/texts/UiTextTime.h"

// Durations as the player reads them, from seconds to days.
class UiTextTimeTest : public Component {
public:
    Handle<UiTextTime> timeTemplate;

    void OnStarted() override {
        for (int seconds : {5, 60, 65, 1800, 3600, 3960, 86400, 95040, 259200, 276480})
            instantiate(timeTemplate, Handle<Object>(object))->SetTimeAmount(float(seconds));
    }
};
COMPONENT(UiTextTimeTest, Component)
FIELDS(UiTextTimeTest, timeTemplate)
