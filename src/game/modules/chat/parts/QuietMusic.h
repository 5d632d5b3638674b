// Makes the music quieter while a voice message is recorded or played.
#pragma once

#include "game/manager/SoundManager.h"

namespace game::chat {

/// The music is quiet as long as at least one object of this class exists. Then it gets its old volume again.
class QuietMusic {
public:
    QuietMusic() {
        if (speakers++ > 0)
            return;
        usual = SoundManager::musicVolume();
        SoundManager::setMusicTransform(QUIET);
    }
    ~QuietMusic() {
        if (--speakers == 0)
            SoundManager::setMusicTransform(usual);
    }
    QuietMusic(const QuietMusic&) = delete;
    QuietMusic& operator=(const QuietMusic&) = delete;

private:
    static constexpr double QUIET = 0.1;
    static inline int speakers = 0;
    static inline double usual = 1;
};

}  // namespace game::chat
