#include "farm/decos/LinkDecoSounds.h"

#include "app/BGMManager.h"
#include "app/SEManager.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/touch/FarmCameraController.h"

COMPONENT(LinkDecoSounds, Component)

Set<int> LinkDecoSounds::lockedGroups;

void LinkDecoSounds::Play(const Ref<DecoCharaLinkSe>& row) {
    if (lockedGroups.has(row->se_exclusive_group)) return;
    sequence.stop();
    Release();
    lockingSeGroup = row->se_exclusive_group;
    if (lockingSeGroup) lockedGroups.add(lockingSeGroup);
    sequence = start(PlayDelaySECharaLink(row));
}
void LinkDecoSounds::Stop() {
    sequence.stop();
    sequence = {};
    ReleaseWhenSilent();
}
void LinkDecoSounds::OnDestroyed() { Release(); }

Routine LinkDecoSounds::PlayDelaySECharaLink(Ref<DecoCharaLinkSe> row) {
    for (int i = 0; i < row->se_numbers.size(); ++i) {
        if (i < row->se_timings.size()) co_await WaitWhileFarmIsSeen(row->se_timings[i]);
        AttenuateMusic(row->main_bgm_volume_down);
        PlaySound(row->se_numbers[i]);
    }
    co_await until([this] { return !soundsPlaying; });
    Release();
}
Routine LinkDecoSounds::WaitWhileFarmIsSeen(float duration) {
    auto camera = object.get<DecoObject>()->grid->object.get<FarmCameraController>();
    for (float passed = 0; passed < duration; co_await nextFrame())
        if (camera && camera->GetCameraEnabled()) passed += frame.seconds;
}

void LinkDecoSounds::PlaySound(int number) {
    std::string name = "deco_chara_link_se_" + std::to_string(number);
    Handle<SEManager> player = SEManager::Instance();
    Ref<Sound> sound = findAsset<Sound>(name);
    if (!player || !sound) return;
    Handle<SoundSource> source = newObject(name)->add<SoundSource>();
    source->sound = sound;
    ++soundsPlaying;
    player->Play(source, {source, [source, me = Handle<LinkDecoSounds>(this)] {
                              destroy(source->object);
                              if (!me) return;
                              --me->soundsPlaying;
                              me->ReleaseWhenSilent();
                          }});
}

// ---- What gives way meanwhile: the music, and the other decos of the group
void LinkDecoSounds::AttenuateMusic(float factor) {
    Handle<BGMManager> music = BGMManager::Instance();
    Handle<SEManager> player = SEManager::Instance();
    if (!music || (player && player->GetVolume() <= 0)) return;  // the sounds can't be heard
    music->AddAttenuation(AnyHandle(object).id(), factor);
    music->ResetVolume();
}
void LinkDecoSounds::ReleaseWhenSilent() {
    if (!soundsPlaying && !sequence.running()) Release();
}
void LinkDecoSounds::Release() {
    if (lockingSeGroup) lockedGroups.remove(lockingSeGroup);
    lockingSeGroup = 0;
    Handle<BGMManager> music = BGMManager::Instance();
    if (!music) return;
    music->RemoveAttenuation(AnyHandle(object).id());
    music->ResetVolume();
}
