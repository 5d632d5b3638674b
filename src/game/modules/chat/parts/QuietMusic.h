// The music steps back while somebody speaks.
#pragma once

#include "game/manager/SoundManager.h"

namespace game::chat {

/// As long as one of these lives; then the music is as loud as it was.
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
