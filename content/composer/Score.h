// Reads music that is written in numbered notation, and plays it.
#pragma once

#include <iosfwd>
#include <string>
#include <vector>

#include "content/composer/Instruments.h"

namespace composer {

/// The notes of one instrument.
struct Part {
    std::string instrument;
    double volume;
    double side;  // From -1 (left speaker) to 1 (right speaker).
    /// One entry for each step: a note, several notes joined by "+", "-" to hold the last note, or "." for
    /// silence.
    std::vector<std::string> notes;
    std::size_t start = 0;  // The step of the sound at which the part begins.
};

/// A piece of music or a sound effect.
struct Score {
    std::string name;
    double stepSeconds = 0.25;  // The length of one step, in seconds.
    double key = 392;           // The frequency of the note 1, in hertz.
    double echoVolume = 0.2;    // The volume of the echo, from 0 to 1.
    double extraDecibels = 0;   // Decibels that are added to the usual loudness of music or effects.
    bool isLoop = false;
    std::size_t sectionStart = 0;  // The step at which the instruments after the last "then" begin.
    std::vector<Part> parts;
    /// The text from which the sound is made: the lines of its score, or the words of the guide. If this text
    /// changes, the sound is made again.
    std::string scoreText;
    /// The file and the number of the line that begins the score. For the guide's voice, the file and the
    /// name of her text.
    std::string place;

    /// The length of the whole sound, in steps.
    std::size_t stepCount() const;
};

struct Stereo {
    Wave left, right;
};

/// Reads scores in numbered notation. `file` is the name of their file, for error messages.
///
///     sound NAME  step=SECONDS  key=FREQUENCY  hall=SHARE  louder=DECIBELS  loop=1
///     INSTRUMENT VOLUME SIDE  1 2 3 5' 6, - . 1+3+5 | ...
///
/// 1 to 7 are the notes of the scale. ' raises a note by an octave, and , lowers it. - holds the last note
/// for one more step, and . is a step of silence.
///
/// A second line for the same instrument and side continues the first one, with the same volume. After a line
/// "then", all instruments begin together when the longest of those before has ended, and their volumes can
/// be different.
std::vector<Score> readScores(std::istream& lines, const std::string& file);

/// Plays a score. In a sound that loops, the echo of the end is heard at the beginning.
Stereo playScore(const Score& score);

}  // namespace composer
