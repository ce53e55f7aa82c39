#include <gtest/gtest.h>

#include "app/BGMManager.h"
#include "app/BGMTrackData.h"
#include "app/SEManager.h"
#include "app/SETrackData.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/SoundSource.h"

namespace {

struct SoundTest : testing::Test {
    Handle<SEManager> effects;
    Handle<BGMManager> music;

    void SetUp() override {
        GameData::INSTANCE->localSaveData->vol_se = GameData::INSTANCE->localSaveData->vol_bgm = 0.75f;
        effects = newObject("effects")->add<SEManager>();
        effects->trackData = make<SETrackData>();
        effects->trackData->seTrackList.add({SE_TRACK::GET_COIN, make<Sound>(Sound{2, {}}), 1});
        music = newObject("music")->add<BGMManager>();
        music->trackData = make<BGMTrackData>();
        music->trackData->bgmTrackList.add({BGM_TRACK::MAIN, make<Sound>(Sound{30, {}}), 0.8f});
        music->trackData->bgmTrackList.add({BGM_TRACK::TALK, make<Sound>(Sound{30, {}}), 1});
    }
    void TearDown() override {
        destroyNow(effects->object);
        destroyNow(music->object);
        Engine::endScene();
    }
    float Heard() { return music->object.below<SoundSource>()->volume; }
};

}  // namespace

TEST_F(SoundTest, AFramePlaysEachTrackOnceAndTellsItsEnd) {
    int ended = 0;
    for (int i = 0; i < 10; ++i) SEManager::Play(SE_TRACK::GET_COIN, 0.5f, {effects, [&] { ++ended; }});
    SEManager::Play(SE_TRACK::NONE);
    Engine::runFrame(0.016f);
    ASSERT_EQ(effects->object.childCount(), 1);
    EXPECT_FLOAT_EQ(effects->object.below<SoundSource>()->volume, 0.375f);
    Engine::run(2);
    EXPECT_EQ(ended, 0);
    Engine::run(0.2f);
    EXPECT_EQ(ended, 1);
    EXPECT_EQ(effects->object.childCount(), 0);
}

TEST_F(SoundTest, ARushOfEqualSoundsIsSofterButQuickTapsAreNot) {
    auto playFor = [&](int times, float apart) {
        float last = 0;
        for (int i = 0; i < times; ++i) {
            SEManager::Play(SE_TRACK::GET_COIN);
            Engine::runFrame(apart);
            last = effects->object.children()[effects->object.childCount() - 1]->get<SoundSource>()->volume;
        }
        return last;
    };
    EXPECT_LT(playFor(20, 0.016f), 0.15f);
    EXPECT_FLOAT_EQ(playFor(5, 0.2f), 0.75f);
}

TEST_F(SoundTest, AttenuationsMultiplyUntilTheyGo) {
    music->Play(BGM_TRACK::MAIN);
    EXPECT_FLOAT_EQ(Heard(), 0.6f);
    music->AddAttenuation(1, 0.9f);
    music->AddAttenuation(1, 0.5f);
    music->AddAttenuation(2, 0.5f);
    music->ResetVolume();
    EXPECT_FLOAT_EQ(Heard(), 0.15f);
    music->RemoveAttenuation(1);
    music->RemoveAttenuation(7);
    music->ResetVolume();
    EXPECT_FLOAT_EQ(Heard(), 0.3f);
}

TEST_F(SoundTest, AFadeReturnsToThePlayersVolume) {
    music->Play(BGM_TRACK::MAIN);
    music->FadeOut(1);
    Engine::run(1.1f);
    EXPECT_FLOAT_EQ(Heard(), 0);
    music->FadeIn(1);
    Engine::run(1.1f);
    EXPECT_FLOAT_EQ(Heard(), 0.6f);
    music->FadeIn(1);
    music->SetVolume(0.5f);  // chosen during the fade
    Engine::run(1.1f);
    EXPECT_FLOAT_EQ(Heard(), 0.4f);
    music->Stop();
    music->FadeOut();
    EXPECT_FLOAT_EQ(music->GetVolume(), 0);
}

TEST_F(SoundTest, ATuneThatBeginsDuringAFadeInIsHeard) {
    music->Play(BGM_TRACK::MAIN);
    music->FadeIn(1);
    Engine::run(0.2f);
    music->Play(BGM_TRACK::TALK);
    EXPECT_FLOAT_EQ(Heard(), 0.75f);
    music->FadeOut(0);
    music->Stop();
    music->FadeIn(1);
    music->Play(BGM_TRACK::MAIN);
    EXPECT_FLOAT_EQ(Heard(), 0.6f);
}

TEST_F(SoundTest, TheSameTuneGoesOn) {
    music->Play(BGM_TRACK::MAIN);
    auto source = music->object.below<SoundSource>();
    music->Play(BGM_TRACK::MAIN);
    EXPECT_EQ(music->object.below<SoundSource>(), source);
    music->Play(BGM_TRACK::TALK);
    EXPECT_EQ(music->object.childCount(), 1);
    EXPECT_EQ(music->CurrentTrack(), BGM_TRACK::TALK);
}
