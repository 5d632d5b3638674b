// Makes the music quieter while a voice message is recorded or played.
#pragma once

#include "game/manager/SoundManager.h"

namespace game::chat {

/// The music is quiet as long as at least one object of this class exists. After that, the music gets its old
/// volume again.
class QuietMusic {
public:
    QuietMusic() {
        if (instanceCount++ > 0)
            return;
        normalVolume = SoundManager::musicVolume();
        SoundManager::setMusicTransform(QUIET_VOLUME);
    }
    ~QuietMusic() {
        if (--instanceCount == 0)
            SoundManager::setMusicTransform(normalVolume);
    }
    QuietMusic(const QuietMusic&) = delete;
    QuietMusic& operator=(const QuietMusic&) = delete;

private:
    static constexpr double QUIET_VOLUME = 0.1;
    static inline int instanceCount = 0;
    static inline double normalVolume = 1;
};

}  // namespace game::chat
