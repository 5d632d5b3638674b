// Markup with marks for pictures in it ("#!g#"), cut where neither a tag nor an entity breaks.
#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Text, key, text, key, ..., text. A line end counts as the key "br".
std::deque<std::string> cutAtMarks(std::string_view text);
/// Without tags and marks.
std::string visibleText(std::string_view text);
int visibleCount(std::string_view text);
/// The first characters that the player sees, with the closing tags that follow them.
std::string_view firstVisible(std::string_view text, int count);
/// Brings the list of open tags up to date with a further piece: what a tag began goes on behind pictures and in
/// the next row.
void followTags(std::vector<std::string>& open, std::string_view text);

}  // namespace game
