#pragma once

#include "engine/scene/Component.h"

class Text;

// A banner with a title and a line below it.
class UiSlidingNotification : public Component {
public:
    Handle<Text> txtTitle, txtBody;
    void SetText(const std::string& title, const std::string& body);
};
