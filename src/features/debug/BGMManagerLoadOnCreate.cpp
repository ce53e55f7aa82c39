#include "features/debug/BGMManagerLoadOnCreate.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/system/SoundSource.h"

COMPONENT(BGMManagerLoadOnCreate, Component)
FIELDS(BGMManagerLoadOnCreate, clips, fadeSpeed)
HANDLERS(BGMManagerLoadOnCreate, FadeIn, FadeOut)

void BGMManagerLoadOnCreate::OnCreated() {
    if (CheckInstanceNull()) source = object.add<SoundSource>();
}

void BGMManagerLoadOnCreate::Play(int track, bool loop) {
    if (source->sound == clips[track]) return;
    source->sound = clips[track];
    source->loop = loop;
    source->play();
}
void BGMManagerLoadOnCreate::Stop() {
    source->stop();
    source->sound = nullptr;
}

void BGMManagerLoadOnCreate::SetVolume(float to) { source->volume = to; }
float BGMManagerLoadOnCreate::GetVolume() const { return source->volume; }

void BGMManagerLoadOnCreate::FadeTo(float volume) {
    fading.stop();
    fading = start(Fade(volume));
}
Routine BGMManagerLoadOnCreate::Fade(float to) {
    while (source->volume != to) {
        float step = fadeSpeed * frame.seconds;
        source->volume = std::clamp(to, source->volume - step, source->volume + step);
        co_await nextFrame();
    }
}
