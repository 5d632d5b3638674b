#include "content/composer/Murmur.h"

#include <pugixml.hpp>
#include <stdexcept>

namespace composer {

namespace {

// The notes of a pentatonic scale, from low to high. They sound pleasant in any order.
constexpr const char* SCALE[] = {"5,", "6,", "1", "2", "3", "5", "6", "1'"};
// Indices into SCALE.
constexpr int HIGHEST = 7, MIDDLE = 4;
constexpr std::string_view KEY = "guide-";
// The numbers of the talks that have no voice.
constexpr int FIRST_SILENT = 2014, LAST_SILENT = 2018;

/// Returns the character that begins at `position`, and moves `position` to the next character.
char32_t next(const std::string& text, std::size_t& place) {
    const auto first = static_cast<unsigned char>(text[place++]);
    char32_t letter = first < 0x80   ? first
                      : first < 0xE0 ? first & 0x1F
                      : first < 0xF0 ? first & 0x0F
                                     : first & 7;
    while (place < text.size() && (static_cast<unsigned char>(text[place]) & 0xC0) == 0x80)
        letter = letter << 6 | (static_cast<unsigned char>(text[place++]) & 0x3F);
    return letter;
}

}  // namespace

Score murmur(const std::string& name, const std::string& words) {
    Score score{.name = name,
                .step = 0.085,
                .key = 440,
                .hall = 0.12,
                .louder = 3,
                .parts = {{"murmur", 0.6, 0, {}}},
                .source = words};
    std::vector<std::string>& notes = score.parts.front().notes;
    // The melody goes up and down with the characters, and starts again from the middle after each
    // punctuation mark.
    int height = MIDDLE;
    for (std::size_t place = 0; place < words.size();) {
        const char32_t letter = next(words, place);
        if (letter == U'？' && !notes.empty())
            notes.back() = SCALE[HIGHEST];
        if (letter < 0x4E00 && (letter < U'0' || letter > U'9')) {
            if (letter != U' ')
                notes.insert(notes.end(), {".", "."});
            height = MIDDLE;
            continue;
        }
        const int step = static_cast<int>(letter % 5) - 2;
        height += height + step < 0 || height + step > HIGHEST ? -step : step;
        notes.push_back(SCALE[height]);
        if (letter % 3 == 0)
            notes.emplace_back("-");
    }
    return score;
}

std::vector<Score> guideVoices(const std::string& texts) {
    pugi::xml_document document;
    if (!document.load_string(texts.c_str()))
        throw std::runtime_error("the guide's texts can't be read");
    std::vector<Score> voices;
    for (const pugi::xml_node text : document.child("language").children("language")) {
        const std::string key = text.attribute("key").value();
        const bool isTalk = key.starts_with("guide-talk"), isCourse = key.starts_with("guide-course");
        const int number = isTalk ? std::stoi(key.substr(std::string_view("guide-talk").size())) : 0;
        if (isCourse || (isTalk && (number < FIRST_SILENT || number > LAST_SILENT)))
            voices.push_back(murmur(key.substr(KEY.size()), text.attribute("value").value()));
    }
    return voices;
}

}  // namespace composer
