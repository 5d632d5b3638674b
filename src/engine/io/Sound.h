// Music and sound effects. Without a sound device everything works in the same way, but silently.
#pragma once

#include "engine/time/Timer.h"

namespace engine {

class PlayingSound;

struct SoundOptions {
    /// The position in the sound at which playing begins.
    double startMilliseconds = 0;
    /// How many times the sound is played again after the first time.
    int repeats = 0;
    /// From 0 (silent) to 1 (full volume).
    double volume = 1;
    /// From -1 (only on the left) to 1 (only on the right).
    double balance = 0;

    /// A value for `repeats`: the sound is repeated until it is stopped.
    static constexpr int ENDLESS = 0x7FFFFFFF;
};

/// A sound file in memory. Its format (MP3, Ogg or WAV) is recognised from its content.
class Sound : public Object {
public:
    explicit Sound(Bytes file, std::string name = "sound");

    /// Plays the file as a sound effect. Returns null if the file can't be played.
    Ref<PlayingSound> play(const SoundOptions& options = {});
    /// Plays the file as music. Only one piece of music plays at a time, so this stops the previous one.
    /// Returns null if the file can't be played.
    Ref<PlayingSound> playMusic(const SoundOptions& options = {});

    /// The names of all sounds that are playing now, in the order in which they began.
    static std::vector<std::string> playingNames();

private:
    /// Loads the file into `samples` or `stream`, unless it is already loaded. `source` is one of these two
    /// fields. Returns false if the file can't be played.
    bool load(std::shared_ptr<void>& source);

    std::shared_ptr<const Bytes> file;
    std::string name;
    // The decoded file, which all sound effects of this object share. Null until the first call of play().
    std::shared_ptr<void> samples;
    // The opened file, from which music is decoded while it plays. Null until the first call of playMusic().
    std::shared_ptr<void> stream;
};

/// A sound that is being played. Raises "complete" when it reaches its end, but not when it is stopped.
class PlayingSound : public Object {
public:
    void stop();
    bool isPlaying() const { return channel != ENDED; }
    void setVolume(double volume);
    /// Has no effect on music.
    void setBalance(double balance);

protected:
    void onDispose() override;

private:
    friend class Sound;
    template <class T, class... Args>
    friend Ref<T> make(Args&&... args);
    PlayingSound(std::string name, std::shared_ptr<void> source, int channel);
    static int findFreeChannel();
    static void stopMusic();
    void startEndTimer(double milliseconds);
    void finish();
    void markEnded();

    /// Special values of `channel`.
    static constexpr int ENDED = -1;
    static constexpr int MUSIC_CHANNEL = -2;
    /// All channels are in use. The sound stays silent, and ends at the usual time.
    static constexpr int NO_CHANNEL = -3;

    std::string name;
    std::shared_ptr<void> source;
    Ref<Timer> endTimer;
    int channel;
};

}  // namespace engine
