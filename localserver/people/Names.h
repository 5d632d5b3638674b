// Rules for the names of players, guilds and decks.
#pragma once

#include <string>

namespace localserver {

/// Returns whether a name has 1 to `maxLength` characters, without invisible ones, colons, bars and angle
/// brackets. These have a special meaning in messages and texts.
bool isUsableName(const std::string& name, std::size_t maxLength);
/// Returns whether readers could take somebody with this name for a member of the game's staff.
bool isReservedName(const std::string& name);
/// Returns the same text for all names that look alike. Differences in the alphabet, width, accents and
/// spaces do not count.
std::string lookAlikeKey(const std::string& name);

}  // namespace localserver
