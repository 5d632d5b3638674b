// Music and sound effects. Without a sound card everything happens as usual, only silently.
#pragma once

#include "engine/time/Timer.h"

namespace engine {

class PlayingSound;

struct SoundOptions {
    double startMilliseconds = 0;
    /// How often it is heard again after the first time.
    int repeats = 0;
    /// From 0 to 1.
    double volume = 1;
    /// From -1, all to the left, to 1.
    double balance = 0;

    static constexpr int ENDLESS = 0x7FFFFFFF;
};

/// A sound file in memory: MP3, Ogg or WAV, told by its content.
class Sound : public Object {
public:
    explicit Sound(Bytes file, std::string name = "sound");

    /// Null when the file can't be understood.
    Ref<PlayingSound> play(const SoundOptions& options = {});
    /// Decoded while it is heard. There is one music at a time; this one ends the one before.
    Ref<PlayingSound> playMusic(const SoundOptions& options = {});

    /// The names of all that are heard now, in the order they began.
    static std::vector<std::string> heardNow();

private:
    bool prepare(std::shared_ptr<void>& source);

    std::shared_ptr<const Bytes> file;
    std::string name;
    // Made when they are first needed, and shared with those that are heard.
    std::shared_ptr<void> samples;
    std::shared_ptr<void> stream;
};

/// One sound while it is heard. Raises "complete" when it comes to its end, but not when it is stopped.
class PlayingSound : public Object {
public:
    void stop();
    bool isPlaying() const { return channel != ENDED; }
    void setVolume(double volume);
    /// Music stays in the middle.
    void setBalance(double balance);

protected:
    void onDispose() override;

private:
    friend class Sound;
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);
    PlayingSound(std::string name, std::shared_ptr<void> source, int channel);
    static int freeChannel();
    static void stopMusic();
    void endAfter(double milliseconds);
    void finish();
    void leave();

    static constexpr int ENDED = -1;
    static constexpr int MUSIC = -2;
    /// All channels are taken: it passes without a sound.
    static constexpr int UNHEARD = -3;

    std::string name;
    std::shared_ptr<void> source;
    Ref<Timer> ending;
    int channel;
};

}  // namespace engine
