#include <gtest/gtest.h>

#include <fstream>

#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/Options.h"
#include "engine/system/SoundSource.h"

class SoundSourceTest : public testing::Test {
protected:
    static void SetUpTestSuite() { options().headless = true; }
    void TearDown() override { Engine::endScene(); }

    // Silence of that length.
    static Ref<Sound> sound(float seconds) {
        std::string file = testing::TempDir() + "silence.wav";
        std::ofstream out(file, std::ios::binary);
        std::uint32_t rate = 8000, size = std::uint32_t(seconds * float(rate));
        auto number = [&](std::uint32_t value, int bytes) {
            out.write(reinterpret_cast<char*>(&value), bytes);
        };
        out << "RIFF";
        number(size + 36, 4);
        out << "WAVEfmt ";
        number(16, 4);
        number(1, 2);
        number(1, 2);
        number(rate, 4);
        number(rate, 4);
        number(1, 2);
        number(8, 2);
        out << "data";
        number(size, 4);
        out << std::string(size, '\x80');
        out.close();
        return Sound::read(file);
    }
    static Handle<SoundSource> source(Ref<Sound> of) {
        auto made = newObject("source")->add<SoundSource>();
        made->sound = of;
        return made;
    }
};

TEST_F(SoundSourceTest, ASoundEndsAfterItsLengthUnlessItLoopsOrIsPaused) {
    Ref<Sound> bell = sound(0.5f);
    EXPECT_NEAR(bell->seconds, 0.5f, 0.01f);
    auto once = source(bell), endless = source(bell), paused = source(bell);
    endless->loop = true;
    Wait over = once->play();
    endless->play();
    paused->play();
    Engine::run(0.4f);
    paused->pause();
    EXPECT_FALSE(over.over());
    Engine::run(0.2f);
    EXPECT_TRUE(over.over());
    EXPECT_FALSE(once->playing());
    EXPECT_TRUE(endless->playing());
    paused->pause(false);
    EXPECT_TRUE(paused->playing());
    endless->object.hide();
    EXPECT_FALSE(endless->playing());
}

TEST_F(SoundSourceTest, OnePieceOfMusicPlaysAtATime) {
    auto farm = source(sound(20)), talk = source(sound(20));
    Wait over = farm->play();
    talk->play();
    EXPECT_TRUE(over.over());
    EXPECT_TRUE(talk->playing());
    destroyNow(talk->object);
    farm->play();
    EXPECT_TRUE(farm->playing());
    EXPECT_THROW(Sound::read("nothing.ogg"), Error);
}

TEST_F(SoundSourceTest, ManyPlayAtOnce) {
    Ref<Sound> coin = sound(0.2f);
    for (int i = 0; i < 100; ++i) source(coin)->play();
    Engine::run(0.3f);
    for (auto& each : Engine::root().all<SoundSource>()) EXPECT_FALSE(each->playing());
}
