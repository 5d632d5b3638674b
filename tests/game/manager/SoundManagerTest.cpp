/*
 * Checks which sounds play when music and effects are switched, repeated or asked for in the
 * background. Real time is stopped, and soundsAfter moves it on, fires the timers that are due and
 * lists what is playing. The switches and the record of running effects are shared, so SetUp and
 * TearDown put them into a known state.
 */
#include "game/manager/SoundManager.h"

#include <gtest/gtest.h>

#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "support/Wave.h"

using namespace game;

namespace {

struct SoundSwitches : testing::Test {
    void SetUp() override {
        RealTime::stop();
        // Let sounds from earlier tests end.
        soundsAfter(60000);
        // Each sound lasts 400 milliseconds, which explains the steps of 401 and 301 below.
        for (const char* name : {"scene", "win", "click", "hit"})
            ResourceManager::instance().addSound(name, make<Sound>(makeSilentWave(400), name));
        SoundManager::setMusicOn(1);
        SoundManager::setEffectsOn(1);
        SoundManager::playMusic("scene");
    }
    void TearDown() override {
        GameConfig::isActive = true;
        SoundManager::setMusicOn(0);
        SoundManager::setEffectsOn(0);
        SoundManager::resetEffectMap();
        soundsAfter(1000);
    }
    static std::string soundsAfter(double milliseconds = 0) {
        RealTime::step(milliseconds);
        Timer::fireDue();
        std::string names;
        for (const std::string& name : Sound::playingNames())
            names += name + ' ';
        return names;
    }
};

}  // namespace

TEST_F(SoundSwitches, MusicRepeatsAndReturnsWhenItIsSwitchedOn) {
    // 5000 milliseconds are more than twelve times the length of the sound, so it must have been
    // repeated.
    EXPECT_EQ(soundsAfter(5000), "scene ");
    SoundManager::playMusic("win", 0, 0);
    EXPECT_EQ(soundsAfter(), "win ");
    EXPECT_EQ(soundsAfter(401), "");
    SoundManager::playMusic("no such music");
    SoundManager::setMusicOn(0);
    SoundManager::playMusic("scene");
    // This request comes last, but is for a single playing. Once music is on again, the repeated
    // "scene" must start and not "win".
    SoundManager::playMusic("win", 0, 0);
    EXPECT_EQ(soundsAfter(), "");
    SoundManager::setMusicOn(1);
    // Switching on twice must not start the music twice.
    SoundManager::setMusicOn(1);
    EXPECT_EQ(soundsAfter(), "scene ") << "the music that was requested while music was off must start";
}

TEST_F(SoundSwitches, AnEffectThatMustNotClashIsNotPlayedTwiceAtATime) {
    SoundManager::playEffect("click");
    SoundManager::playEffect("click");
    SoundManager::playEffect("hit", true);
    SoundManager::playEffect("hit", true);
    // Even a request without the flag is dropped while a "hit" that must not clash is playing.
    SoundManager::playEffect("hit");
    EXPECT_EQ(soundsAfter(100), "scene click click hit ");
    SoundManager::resetEffectMap();
    SoundManager::playEffect("hit", true);
    // The first "hit" has now played for 401 milliseconds and is over. The second, started after
    // the reset, is at 301.
    EXPECT_EQ(soundsAfter(301), "scene hit ");
    SoundManager::playEffect("hit");
    // If the last request had been played, "hit" would still be heard here.
    EXPECT_EQ(soundsAfter(100), "scene ");
    SoundManager::playEffect("hit");
    SoundManager::setEffectsOn(0);
    SoundManager::playEffect("click");
    // Switching effects off keeps new ones from starting, but lets the running "hit" end.
    EXPECT_EQ(soundsAfter(), "scene hit ");
}

TEST_F(SoundSwitches, PlayingASoundInTheBackgroundSwitchesSoundsOff) {
    GameConfig::isActive = false;
    SoundManager::playEffect("click");
    EXPECT_EQ(soundsAfter(), "scene ");
    // The music goes on after the effect was refused and stops only with this call.
    SoundManager::setMusicTransform(0.1);
    EXPECT_EQ(soundsAfter(), "");
    GameConfig::isActive = true;
    SoundManager::playEffect("click");
    // Being active again is not enough, because both switches are now off.
    EXPECT_EQ(soundsAfter(), "");
    EXPECT_EQ(SoundManager::isMusic() + SoundManager::isEffect(), 0);
}
