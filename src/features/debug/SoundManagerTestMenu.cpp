#include "features/debug/SoundManagerTestMenu.h"

#include "app/BGMManager.h"
#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/debug/BGMManagerLoadOnCreate.h"
#include "features/debug/SEManagerLoadOnCreate.h"

COMPONENT(SoundManagerTestMenu, Component)
FIELDS(SoundManagerTestMenu, playing)
HANDLERS(SoundManagerTestMenu, PlaySECountUp, PlaySEInstantiate, PlayBGMInstantiate, PlaySE, PlayBGM)

static constexpr float VOLUME = 0.02f;
// The key of an attenuation, which leaves the player's volume setting alone.
static constexpr std::int64_t QUIETLY = -1;

// RECYCLE is the last sound.
void SoundManagerTestMenu::PlaySECountUp() { PlaySEInstantiate(seCount % int(SE_TRACK::RECYCLE) + 1); }
void SoundManagerTestMenu::PlaySEInstantiate(int id) {
    seCount = id;
    playing->text = std::to_string(id);
    SEManager::Play(SE_TRACK(id), VOLUME);
}

void SoundManagerTestMenu::PlayBGMInstantiate(int id) {
    BGMManagerLoadOnCreate::Instance()->Stop();
    BGMManager::Instance()->AddAttenuation(QUIETLY, VOLUME);
    BGMManager::Instance()->Play(BGM_TRACK(id));
}

void SoundManagerTestMenu::PlaySE() { SEManagerLoadOnCreate::Instance()->Play(1, VOLUME); }
void SoundManagerTestMenu::PlayBGM() {
    BGMManager::Instance()->Stop();  // so that only one tune is heard
    BGMManagerLoadOnCreate::Instance()->SetVolume(VOLUME);
    BGMManagerLoadOnCreate::Instance()->Play(1);
}

void SoundManagerTestMenu::OnDestroyed() {
    if (auto music = BGMManager::Instance()) {
        music->RemoveAttenuation(QUIETLY);
        music->ResetVolume();
    }
}
