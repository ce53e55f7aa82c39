#pragma once

#include <string>

#include "engine/scene/Component.h"

class Text;

// A message from one of the characters, above everything else, until the player closes it.
class Announcement : public Component {
public:
    Handle<Text> body;

    void Init(const std::string& ofPlacement);
    void Close();
    void OnDestroyed() override;

private:
    std::string placement;
};
