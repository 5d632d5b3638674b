#include "content/composer/Instruments.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <numeric>
#include <random>
#include <stdexcept>

namespace composer {

namespace {

constexpr double FULL_CIRCLE = 2 * std::numbers::pi;

// Returns random samples between -1 and 1. They are the same in every build.
class Noise {
public:
    float operator()() { return float(engine() % 65536) / 32768.0f - 1; }

private:
    std::minstd_rand engine{77};
};

// Makes a wave of this length. `shape` returns the value for each moment, which it gets in seconds.
template <typename Shape>
Wave render(double seconds, Shape shape) {
    Wave wave(std::size_t(seconds * SAMPLE_RATE));
    for (std::size_t i = 0; i < wave.size(); ++i)
        wave[i] = float(shape(double(i) / SAMPLE_RATE));
    return wave;
}

// The volume of a note at a moment: it rises for `rise` seconds, stays at 1 until `fallStart`, and then falls
// to 0 in `fall` seconds.
double volumeAt(double time, double rise, double fallStart, double fall) {
    double level = std::min(1.0, time / rise);
    return time < fallStart ? level : level * std::max(0.0, 1 - (time - fallStart) / fall);
}

// Makes a sound duller, by removing high tones. `share` is between 0 and 1; the smaller it is, the more is
// removed.
void soften(Wave& wave, double share) {
    float last = 0;
    for (float& value : wave)
        value = last += float(share) * (value - last);
}

// Returns the sound as if it were played faster or slower, which also makes it higher or lower.
Wave changeSpeed(const Wave& wave, double speed) {
    Wave result(std::size_t(double(wave.size() - 2) / speed));
    for (std::size_t i = 0; i < result.size(); ++i) {
        double position = double(i) * speed;
        std::size_t before = std::size_t(position);
        float share = float(position - double(before));
        result[i] = wave[before] * (1 - share) + wave[before + 1] * share;
    }
    return result;
}

// Plays a string that is plucked. A short piece of noise is repeated again and again, and loses high tones
// each time. `brightness` is between 0 and 1.
Wave pluckString(double frequency, double seconds, double brightness) {
    Noise noise;
    double period = SAMPLE_RATE / frequency;
    std::size_t length = std::max<std::size_t>(2, std::size_t(period));
    Wave noisePiece(length);
    for (float& value : noisePiece)
        value = noise();
    soften(noisePiece, brightness);
    float mean = std::accumulate(noisePiece.begin(), noisePiece.end(), 0.0f) / float(length);
    for (float& value : noisePiece)
        value -= mean;

    double ringSeconds = std::clamp(seconds + 1.2, 1.4, 3.0);
    float decayFactor = float(std::pow(0.001, 1 / (ringSeconds * frequency))), last = 0;
    Wave wave = render(ringSeconds, [&, i = std::size_t(0)](double time) mutable {
        float& value = noisePiece[i++ % length];
        float sample = value;
        value = decayFactor * 0.5f * (sample + last);
        last = sample;
        return sample * 1.4 * volumeAt(time, 0.001, ringSeconds - 0.05, 0.05);
    });
    // A repeated piece has a whole number of samples, so its tone is slightly wrong. Play it at the speed
    // that gives the right tone.
    return changeSpeed(wave, (double(length) + 0.5) / period);
}

Wave zither(double frequency, double seconds) {
    return pluckString(frequency, seconds, 0.55);
}
Wave lute(double frequency, double seconds) {
    return pluckString(frequency, std::min(seconds, 0.3), 0.9);
}
Wave bass(double frequency, double seconds) {
    return pluckString(frequency / 2, seconds, 0.2);
}

Wave flute(double frequency, double seconds) {
    Noise noise;
    return render(seconds + 0.12, [&, phase = 0.0](double time) mutable {
        double vibrato = 1 + 0.006 * std::sin(FULL_CIRCLE * 5.2 * time) * std::min(1.0, time * 2.5);
        phase += frequency * vibrato / SAMPLE_RATE * FULL_CIRCLE;
        double tone = std::sin(phase) + 0.32 * std::sin(2 * phase) + 0.13 * std::sin(3 * phase);
        return (tone + noise() * 0.035) * 0.32 * volumeAt(time, 0.06, seconds, 0.12);
    });
}

// Several violins, each of them slightly out of tune.
Wave violins(double frequency, double seconds) {
    Wave wave = render(seconds + 0.5, [&](double time) {
        double sum = 0;
        for (double detuned : {0.996, 1.0, 1.0043}) {
            double phase = std::fmod(frequency * detuned * time, 1.0);
            sum += 2 * phase - 1;
        }
        return sum * 0.12 * volumeAt(time, 0.25, seconds, 0.5);
    });
    soften(wave, 0.16);
    return wave;
}

Wave horn(double frequency, double seconds) {
    Wave wave = render(seconds + 0.1, [&](double time) {
        double sum = 0;
        for (int partial = 1; partial < 9; ++partial)
            sum += std::sin(FULL_CIRCLE * frequency * partial * time) / partial *
                   std::exp(-partial * 0.12 / std::min(1.0, 0.3 + time * 5));
        return sum * 0.3 * volumeAt(time, 0.03, seconds, 0.1);
    });
    soften(wave, 0.4);
    return wave;
}

// Plays a piece of metal or wood that is struck. `partials` are the frequencies of its tones, as multiples of
// `frequency`.
Wave strike(double frequency, double seconds, std::vector<double> partials, double strength) {
    return render(seconds, [&](double time) {
        double sum = 0;
        for (std::size_t i = 0; i < partials.size(); ++i)
            sum += std::sin(FULL_CIRCLE * frequency * partials[i] * time) *
                   std::exp(-time * (4 + 2.5 * double(i)) / seconds);
        return sum * strength / double(partials.size()) * volumeAt(time, 0.001, seconds - 0.02, 0.02);
    });
}

Wave bell(double frequency, double) {
    return strike(frequency * 2, 1.4, {1, 2.76, 5.4, 8.93}, 1.1);
}
Wave clang(double frequency, double) {
    return strike(frequency * 3, 0.55, {1, 1.47, 2.09, 2.56, 3.39, 4.18}, 1.8);
}
Wave gong(double frequency, double) {
    return strike(frequency / 2, 3.0, {1, 1.19, 1.58, 2.24, 2.71, 3.6}, 1.6);
}
Wave block(double frequency, double) {
    return strike(frequency * 2, 0.09, {1, 2.4}, 1.4);
}

Wave drum(double frequency, double) {
    Noise noise;
    return render(0.5, [&, phase = 0.0](double time) mutable {
        phase += frequency / 4 * (1 + 1.6 * std::exp(-time * 32)) / SAMPLE_RATE * FULL_CIRCLE;
        return std::sin(phase) * std::exp(-time * 8) + noise() * 0.35 * std::exp(-time * 70);
    });
}

Wave rattle(double, double seconds) {
    Noise noise;
    Wave wave =
        render(0.12 + seconds * 0.3, [&](double time) { return noise() * std::exp(-time * 34) * 0.5; });
    Wave low = wave;
    soften(low, 0.45);
    for (std::size_t i = 0; i < wave.size(); ++i)
        wave[i] -= low[i];
    return wave;
}

// A blade that is swung through the air. Its tone rises and falls.
Wave swish(double frequency, double seconds) {
    Noise noise;
    double length = seconds + 0.15, first = 0, second = 0;
    return render(length, [&](double time) {
        double share = time / length,
               cutoff = frequency * (1 + 5 * std::sin(share * FULL_CIRCLE / 2)) / SAMPLE_RATE * FULL_CIRCLE;
        first += cutoff * (noise() - first - 0.35 * second);
        second += cutoff * first;
        return first * 1.5 * std::pow(std::sin(share * FULL_CIRCLE / 2), 1.5);
    });
}

// A sound for magic: a tone that rises and trembles.
Wave glide(double frequency, double seconds) {
    return render(seconds + 0.3, [&, phase = 0.0](double time) mutable {
        phase += frequency * (1 + time / (seconds + 0.3)) / SAMPLE_RATE * FULL_CIRCLE;
        return (std::sin(phase) + 0.5 * std::sin(phase * 2.01) + 0.3 * std::sin(phase * 3.02)) * 0.3 *
               (0.7 + 0.3 * std::sin(FULL_CIRCLE * 17 * time)) * volumeAt(time, 0.04, seconds, 0.3);
    });
}

// A person who speaks behind a closed door. Two ranges of tones are louder than the others, as in a human
// voice, and move while the mouth opens and closes.
Wave murmur(double frequency, double seconds) {
    return render(seconds + 0.05, [&](double time) {
        double open = std::sin(std::min(1.0, time / (seconds + 0.05)) * FULL_CIRCLE / 2), sum = 0;
        for (int partial = 1; partial < 9; ++partial) {
            double pitch = frequency * partial;
            double mouth = std::exp(-std::pow((pitch - 420 - 260 * open) / 190, 2)) +
                           0.45 * std::exp(-std::pow((pitch - 1150 - 350 * open) / 320, 2));
            sum += std::sin(FULL_CIRCLE * pitch * time * (1 + 0.004 * open)) * (0.05 + mouth);
        }
        return sum * 0.5 * open * volumeAt(time, 0.012, seconds, 0.05);
    });
}

// The voice of an animal: a low, rough tone.
Wave growl(double frequency, double seconds) {
    Noise noise;
    Wave wave = render(seconds + 0.2, [&, phase = 0.0](double time) mutable {
        phase += frequency / 4 * (1.5 - time) * (1 + 0.15 * noise()) / SAMPLE_RATE;
        return (std::fmod(phase, 1.0) * 2 - 1) * (0.6 + 0.4 * std::sin(FULL_CIRCLE * 27 * time)) *
               volumeAt(time, 0.05, seconds, 0.2);
    });
    soften(wave, 0.25);
    return wave;
}

Wave thud(double frequency, double) {
    Noise noise;
    Wave wave = render(0.35, [&](double time) { return noise() * 2.4 * std::exp(-time * 16); });
    soften(wave, std::min(0.5, frequency / 4000));
    return wave;
}

Wave crackle(double, double seconds) {
    Noise noise;
    double level = 0;
    return render(seconds + 0.1, [&](double time) {
        if (noise() > 0.985f)
            level = 1;
        level *= 0.992;
        return noise() * level * 0.7 * volumeAt(time, 0.01, seconds, 0.1);
    });
}

}  // namespace

Instrument findInstrument(const std::string& instrument) {
    static const std::map<std::string, Instrument> INSTRUMENTS{
        {"zither", zither}, {"lute", lute},     {"bass", bass},       {"flute", flute}, {"strings", violins},
        {"horn", horn},     {"bell", bell},     {"clang", clang},     {"gong", gong},   {"block", block},
        {"drum", drum},     {"rattle", rattle}, {"swish", swish},     {"glide", glide}, {"growl", growl},
        {"murmur", murmur}, {"thud", thud},     {"crackle", crackle},
    };
    auto found = INSTRUMENTS.find(instrument);
    if (found == INSTRUMENTS.end())
        throw std::runtime_error("nobody plays the " + instrument);
    return found->second;
}

}  // namespace composer
