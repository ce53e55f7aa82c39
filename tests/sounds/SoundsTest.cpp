#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

#include "Orchestra.h"
#include "Score.h"

namespace {

YamlNode score(const std::string& text) {
    const std::string file = testing::TempDir() + "score.yaml";
    std::ofstream(file) << text;
    return YamlNode::read(file);
}

Orchestra orchestra() { return Orchestra(SOURCE_DIR "/content/sounds/instruments.yaml"); }

float largestStep(const std::vector<float>& samples) {
    float largest = 0;
    for (size_t i = 1; i < samples.size(); ++i)
        largest = std::max(largest, std::abs(samples[i] - samples[i - 1]));
    return largest;
}

TEST(Sounds, EveryTrackOfTheGameIsThere) {
    for (const char* name : {"common_ok",
                             "common_cancel",
                             "get_coin",
                             "get_heart",
                             "get_deco",
                             "get_item",
                             "get_exp",
                             "get_card",
                             "crop_plant",
                             "crop_harvest",
                             "present_open_start",
                             "present_open_open",
                             "present_open_rarity_1",
                             "present_open_rarity_2",
                             "present_open_rarity_3",
                             "present_open_rarity_4",
                             "get_profile_icon",
                             "get_card_anim",
                             "rank_up_anim",
                             "get_jewel",
                             "level_up",
                             "dock_gave_help",
                             "dock_ask_for_help",
                             "dock_ship_departure_arrival",
                             "secret_field_emo_1",
                             "secret_field_emo_2",
                             "secret_field_emo_3",
                             "secret_field_emo_4",
                             "lottery_stamp",
                             "curtain_slide",
                             "enter15",
                             "recycle",
                             "title",
                             "main",
                             "talk",
                             "sub",
                             "cave"})
        EXPECT_TRUE(std::filesystem::exists(std::string(CONTENT_DIR "/sounds/") + name + ".ogg")) << name;
}

TEST(Sounds, ALoopJoinsItsBeginning) {
    const Track loop = orchestra().play(score(R"(
tempo: 120
loop: true
room: 0.6
parts:
  - {instrument: strings, notes: "c4+e4:3 g4:1 | a4:4 |"}
  - {instrument: harp, notes: "c5 e5 g5 c6 | a5 f5 c5 a4 |"}
)"));
    EXPECT_EQ(loop.length(), size_t(4 * sampleRate));  // two bars, and no tail
    for (const auto* side : {&loop.left, &loop.right})
        EXPECT_LE(std::abs(side->front() - side->back()), largestStep(*side));
}

TEST(Sounds, SoundsAreAboutEquallyLoudAndEndInSilence) {
    for (const char* part : {"{instrument: harp, notes: \"c4:0.2\"}",
                             "{instrument: flute, notes: \"c6:0.5\", loudness: 0.01}"}) {
        const Track sound = orchestra().play(score("parts: [" + std::string(part) + "]"));
        const float peak = *std::max_element(sound.left.begin(), sound.left.end());
        EXPECT_GT(peak, 0.1f) << part;
        EXPECT_LT(peak, 0.7f) << part;
        EXPECT_LT(std::abs(sound.left.back()), 0.001f) << part;
    }
}

TEST(Sounds, APartBeginsInItsBarsAndGrowsLouder) {
    const auto notes = readNotes(score("{bars: [2, 5], notes: \"p c4 < d4 e4 f4 | f g4:4 |\"}"), 4);
    ASSERT_EQ(notes.size(), 10u);
    EXPECT_EQ(notes[0].start, 4);
    EXPECT_EQ(notes[5].start, 16);
    for (size_t i = 1; i < 5; ++i) EXPECT_GT(notes[i].force, notes[i - 1].force);
}

TEST(Sounds, ChordsNearANoteMoveBySmallSteps) {
    const auto notes = readNotes(score("{chords: C F G C, near: f4, pattern: \"1+2+3:4\"}"), 4);
    ASSERT_EQ(notes.size(), 12u);
    for (size_t i = 3; i < notes.size(); ++i) EXPECT_LE(std::abs(notes[i].pitch - notes[i - 3].pitch), 3);
}

TEST(Sounds, ABarWithMissingBeatsIsReportedWithItsLine) {
    try {
        orchestra().play(score("parts:\n  - instrument: harp\n    notes: c4 d4 e4 f4 | g4 a4 b4 |\n"));
        FAIL() << "a bar of three beats was accepted";
    } catch (const std::exception& error) {
        EXPECT_NE(std::string(error.what()).find("score.yaml:3: bar 2 has 3"), std::string::npos)
            << error.what();
    }
}

}  // namespace
