#include "content/composer/GuideVoice.h"

#include <pugixml.hpp>
#include <stdexcept>
#include <string_view>

namespace composer {

namespace {

// The notes of a pentatonic scale, from low to high. They sound pleasant in any order.
constexpr const char* SCALE[] = {"5,", "6,", "1", "2", "3", "5", "6", "1'"};
// Indices into SCALE.
constexpr int HIGHEST_NOTE = 7, MIDDLE_NOTE = 4;
constexpr std::string_view KEY_PREFIX = "guide-";
// The numbers of the talks that have no voice.
constexpr int FIRST_SILENT_TALK = 2014, LAST_SILENT_TALK = 2018;

/// Returns the character that begins at `position`, and moves `position` to the next character.
char32_t nextCharacter(const std::string& text, std::size_t& position) {
    const auto first = static_cast<unsigned char>(text[position++]);
    char32_t letter = first < 0x80   ? first
                      : first < 0xE0 ? first & 0x1F
                      : first < 0xF0 ? first & 0x0F
                                     : first & 7;
    while (position < text.size() && (static_cast<unsigned char>(text[position]) & 0xC0) == 0x80)
        letter = letter << 6 | (static_cast<unsigned char>(text[position++]) & 0x3F);
    return letter;
}

}  // namespace

Score makeVoiceScore(const std::string& name, const std::string& words) {
    Score score{.name = name,
                .stepSeconds = 0.085,
                .key = 440,
                .echoVolume = 0.12,
                .extraDecibels = 3,
                .parts = {{"murmur", 0.6, 0, {}}},
                .scoreText = words,
                .place = "newGuide.xml: " + name};
    std::vector<std::string>& notes = score.parts.front().notes;
    // Each character moves the melody a few notes up or down. After each punctuation mark, the melody starts
    // again from the middle.
    int noteIndex = MIDDLE_NOTE;
    for (std::size_t position = 0; position < words.size();) {
        const char32_t letter = nextCharacter(words, position);
        if (letter == U'？' && !notes.empty())
            notes.back() = SCALE[HIGHEST_NOTE];
        if (letter < 0x4E00 && (letter < U'0' || letter > U'9')) {
            if (letter != U' ')
                notes.insert(notes.end(), {".", "."});
            noteIndex = MIDDLE_NOTE;
            continue;
        }
        const int step = static_cast<int>(letter % 5) - 2;
        noteIndex += noteIndex + step < 0 || noteIndex + step > HIGHEST_NOTE ? -step : step;
        notes.push_back(SCALE[noteIndex]);
        if (letter % 3 == 0)
            notes.emplace_back("-");
    }
    return score;
}

std::vector<Score> makeGuideScores(const std::string& texts) {
    pugi::xml_document document;
    if (!document.load_string(texts.c_str()))
        throw std::runtime_error("the guide's texts can't be read");
    std::vector<Score> voices;
    for (const pugi::xml_node text : document.child("language").children("language")) {
        const std::string key = text.attribute("key").value();
        const bool isTalk = key.starts_with("guide-talk"), isCourse = key.starts_with("guide-course");
        const int number = isTalk ? std::stoi(key.substr(std::string_view("guide-talk").size())) : 0;
        if (isCourse || (isTalk && (number < FIRST_SILENT_TALK || number > LAST_SILENT_TALK)))
            voices.push_back(makeVoiceScore(key.substr(KEY_PREFIX.size()), text.attribute("value").value()));
    }
    return voices;
}

}  // namespace composer
