#pragma once

#include <string>

#include "core/records/Lang.h"
#include "engine/scene/Component.h"

class Text;

// What is seen on the way to a farm: its name, in the letters of the language that it was written in.
class MoveFarmOverlay : public Component {
public:
    Handle<Text> farmName;
    void SetFarmName(const std::string& text, Lang lang);
};
