// Music and effects, as far as the player wants to hear them.
#pragma once

#include "game/manager/IAssetFactory.h"

namespace game {

class SoundManager {
public:
    /// Takes the switches from the player's settings.
    static void init();

    /// Endless, unless told how often it is heard again. While the game is in the background, asking for
    /// music switches it off.
    static void playMusic(std::string_view name, double startTime = 0, int loops = SoundOptions::ENDLESS,
                          SoundTransform transform = {});
    /// With `clash` the same effect is not heard again before this one has ended.
    static void playEffect(std::string_view name, bool clash = false);
    /// The volume of the music that plays now, from 0 to 1.
    static void setMusicTransform(double volume);
    static double musicVolume();
    static void resetEffectMap();

    // 1 for on, 0 for off.
    static int isMusic();
    /// Switched on, the current music starts again.
    static void setIsMusic(int isOn);
    static int isEffect();
    /// What is heard already goes on.
    static void setIsEffect(int isOn);
};

}  // namespace game
