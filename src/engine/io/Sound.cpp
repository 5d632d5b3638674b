/*
 * Plays sounds through SDL_mixer: effects are decoded whole into memory, music while it plays.
 * Sound loads its file at the first use and hands the result to a new PlayingSound, which holds it
 * together with a channel number and, unless it repeats endlessly, a timer. That timer, computed
 * from the length, ends the sound and raises "complete". The shared list playingSounds() keeps
 * sounds alive until markEnded() removes them, and also shows findFreeChannel() which channels are
 * taken.
 */
#include "engine/io/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include "engine/core/Log.h"
#include "engine/time/Timer.h"

namespace engine {

namespace {

constexpr int CHANNEL_COUNT = 32;
constexpr int SAMPLES_PER_SECOND = 44100;
// Two channels of 16 bits each, as openDevice() requests them. The last argument there, 0, keeps
// the mixer from taking another format, so that lengths computed from these constants hold.
constexpr int BYTES_PER_SAMPLE = 4;
// A sound with more repeats than this is repeated until it is stopped.
constexpr int MAX_REPEATS = 100000;
// The mixer's value for endless repeats.
constexpr int ENDLESS_REPEATS = -1;

bool openDevice() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return false;
    if (Mix_OpenAudioDevice(SAMPLES_PER_SECOND, AUDIO_S16SYS, 2, 1024, nullptr, 0) == 0)
        return true;
    // Without this, the second attempt would keep the audio driver of the first one.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
}

bool openMixer() {
    if (!openDevice()) {
        log(std::string("There is no sound: ") + SDL_GetError());
        // SDL's dummy driver accepts sound and plays nothing, so the rest of the code works
        // unchanged on a computer without a device.
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        if (!openDevice())
            return false;
    }
    Mix_AllocateChannels(CHANNEL_COUNT);
    return true;
}

// Opens the mixer at the first call. Returns false if that failed.
bool openMixerOnce() {
    static const bool isOpen = openMixer();
    return isOpen;
}

int mixerVolume(double volume) {
    return static_cast<int>(std::clamp(volume, 0.0, 1.0) * MIX_MAX_VOLUME + 0.5);
}

int mixerRepeats(int repeats) {
    return repeats < 0 || repeats > MAX_REPEATS ? ENDLESS_REPEATS : repeats;
}

void freeChunk(void* chunk) {
    Mix_FreeChunk(static_cast<Mix_Chunk*>(chunk));
}

std::shared_ptr<void> decodeWhole(const Bytes& file) {
    Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1);
    return chunk ? std::shared_ptr<void>(chunk, freeChunk) : nullptr;
}

std::shared_ptr<void> openStream(const std::shared_ptr<const Bytes>& file) {
    Mix_Music* music = Mix_LoadMUS_RW(SDL_RWFromConstMem(file->data(), static_cast<int>(file->size())), 1);
    if (!music)
        return nullptr;
    // The file's bytes must stay in memory until the music is freed, because they are decoded while it plays.
    return {music, [file](void* opened) { Mix_FreeMusic(static_cast<Mix_Music*>(opened)); }};
}

// Cuts off the start without copying: the new chunk points into the samples of `whole`, which the
// deleter therefore keeps alive. At 500 ms, 22050 samples or 88200 bytes are skipped. The cast
// comes before the multiplication so that the cut falls between samples. A start past the end
// leaves an empty chunk.
std::shared_ptr<void> withoutBeginning(const std::shared_ptr<void>& whole, double milliseconds) {
    const auto* chunk = static_cast<const Mix_Chunk*>(whole.get());
    const double totalSamples = chunk->alen / BYTES_PER_SAMPLE;
    const auto skippedBytes =
        static_cast<Uint32>(std::clamp(milliseconds / 1000 * SAMPLES_PER_SECOND, 0.0, totalSamples)) *
        BYTES_PER_SAMPLE;
    return {Mix_QuickLoad_RAW(chunk->abuf + skippedBytes, chunk->alen - skippedBytes),
            [whole](void* rest) { freeChunk(rest); }};
}

// All sounds that are playing. This list keeps them alive until they end.
std::vector<Ref<PlayingSound>>& playingSounds() {
    static auto& sounds = *new std::vector<Ref<PlayingSound>>;
    return sounds;
}

}  // namespace

Sound::Sound(Bytes file, std::string name)
    : file(std::make_shared<const Bytes>(std::move(file))), name(std::move(name)) {
}

// Tells by the address of `source` which of the two fields to fill. After a failure the field
// stays null, so the next call tries to load again.
bool Sound::load(std::shared_ptr<void>& source) {
    if (!source && openMixerOnce())
        source = &source == &stream ? openStream(file) : decodeWhole(*file);
    if (!source)
        log(name + " can't be played: " + Mix_GetError());
    return source != nullptr;
}

