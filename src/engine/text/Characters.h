// Functions for UTF-8 text. A character is what a reader sees as one sign, such as a letter with its accent,
// or an emoji that consists of several code points.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Value.h"

namespace engine {

std::size_t characterCount(std::string_view text);
/// Returns the first `count` characters of a text.
std::string firstCharacters(std::string_view text, std::size_t count);
/// Returns the position after the character that begins at `position`. All positions are in bytes.
std::size_t nextCharacter(std::string_view text, std::size_t position);
/// Returns the position at which the character before `position` begins.
std::size_t previousCharacter(std::string_view text, std::size_t position);

/// Returns whether a text can be shown to other players. It must be valid UTF-8, and no letter may have more
/// than a few accents. Of the control characters below U+0020, only line breaks and tabs are allowed.
bool isReadableText(std::string_view text);
/// Returns whether a text can be the name of something. It must have 1 to `maxLength` visible characters in
/// valid UTF-8, with few accents on each letter, and only single spaces between words.
bool isPlainText(std::string_view text, std::size_t maxLength);

/// Reads the code point at `position`, and moves `position` to the next one. Each invalid byte is read as
/// U+FFFD.
char32_t readCodePoint(std::string_view text, std::size_t& position);
void appendCodePoint(std::string& text, char32_t codePoint);

/// Splits a text at each separator: "1|2|" becomes "1", "2" and "".
std::vector<std::string> split(std::string_view text, char separator);
/// Returns the text without spaces, tabs and line breaks at both ends. Phone keyboards often add a space
/// after a word.
std::string_view withoutOuterBlanks(std::string_view text);
/// Returns the text with a space instead of each line break. Several line breaks in a row become one space.
std::string inOneLine(std::string_view text);
/// Replaces {0}, {1} and so on with the values. A placeholder without a value stays in the text.
std::string withValues(std::string_view pattern, const std::vector<Value>& values);
/// Returns the text in a form that markup shows exactly as it was typed. Use this for every text of a player
/// or a server that is put into markup.
std::string escaped(std::string_view text);
/// Replaces the two characters "\" and "n" with a line break, wherever they follow each other.
std::string withLineBreaks(std::string_view text);

}  // namespace engine
