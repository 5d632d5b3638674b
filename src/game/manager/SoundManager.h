// Plays music and sound effects, if the player has switched them on.
#pragma once

#include "game/manager/IAssetFactory.h"

namespace game {

class SoundManager {
public:
    /// Switches music and effects on or off, as the player's settings say.
    static void init();

    /// Plays music in place of the current music. `loops` is how often it is repeated. While the game is in
    /// the background, this function switches the music off instead.
    static void playMusic(std::string_view name, double startTime = 0, int loops = SoundOptions::ENDLESS,
                          SoundTransform transform = {});
    /// Plays a sound effect once. If `clash` is true, the same effect can't be played again before this one
    /// has ended. While the game is in the background, this function switches the effects off instead.
    static void playEffect(std::string_view name, bool clash = false);
    /// Changes the volume of the current music. `volume` is from 0 to 1. While the game is in the background,
    /// this function switches the music off instead.
    static void setMusicTransform(double volume);
    static double musicVolume();
    /// Allows all effects again that are still blocked by `clash`.
    static void resetEffectMap();

    /// Returns 1 if music is switched on, otherwise 0.
    static int isMusic();
    /// 1 switches the music on and plays the last endless music again; 0 switches it off.
    static void setMusicOn(int isOn);
    /// Returns 1 if sound effects are switched on, otherwise 0.
    static int isEffect();
    /// 1 switches effects on; 0 switches them off, but effects that are already playing continue.
    static void setEffectsOn(int isOn);
};

}  // namespace game
