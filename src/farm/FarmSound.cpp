#include "farm/FarmSound.h"

#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"

static Routine playOut(Handle<SoundSource> source) {
    co_await source->play();
    if (source) destroy(source->object);
}

void FarmSound::Play(const std::string& name) {
    Ref<Sound> sound = findAsset<Sound>(name);
    if (!sound) return;
    Handle<SoundSource> source = newObject(name)->add<SoundSource>();
    source->sound = sound;
    source->volume = GameData::INSTANCE->localSaveData->vol_se;
    source->start(playOut(source));
}
