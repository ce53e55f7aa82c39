#include "features/garden/FlowerCareAnimation.h"

#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/SpriteAnimation.h"

COMPONENT(FlowerCareAnimation, Component)
FIELDS(FlowerCareAnimation, mainAnimRoot, sound)

void FlowerCareAnimation::PlaySe() const { SEManager::Play(sound); }
void FlowerCareAnimation::OnStarted() {
    PlaySe();
    mainAnimRoot->onEnd.add({this, [this] { destroy(object); }});
}
