/*
 * Plays the game's music, effects and guide speech without a sound device and compares their
 * loudness with one common level, then checks how the lines of a score are put together. The first
 * two tests read their scores from "content" by relative paths.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

#include "content/composer/GuideVoice.h"
#include "content/composer/Loudness.h"
#include "content/workshop/Files.h"

using namespace composer;

namespace {

// Both loudness tests build on this level, so changing it moves the expected level of speech and
// effects too.
constexpr double MUSIC_DECIBELS = -22;

std::vector<Score> readScoreFile(const std::string& file) {
    std::ifstream lines(file);
    return readScores(lines, file);
}

double lengthInSeconds(const Stereo& sound) {
    return double(sound.left.size()) / SAMPLE_RATE;
}

}  // namespace

TEST(Sounds, AllMusicIsEquallyLoudAndTakesAboutAMinuteToRepeat) {
    for (const Score& score : readScoreFile("content/sounds/music.txt")) {
        SCOPED_TRACE(score.name);
        if (!score.isLoop)
            continue;
        const Stereo sound = playScore(score);
        EXPECT_NEAR(loudness(sound, lengthInSeconds(sound)), MUSIC_DECIBELS, 0.5);
        EXPECT_NEAR(lengthInSeconds(sound), 60, 10);
    }
}

TEST(Sounds, SpeechIsLouderThanEffectsAndEffectsAreLouderThanMusic) {
    std::vector<Score> scores = makeGuideScores(workshop::contentOf("content/language/newGuide.xml"));
    ASSERT_GT(scores.size(), 20u);
    std::ranges::move(readScoreFile("content/sounds/effect.txt"), std::back_inserter(scores));
    for (const Score& score : scores) {
        const Stereo sound = playScore(score);
        const bool isSpeech = score.parts.front().instrument == "murmur";
        // Expects -15 for speech, -21 for the click and -18 for other effects, each within 1.
        const double decibelsAboveMusic = isSpeech ? 7 : score.name == "click" ? 1 : 4;
        EXPECT_NEAR(loudness(sound, 0.4), MUSIC_DECIBELS + decibelsAboveMusic, 1) << score.name;
    }
}

TEST(Sounds, AllInstrumentsBeginTogetherAfterTheWordThen) {
    std::istringstream lines(
        "sound tune step=0.5\n"
        "drum  1 0  1 1 1 1\n"
        "flute 1 0  1\n"
        "then\n"
        "flute 0.5 0  1 - \n"
        "flute 0.5 0  1\n");
    const Score tune = readScores(lines, "").front();
    // The drum is the longest part before "then", so the next part starts at step 4. The two flute
    // lines after it join into one part of 3 steps, and 4 + 3 = 7.
    EXPECT_EQ(tune.stepCount(), 7u);
    ASSERT_EQ(tune.parts.size(), 3u);
    EXPECT_EQ(tune.parts[2].start, 4u);
    EXPECT_EQ(tune.parts[2].volume, 0.5);
    EXPECT_EQ(tune.parts[2].notes.size(), 3u);
}
