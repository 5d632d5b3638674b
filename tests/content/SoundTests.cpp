#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

#include "content/composer/Loudness.h"
#include "content/composer/Murmur.h"
#include "content/workshop/Files.h"

using namespace composer;

namespace {

constexpr double MUSIC = -22;

std::vector<Score> scoresIn(const std::string& file) {
    std::ifstream lines(file);
    return readScores(lines, file);
}

double seconds(const Stereo& sound) {
    return double(sound.left.size()) / RATE;
}

}  // namespace

TEST(Sounds, AllMusicIsEquallyLoudAndTakesAboutAMinuteToRepeat) {
    for (const Score& score : scoresIn("content/sounds/music.txt")) {
        SCOPED_TRACE(score.name);
        if (!score.loops)
            continue;
        const Stereo sound = perform(score);
        EXPECT_NEAR(loudness(sound, seconds(sound)), MUSIC, 0.5);
        EXPECT_NEAR(seconds(sound), 60, 10);
    }
}

TEST(Sounds, SpeechIsLouderThanBlowsAndThoseAreLouderThanTheMusic) {
    std::vector<Score> scores = guideVoices(workshop::contentOf("content/language/newGuide.xml"));
    ASSERT_GT(scores.size(), 20u);
    std::ranges::move(scoresIn("content/sounds/effect.txt"), std::back_inserter(scores));
    for (const Score& score : scores) {
        const Stereo sound = perform(score);
        const bool isSpeech = score.parts.front().instrument == "murmur";
        const double above = isSpeech ? 7 : score.name == "click" ? 1 : 4;
        EXPECT_NEAR(loudness(sound, 0.4), MUSIC + above, 1) << score.name;
    }
}

TEST(Sounds, AfterThenAllInstrumentsBeginTogether) {
    std::istringstream lines(
        "sound tune step=0.5\n"
        "drum  1 0  1 1 1 1\n"
        "flute 1 0  1\n"
        "then\n"
        "flute 0.5 0  1 - \n"
        "flute 0.5 0  1\n");
    const Score tune = readScores(lines, "").front();
    EXPECT_EQ(tune.steps(), 7u);
    ASSERT_EQ(tune.parts.size(), 3u);
    EXPECT_EQ(tune.parts[2].start, 4u);
    EXPECT_EQ(tune.parts[2].volume, 0.5);
    EXPECT_EQ(tune.parts[2].notes.size(), 3u);
}
