#pragma once

#include "engine/base/Wait.h"
#include "engine/scene/Component.h"
#include "engine/system/Sound.h"

class SoundSource : public Component {
public:
    Ref<Sound> sound;
    float volume = 1;
    bool loop = false;
    Wait play();
    void stop(), pause(bool on = true);
    bool playing() const;
};
