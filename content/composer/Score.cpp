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

std::vector<std::string> splitWords(const std::string& line) {
    std::istringstream stream(line);
    std::vector<std::string> result;
    for (std::string word; stream >> word;)
        if (word != "|")
            result.push_back(word);
    return result;
}

Score parseHeader(const std::vector<std::string>& header) {
    Score score;
    score.name = header.at(1);
    for (std::size_t i = 2; i < header.size(); ++i) {
        std::size_t sign = header[i].find('=');
        double value = std::stod(header[i].substr(sign + 1));
        std::string key = header[i].substr(0, sign);
        if (key == "step")
            score.stepSeconds = value;
        else if (key == "key")
            score.key = value;
        else if (key == "hall")
            score.echoVolume = value;
        else if (key == "louder")
            score.extraDecibels = value;
        else if (key == "loop")
            score.isLoop = value > 0;
        else
            throw std::runtime_error("a sound has no " + key);
    }
    return score;
}

void addNotes(Score& score, const std::vector<std::string>& lineWords) {
    Part part{lineWords.at(0),
              std::stod(lineWords.at(1)),
              std::stod(lineWords.at(2)),
              {lineWords.begin() + 3, lineWords.end()},
              score.sectionStart};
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

void addWave(Wave& target, const Wave& wave, std::size_t start, double volume) {
    if (target.size() < start + wave.size())
        target.resize(start + wave.size());
    for (std::size_t i = 0; i < wave.size(); ++i)
        target[start + i] += wave[i] * float(volume);
}

void addPart(const Part& part, const Score& score, Stereo& sound) {
    // The same notes occur again and again, so the wave of each is made only once.
    std::map<std::pair<std::string, std::size_t>, Wave> waves;
    Instrument instrument = findInstrument(part.instrument);
    double left = part.volume * std::min(1.0, 1 - part.side),
           right = part.volume * std::min(1.0, 1 + part.side);
    for (std::size_t i = 0; i < part.notes.size(); ++i) {
        if (part.notes[i] == "." || part.notes[i] == "-")
            continue;
        std::size_t length = 1;
        while (i + length < part.notes.size() && part.notes[i + length] == "-")
            ++length;
        std::istringstream chord(part.notes[i]);
        for (std::string note; std::getline(chord, note, '+');) {
            Wave& wave = waves[{note, length}];
            if (wave.empty())
                wave = instrument(frequency(note, score.key), double(length) * score.stepSeconds);
            std::size_t start = std::size_t(double(part.start + i) * score.stepSeconds * SAMPLE_RATE);
            addWave(sound.left, wave, start, left);
            addWave(sound.right, wave, start, right);
        }
    }
}

// Adds the echo of a large room: many quiet echoes that follow each other so fast that they can't be heard
// one by one. `share` is their volume. `extraDelay`, in samples, makes the two speakers sound different.
void addEcho(Wave& wave, double share, int extraDelay) {
    if (share <= 0)
        return;
    Wave echoes(wave.size() + SAMPLE_RATE);
    for (int delay : {1557, 1617, 1491, 1422, 1277, 1356}) {
        Wave echo(echoes.size());
        std::size_t delaySamples = std::size_t(delay + extraDelay);
        float last = 0;
        for (std::size_t i = 0; i < echo.size(); ++i) {
            float delayed = i >= delaySamples ? echo[i - delaySamples] : 0;
            last += 0.6f * (delayed - last);
            echo[i] = (i < wave.size() ? wave[i] : 0) + 0.8f * last;
            echoes[i] += echo[i] / 6;
        }
    }
    addWave(wave, echoes, 0, share);
}

// Adds what sounds after `length` to the beginning of the wave, for a sound that loops.
void wrapAround(Wave& wave, std::size_t length) {
    for (std::size_t i = length; i < wave.size(); ++i)
        wave[i % length] += wave[i];
    wave.resize(length);
}

// The loudness in decibels, and the largest value that a sample may have.
struct TargetVolume {
    double loudness;
    float peak;
};
// The two peaks together are not above 1, the largest value that a speaker can play, because an effect can be
// heard at any moment of the music.
constexpr TargetVolume MUSIC{-22, 0.4f}, EFFECT{-18, 0.6f};

// Limits a sample softly to `peak`. A drum or a string is very loud for a few milliseconds. Without this
// limit, the rest of the sound would have to be much quieter.
float limitPeak(float value, float peak) {
    const float linearPart = 0.6f * peak, rest = peak - linearPart, beyond = std::abs(value) - linearPart;
    return beyond <= 0 ? value : std::copysign(linearPart + rest * std::tanh(beyond / rest), value);
}

// Gives all music the same loudness, and all effects another one. `extraDecibels` makes a sound louder than
// that, or quieter. For music the whole piece is measured, for an effect its loudest moment.
void adjustLoudness(Stereo& sound, bool isMusic, double extraDecibels) {
    constexpr double MOMENT_SECONDS = 0.4;
    const std::size_t longest = std::max(sound.left.size(), sound.right.size());
    sound.left.resize(longest);
    sound.right.resize(longest);
    const TargetVolume& target = isMusic ? MUSIC : EFFECT;
    const double currentLoudness = loudness(sound, isMusic ? double(longest) / SAMPLE_RATE : MOMENT_SECONDS);
    const auto factor = float(std::pow(10, (target.loudness + extraDecibels - currentLoudness) / 20));
    for (Wave* wave : {&sound.left, &sound.right})
        for (float& value : *wave)
            value = limitPeak(value * factor, target.peak);
}

// Removes the silence at the end of an effect. The game does not start some effects again before they have
// ended.
void cutSilence(Stereo& sound) {
    constexpr float MIN_AUDIBLE_SAMPLE = 0.004f;
    std::size_t end = sound.left.size();
    while (end > 1 && std::abs(sound.left[end - 1]) < MIN_AUDIBLE_SAMPLE &&
           std::abs(sound.right[end - 1]) < MIN_AUDIBLE_SAMPLE)
        --end;
    sound.left.resize(end);
    sound.right.resize(end);
}

}  // namespace

std::size_t Score::stepCount() const {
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
            std::vector<std::string> parts = splitWords(line);
            if (parts.empty() || parts[0][0] == '#')
                continue;
            if (parts[0] == "sound") {
                scores.push_back(parseHeader(parts));
                scores.back().place = file + ":" + std::to_string(number);
            } else if (scores.empty()) {
                throw std::runtime_error("notes before the first sound");
            } else if (parts[0] == "then") {
                scores.back().sectionStart = scores.back().stepCount();
            } else {
                addNotes(scores.back(), parts);
            }
            scores.back().scoreText += line + '\n';
        }
    } catch (const std::exception& error) {
        throw std::runtime_error(file + ":" + std::to_string(number) + ": " + error.what());
    }
    return scores;
}

Stereo playScore(const Score& score) {
    Stereo sound;
    for (const Part& part : score.parts)
        addPart(part, score, sound);
    const std::size_t steps = score.stepCount();
    if (steps == 0)
        throw std::runtime_error("the sound " + score.name + " has no notes");
    addEcho(sound.left, score.echoVolume, 0);
    addEcho(sound.right, score.echoVolume, 23);
    std::size_t length = std::size_t(double(steps) * score.stepSeconds * SAMPLE_RATE);
    if (score.isLoop) {
        wrapAround(sound.left, length);
        wrapAround(sound.right, length);
    }
    adjustLoudness(sound, score.isLoop, score.extraDecibels);
    if (!score.isLoop)
        cutSilence(sound);
    return sound;
}

}  // namespace composer
