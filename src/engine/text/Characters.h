// UTF-8 by grapheme clusters: a letter with its accent, or an emoji of several parts, is one character.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Value.h"

namespace engine {

std::size_t characterCount(std::string_view text);
/// The beginning of a text, never with half a character at its end.
std::string firstCharacters(std::string_view text, std::size_t count);
/// Where the character that begins at `position` ends, in bytes; and where the one before it begins.
std::size_t nextCharacter(std::string_view text, std::size_t position);
std::size_t previousCharacter(std::string_view text, std::size_t position);

/// Fit to be read by others: proper UTF-8 without control characters other than line ends, and no heaps of
/// accents, so that a limit on characters also limits the bytes.
bool isReadableText(std::string_view text);
/// Fit for a name: 1 to `longest` characters of proper UTF-8 that can all be seen. No control, zero-width or
/// direction characters, no heaps of accents, and only single plain blanks between words.
bool isPlainText(std::string_view text, std::size_t longest);

/// Reads one code point and moves on; bytes that make no sense are read as U+FFFD, one by one.
char32_t readCodePoint(std::string_view text, std::size_t& position);
void appendCodePoint(std::string& text, char32_t codePoint);

/// "1|2|" gives "1", "2" and "": one part more than there are separators.
std::vector<std::string> split(std::string_view text, char separator);
/// Without blanks at both ends: phones add one after a word.
std::string_view withoutOuterBlanks(std::string_view text);
/// With blanks for its line breaks.
std::string inOneLine(std::string_view text);
/// Puts the values where {0}, {1} ... stand. What has no value stays as it is written.
std::string fill(std::string_view pattern, const std::vector<Value>& values);
/// Shows a text in markup exactly as somebody typed it. Every text of a player or a server needs it there.
std::string escaped(std::string_view text);
/// Turns the two written characters backslash and n into a line break.
std::string withLineBreaks(std::string_view text);

}  // namespace engine
