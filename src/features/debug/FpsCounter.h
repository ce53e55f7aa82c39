#pragma once

#include "engine/scene/Component.h"

// Writes onto its object's text how many frames the last second had.
class FpsCounter : public Component {
public:
    void OnUpdate() override;

protected:
    virtual std::string Describe() { return std::to_string(frames) + "fps"; }

private:
    int frames = 0;
    float passed = 0;
};
