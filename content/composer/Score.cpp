#include "content/composer/Score.h"

#include <algorithm>
#include <cmath>
#include <istream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "content/composer/Loudness.h"

namespace composer {

namespace {

std::vector<std::string> words(const std::string& line) {
    std::istringstream stream(line);
    std::vector<std::string> result;
    for (std::string word; stream >> word;)
        if (word != "|")
            result.push_back(word);
    return result;
}

Score beginScore(const std::vector<std::string>& head) {
    Score score;
    score.name = head.at(1);
    for (std::size_t i = 2; i < head.size(); ++i) {
        std::size_t sign = head[i].find('=');
        double value = std::stod(head[i].substr(sign + 1));
        std::string key = head[i].substr(0, sign);
        if (key == "step")
            score.step = value;
        else if (key == "key")
            score.key = value;
        else if (key == "hall")
            score.hall = value;
        else if (key == "louder")
            score.louder = value;
        else if (key == "loop")
            score.loops = value > 0;
        else
            throw std::runtime_error("a sound has no " + key);
    }
    return score;
}

void addNotes(Score& score, const std::vector<std::string>& line) {
    Part part{line.at(0),
              std::stod(line.at(1)),
              std::stod(line.at(2)),
              {line.begin() + 3, line.end()},
              score.section};
    for (Part& known : score.parts)
        if (known.instrument == part.instrument && known.side == part.side && known.start == part.start) {
            known.notes.insert(known.notes.end(), part.notes.begin(), part.notes.end());
            return;
        }
    score.parts.push_back(std::move(part));
}

double frequency(const std::string& note, double key) {
    static constexpr int HALF_TONES[] = {0, 2, 4, 5, 7, 9, 11};
    if (note[0] < '1' || note[0] > '7')
        throw std::runtime_error("not a note: " + note);
    double octaves =
        double(std::count(note.begin(), note.end(), '\'') - std::count(note.begin(), note.end(), ','));
    return key * std::pow(2, octaves + HALF_TONES[note[0] - '1'] / 12.0);
}

void addWave(Wave& to, const Wave& wave, std::size_t start, double volume) {
    if (to.size() < start + wave.size())
        to.resize(start + wave.size());
    for (std::size_t i = 0; i < wave.size(); ++i)
        to[start + i] += wave[i] * float(volume);
}

void play(const Part& part, const Score& score, Stereo& sound) {
    // The same notes occur again and again, so the wave of each is made only once.
    std::map<std::pair<std::string, std::size_t>, Wave> known;
    Voice instrument = voice(part.instrument);
    double left = part.volume * std::min(1.0, 1 - part.side),
           right = part.volume * std::min(1.0, 1 + part.side);
    for (std::size_t i = 0; i < part.notes.size(); ++i) {
        if (part.notes[i] == "." || part.notes[i] == "-")
            continue;
        std::size_t held = 1;
        while (i + held < part.notes.size() && part.notes[i + held] == "-")
            ++held;
        std::istringstream chord(part.notes[i]);
        for (std::string note; std::getline(chord, note, '+');) {
            Wave& wave = known[{note, held}];
            if (wave.empty())
                wave = instrument(frequency(note, score.key), double(held) * score.step);
            std::size_t start = std::size_t(double(part.start + i) * score.step * RATE);
            addWave(sound.left, wave, start, left);
            addWave(sound.right, wave, start, right);
        }
    }
}

// Adds the echo of a large room: many quiet echoes that follow each other so fast that they can't be heard
// one by one. `share` is their volume. `extraDelay`, in samples, makes the two speakers sound different.
void addHall(Wave& wave, double share, int spread) {
    if (share <= 0)
        return;
    Wave room(wave.size() + RATE);
    for (int delay : {1557, 1617, 1491, 1422, 1277, 1356}) {
        Wave echo(room.size());
        std::size_t back = std::size_t(delay + spread);
        float last = 0;
        for (std::size_t i = 0; i < echo.size(); ++i) {
            float returning = i >= back ? echo[i - back] : 0;
            last += 0.6f * (returning - last);
            echo[i] = (i < wave.size() ? wave[i] : 0) + 0.8f * last;
            room[i] += echo[i] / 6;
        }
    }
    addWave(wave, room, 0, share);
}

// Adds what sounds after `length` to the beginning of the wave, for a sound that loops.
void wrapAround(Wave& wave, std::size_t length) {
    for (std::size_t i = length; i < wave.size(); ++i)
        wave[i % length] += wave[i];
    wave.resize(length);
}

// The loudness in decibels, and the largest value that a sample may have.
struct Level {
    double loudness;
    float peak;
};
// The two peaks together are not above 1, the largest value that a speaker can play, because an effect can be
// heard at any moment of the music.
constexpr Level MUSIC{-22, 0.4f}, EFFECT{-18, 0.6f};

// Limits a sample softly to `peak`. A drum or a string is very loud for a few milliseconds. Without this
// limit, the rest of the sound would have to be much quieter.
float roundOff(float value, float peak) {
    const float straight = 0.6f * peak, rest = peak - straight, beyond = std::abs(value) - straight;
    return beyond <= 0 ? value : std::copysign(straight + rest * std::tanh(beyond / rest), value);
}

// Gives all music the same loudness, and all effects too. For music the whole piece is measured, for an
// effect its loudest moment.
void normalise(Stereo& sound, bool isMusic, double louder) {
    constexpr double MOMENT = 0.4;
    const std::size_t longest = std::max(sound.left.size(), sound.right.size());
    sound.left.resize(longest);
    sound.right.resize(longest);
    const Level& level = isMusic ? MUSIC : EFFECT;
    const double now = loudness(sound, isMusic ? double(longest) / RATE : MOMENT);
    const auto factor = float(std::pow(10, (level.loudness + louder - now) / 20));
    for (Wave* wave : {&sound.left, &sound.right})
        for (float& value : *wave)
            value = roundOff(value * factor, level.peak);
}

// Removes the silence at the end of an effect. The game does not start some effects again before they have
// ended.
void cutSilence(Stereo& sound) {
    constexpr float HEARD = 0.004f;
    std::size_t end = sound.left.size();
    while (end > 1 && std::abs(sound.left[end - 1]) < HEARD && std::abs(sound.right[end - 1]) < HEARD)
        --end;
    sound.left.resize(end);
    sound.right.resize(end);
}

}  // namespace

std::size_t Score::steps() const {
    std::size_t most = 0;
    for (const Part& part : parts)
        most = std::max(most, part.start + part.notes.size());
    return most;
}

std::vector<Score> readScores(std::istream& lines, const std::string& file) {
    std::vector<Score> scores;
    int number = 0;
    try {
        for (std::string line; std::getline(lines, line);) {
            ++number;
            std::vector<std::string> parts = words(line);
            if (parts.empty() || parts[0][0] == '#')
                continue;
            if (parts[0] == "sound")
                scores.push_back(beginScore(parts));
            else if (scores.empty())
                throw std::runtime_error("notes before the first sound");
            else if (parts[0] == "then")
                scores.back().section = scores.back().steps();
            else
                addNotes(scores.back(), parts);
            scores.back().source += line + '\n';
        }
    } catch (const std::exception& error) {
        throw std::runtime_error(file + ":" + std::to_string(number) + ": " + error.what());
    }
    return scores;
}

Stereo perform(const Score& score) {
    Stereo sound;
    for (const Part& part : score.parts)
        play(part, score, sound);
    const std::size_t steps = score.steps();
    if (steps == 0)
        throw std::runtime_error("the sound " + score.name + " has no notes");
    addHall(sound.left, score.hall, 0);
    addHall(sound.right, score.hall, 23);
    std::size_t length = std::size_t(double(steps) * score.step * RATE);
    if (score.loops) {
        wrapAround(sound.left, length);
        wrapAround(sound.right, length);
    }
    normalise(sound, score.loops, score.louder);
    if (!score.loops)
        cutSilence(sound);
    return sound;
}

}  // namespace composer
