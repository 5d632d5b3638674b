#include "engine/io/Sound.h"

#include <gtest/gtest.h>

#include "support/Logged.h"
#include "support/Wave.h"

using namespace engine;

namespace {

struct Sounds : testing::Test {
    Ref<Object> owner = make<Object>();
    std::string ended;

    void SetUp() override { RealTime::stop(); }
    Ref<PlayingSound> listen(const Ref<PlayingSound>& playing, char sign) {
        playing->on("complete", owner.get(), [this, sign] { ended += sign; });
        return playing;
    }
    void pass(double milliseconds) {
        RealTime::step(milliseconds);
        Timer::fireDue();
    }
};

}  // namespace

TEST_F(Sounds, TellWhenTheyEndAndNotWhenTheyAreStopped) {
    const auto hit = make<Sound>(quietWave(500));
    const auto once = listen(hit->play({.volume = 0.5, .balance = -1}), 'o');
    const auto twice = listen(hit->play({.repeats = 1}), 't');
    const auto rest = listen(hit->play({.startMilliseconds = 300}), 'r');
    const auto stopped = listen(hit->play(), 's');
    const auto endless = listen(hit->play({.repeats = SoundOptions::ENDLESS}), 'e');
    stopped->stop();
    stopped->stop();
    EXPECT_FALSE(stopped->isPlaying());
    pass(250);
    EXPECT_EQ(ended, "r");
    once->setVolume(1);
    pass(251);
    EXPECT_EQ(ended, "ro");
    EXPECT_TRUE(twice->isPlaying());
    pass(500);
    EXPECT_EQ(ended, "rot");
    pass(1e6);
    EXPECT_TRUE(endless->isPlaying());
    endless->dispose();
    EXPECT_EQ(ended, "rot");
}

TEST_F(Sounds, ThereIsOneMusicAtATime) {
    const auto city = make<Sound>(quietWave(2000), "scene"), win = make<Sound>(quietWave(1000), "win");
    const auto first = listen(city->playMusic({.repeats = SoundOptions::ENDLESS}), 'c');
    const auto second = listen(win->playMusic({.startMilliseconds = 400}), 'w');
    EXPECT_FALSE(first->isPlaying());
    second->setVolume(0.1);
    pass(601);
    EXPECT_EQ(ended, "w");
    EXPECT_TRUE(city->playMusic()->isPlaying());
}

TEST_F(Sounds, MoreThanTheMixerCanPlayStillEnd) {
    const auto hit = make<Sound>(quietWave(100));
    for (int i = 0; i < 40; ++i)
        listen(hit->play(), '.');
    pass(101);
    EXPECT_EQ(ended.size(), 40u);
}

TEST_F(Sounds, WhatIsNoSoundPlaysNothing) {
    Logged logged;
    for (const Bytes& bytes : {Bytes(), Bytes{'R', 'I', 'F', 'F'}, Bytes(1000, 'x')}) {
        logged.lines.clear();
        EXPECT_FALSE(make<Sound>(bytes, "hit")->play());
        EXPECT_FALSE(make<Sound>(bytes, "hit")->playMusic());
        EXPECT_EQ(logged.lines.find("hit"), 0u);
    }
}