Ref<PlayingSound> Sound::play(const SoundOptions& options) {
    if (!load(samples))
        return nullptr;
    const double start = options.startMilliseconds;
    const std::shared_ptr<void> source = start > 0 ? withoutBeginning(samples, start) : samples;
    auto* chunk = static_cast<Mix_Chunk*>(source.get());
    const auto sound = make<PlayingSound>(name, source, PlayingSound::findFreeChannel());
    sound->setVolume(options.volume);
    sound->setBalance(options.balance);
    const int repeats = mixerRepeats(options.repeats);
    if (sound->channel >= 0)
        Mix_PlayChannel(sound->channel, chunk, repeats);
    // alen is the length of the shortened chunk, so repeats leave out the beginning too. For
    // example, 88200 bytes with 2 repeats last 500 * 3 = 1500 ms.
    if (repeats != ENDLESS_REPEATS)
        sound->startEndTimer(chunk->alen * 1000.0 / (SAMPLES_PER_SECOND * BYTES_PER_SAMPLE) * (repeats + 1));
    return sound;
}

Ref<PlayingSound> Sound::playMusic(const SoundOptions& options) {
    PlayingSound::stopMusic();
    if (!load(stream))
        return nullptr;
    auto* music = static_cast<Mix_Music*>(stream.get());
    const auto sound = make<PlayingSound>(name, stream, PlayingSound::MUSIC_CHANNEL);
    sound->setVolume(options.volume);
    const int repeats = mixerRepeats(options.repeats);
    // For music, the mixer expects the total number of times, not the number of repeats.
    Mix_FadeInMusicPos(music, repeats == ENDLESS_REPEATS ? repeats : repeats + 1, 0,
                       options.startMilliseconds / 1000);
    if (repeats != ENDLESS_REPEATS)
        sound->startEndTimer(Mix_MusicDuration(music) * 1000 * (repeats + 1) - options.startMilliseconds);
    return sound;
}

std::vector<std::string> Sound::playingNames() {
    std::vector<std::string> names;
    for (const Ref<PlayingSound>& sound : playingSounds())
        names.push_back(sound->name);
    return names;
}

PlayingSound::PlayingSound(std::string name, std::shared_ptr<void> source, int channel)
    : name(std::move(name)), source(std::move(source)), channel(channel) {
    playingSounds().emplace_back(this);
}

int PlayingSound::findFreeChannel() {
    for (int channel = 0; channel < CHANNEL_COUNT; ++channel) {
        const auto usesChannel = [channel](const Ref<PlayingSound>& sound) {
            return sound->channel == channel;
        };
        // Both checks are needed, since the timer and the device need not end at exactly the same
        // time. A channel that still sounds would be cut off, and one that is still listed could
        // later be halted by its old owner's stop().
        if (!Mix_Playing(channel) &&
            std::none_of(playingSounds().begin(), playingSounds().end(), usesChannel))
            return channel;
    }
    return NO_CHANNEL;
}

void PlayingSound::stopMusic() {
    for (const Ref<PlayingSound>& sound : std::vector(playingSounds()))
        if (sound->channel == MUSIC_CHANNEL)
            sound->stop();
}

// Ends the sound after this time, and raises "complete". A timer is used instead of the sound device, because
// there may be no device.
void PlayingSound::startEndTimer(double milliseconds) {
    endTimer = make<Timer>(std::max(0.0, milliseconds), this, &PlayingSound::finish, 1);
    endTimer->start();
}

void PlayingSound::finish() {
    markEnded();
    dispatch("complete");
}

// The halt must come before markEnded(), which overwrites the channel. An ended sound has channel
// -1, which the mixer would take for all channels, so the check for >= 0 also protects other
// sounds.
void PlayingSound::stop() {
    if (channel == MUSIC_CHANNEL)
        Mix_HaltMusic();
    else if (channel >= 0)
        Mix_HaltChannel(channel);
    markEnded();
}

void PlayingSound::markEnded() {
    const Ref<PlayingSound> keepAlive(this);
    if (endTimer)
        endTimer->stop();
    channel = ENDED;
    std::erase(playingSounds(), keepAlive);
}

void PlayingSound::setVolume(double volume) {
    if (channel == MUSIC_CHANNEL)
        Mix_VolumeMusic(mixerVolume(volume));
    else if (channel >= 0)
        Mix_Volume(channel, mixerVolume(volume));
}

void PlayingSound::setBalance(double balance) {
    // One side stays at full volume while the other gets quieter: a balance of -0.5 gives 255 on
    // the left and 127 on the right.
    const auto sideVolume = [](double share) {
        return static_cast<Uint8>(std::clamp(share, 0.0, 1.0) * 255);
    };
    if (channel >= 0)
        Mix_SetPanning(channel, sideVolume(1 - balance), sideVolume(1 + balance));
}

void PlayingSound::onDispose() {
    stop();
    Object::onDispose();
}

}  // namespace engine
