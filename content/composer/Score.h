// Music in numbered notation, and how it is played.
#pragma once

#include <iosfwd>
#include <string>
#include <vector>

#include "content/composer/Voices.h"

namespace composer {

struct Part {
    std::string instrument;
    double volume;
    double side;  // -1 left, 1 right
    std::vector<std::string> notes;
    std::size_t start = 0;  // steps after the beginning
};

struct Score {
    std::string name;
    double step = 0.25;  // seconds
    double key = 392;    // frequency of the note 1
    double hall = 0.2;   // how much the room answers
    double louder = 0;   // decibels above others of its kind
    bool loops = false;
    std::size_t section = 0;  // the step at which the last "then" stands
    std::vector<Part> parts;
    /// Its lines: what has not changed need not be played again.
    std::string source;

    std::size_t steps() const;
};

struct Stereo {
    Wave left, right;
};

/// Reads scores in numbered notation:
///
///     sound NAME  step=SECONDS  key=FREQUENCY  hall=SHARE  louder=DECIBELS  loop=1
///     INSTRUMENT VOLUME SIDE  1 2 3 5' 6, - . 1+3+5 | ...
///
/// 1 to 7 are the notes of the scale, ' and , an octave up and down, - holds the last one, . is silence.
/// An instrument that is named again goes on where it stopped. After a line "then" all begin together, once the
/// longest has ended, and each at a volume of its own.
std::vector<Score> readScores(std::istream& lines, const std::string& file);

/// The music as it is heard. What still rings at the end of a loop is heard at its beginning.
Stereo perform(const Score& score);

}  // namespace composer
