/*
 * Keeps the state of music and effects in one shared SoundState and plays sounds that
 * ResourceManager supplies. setMusicOn() and playMusic() call each other: switching music on plays
 * the remembered piece, and playing while music is off or the game is inactive switches it off.
 * init() reads DataManager::settingData, so the settings must be loaded first.
 */
#include "game/manager/SoundManager.h"

#include <map>

#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"
#include "game/manager/ResourceManager.h"
#include "game/records/common/SettingData.h"

namespace game {

namespace {

struct SoundState {
    Ref<PlayingSound> music;
    // Played when music is switched on before any endless music was requested.
    std::string musicName = "scene";
    double volume = 1;
    int isMusic = 0;
    int isEffect = 0;
    // The effects that can't be played again until they have ended.
    std::map<std::string, Ref<PlayingSound>, std::less<>> lockedEffects;
};

SoundState& state() {
    // Never destroyed, so the sounds it refers to are not released during the end of the program.
    static SoundState& soundState = *new SoundState;
    return soundState;
}

void stopMusic() {
    if (state().music)
        state().music->stop();
    state().music = nullptr;
}

// An entry stays in the map after its effect has ended, so finding it is not enough; the sound
// must still be playing.
bool isLocked(std::string_view name) {
    const auto lock = state().lockedEffects.find(name);
    return lock != state().lockedEffects.end() && lock->second->isPlaying();
}

}  // namespace

void SoundManager::init() {
    // isMusic starts at 0, so a setting of 1 starts the music right here.
    setMusicOn(DataManager::settingData->isMusic);
    setEffectsOn(DataManager::settingData->isEffect);
}

void SoundManager::playMusic(std::string_view name, double startTime, int loops, SoundTransform transform) {
    // Remembers endless music even if the music is off, so that setMusicOn() can play it later.
    if (loops == SoundOptions::ENDLESS)
        state().musicName = name;
    if (!state().isMusic || !GameConfig::isActive)
        return setMusicOn(0);
    stopMusic();
    state().volume = transform.volume;
    if (const Ref<Sound> sound = ResourceManager::instance().getSound(name))
        state().music = sound->playMusic({startTime, loops, transform.volume, transform.balance});
}

void SoundManager::playEffect(std::string_view name, bool clash) {
    if (!state().isEffect || !GameConfig::isActive)
        return setEffectsOn(0);
    if (isLocked(name))
        return;
    const Ref<PlayingSound> sound = ResourceManager::instance().playSound(name);
    if (sound && clash)
        state().lockedEffects[std::string(name)] = sound;
}

void SoundManager::setMusicTransform(double volume) {
    if (!state().isMusic || !GameConfig::isActive)
        return setMusicOn(0);
    state().volume = volume;
    if (state().music)
        state().music->setVolume(volume);
}

double SoundManager::musicVolume() {
    return state().volume;
}

void SoundManager::resetEffectMap() {
    state().lockedEffects.clear();
}

int SoundManager::isMusic() {
    return state().isMusic;
}

void SoundManager::setMusicOn(int isOn) {
    // Returning when nothing changes also ends the mutual calls, because playMusic() calls
    // setMusicOn(0) even if the music is already off.
    if (std::exchange(state().isMusic, isOn) == isOn)
        return;
    // Passes a copy, because playMusic() assigns to musicName while it still uses the name it was
    // given.
    if (isOn)
        playMusic(std::string(state().musicName));
    else
        stopMusic();
}

int SoundManager::isEffect() {
    return state().isEffect;
}

void SoundManager::setEffectsOn(int isOn) {
    state().isEffect = isOn;
}

}  // namespace game
