// Functions for texts that contain markup and marks for pictures, such as "#!g#". They never cut a tag or an
// entity in two.
#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Splits a text at its marks. The result alternates between texts and keys, and begins and ends with a text,
/// which may be empty. A line break becomes the key "br".
std::deque<std::string> splitAtMarks(std::string_view text);
/// Returns the text without tags and marks.
std::string visibleText(std::string_view text);
/// Returns the number of characters that the player sees. The text must not contain marks.
int visibleCharacterCount(std::string_view text);
/// Returns the beginning of the text that contains `count` visible characters, together with the closing tags
/// that directly follow them.
std::string_view visibleBeginning(std::string_view text, int count);
/// Adds the tags that `text` opens to `openTags`, and removes those that it closes. The caller repeats these
/// tags at the beginning of the next piece, because a colour may continue after a picture or in the next row.
void updateOpenTags(std::vector<std::string>& openTags, std::string_view text);

}  // namespace game
