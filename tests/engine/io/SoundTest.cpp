/*
 * Plays silent waves of known length while the real clock is stopped, and checks when each sound
 * reports its end. recordEnd adds one sign to a shared text for each "complete" event, so the text
 * shows which sounds ended and in which order. passTime moves the clock by hand, which makes the
 * moments exact and the tests quick.
 */
#include "engine/io/Sound.h"

#include <gtest/gtest.h>

#include "support/LogCapture.h"
#include "support/Wave.h"

using namespace engine;

namespace {

struct Sounds : testing::Test {
    Ref<Object> owner = make<Object>();
    std::string endedSounds;

    void SetUp() override { RealTime::stop(); }
    Ref<PlayingSound> recordEnd(const Ref<PlayingSound>& playing, char sign) {
        playing->on("complete", owner.get(), [this, sign] { endedSounds += sign; });
        return playing;
    }
    // The clock has to move before the timers are fired, otherwise those that end within this step
    // would not be due yet.
    void passTime(double milliseconds) {
        RealTime::step(milliseconds);
        Timer::fireDue();
    }
};

}  // namespace

TEST_F(Sounds, RaiseAnEventWhenTheyEndButNotWhenTheyAreStopped) {
    const auto hit = make<Sound>(makeSilentWave(500));
    // The wave lasts 500 ms, so 'o' ends at 500, 't' with one repeat at 1000, and 'r', which
    // starts at 300, after 200. The steps below reach 250, 501 and 1001 ms.
    const auto once = recordEnd(hit->play({.volume = 0.5, .balance = -1}), 'o');
    const auto twice = recordEnd(hit->play({.repeats = 1}), 't');
    const auto rest = recordEnd(hit->play({.startMilliseconds = 300}), 'r');
    const auto stopped = recordEnd(hit->play(), 's');
    const auto endless = recordEnd(hit->play({.repeats = SoundOptions::ENDLESS}), 'e');
    stopped->stop();
    // A second stop must be harmless. The sign 's' never appears in the text.
    stopped->stop();
    EXPECT_FALSE(stopped->isPlaying());
    passTime(250);
    EXPECT_EQ(endedSounds, "r");
    // Changing the volume in the middle of a sound must not move its end.
    once->setVolume(1);
    passTime(251);
    EXPECT_EQ(endedSounds, "ro");
    EXPECT_TRUE(twice->isPlaying());
    passTime(500);
    EXPECT_EQ(endedSounds, "rot");
    passTime(1e6);
    EXPECT_TRUE(endless->isPlaying());
    endless->dispose();
    EXPECT_EQ(endedSounds, "rot");
}

TEST_F(Sounds, OnlyOneMusicPlaysAtATime) {
    const auto city = make<Sound>(makeSilentWave(2000), "scene"),
               win = make<Sound>(makeSilentWave(1000), "win");
    const auto first = recordEnd(city->playMusic({.repeats = SoundOptions::ENDLESS}), 'c');
    // Starting this music stops the first one, whose 'c' is never recorded. From 400 of 1000 ms,
    // 600 remain, so 601 are enough.
    const auto second = recordEnd(win->playMusic({.startMilliseconds = 400}), 'w');
    EXPECT_FALSE(first->isPlaying());
    second->setVolume(0.1);
    passTime(601);
    EXPECT_EQ(endedSounds, "w");
    EXPECT_TRUE(city->playMusic()->isPlaying());
}

TEST_F(Sounds, AllEndEvenIfTheMixerCannotPlaySoMany) {
    const auto hit = make<Sound>(makeSilentWave(100));
    for (int i = 0; i < 40; ++i)
        recordEnd(hit->play(), '.');
    passTime(101);
    // Every sound must report its end, even one for which the mixer had no channel left, because
    // callers may wait for the event.
    EXPECT_EQ(endedSounds.size(), 40u);
}

TEST_F(Sounds, InvalidFilesPlayNothing) {
    LogCapture log;
    for (const Bytes& bytes : {Bytes(), Bytes{'R', 'I', 'F', 'F'}, Bytes(1000, 'x')}) {
        log.lines.clear();
        EXPECT_FALSE(make<Sound>(bytes, "hit")->play());
        EXPECT_FALSE(make<Sound>(bytes, "hit")->playMusic());
        // Position 0 means that the log begins with the name of the sound.
        EXPECT_EQ(log.lines.find("hit"), 0u);
    }
}
