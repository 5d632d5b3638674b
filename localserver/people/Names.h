// The names that players choose: their own, their guild's and their decks'.
#pragma once

#include <string>

namespace localserver {

/// 1 to `longest` characters that can all be seen. Colons and bars part messages, and angles begin markup.
bool isUsableName(const std::string& name, std::size_t longest);
/// Nobody may pass for those who run the game.
bool isReserved(const std::string& name);
/// The same for two names that readers take for one another, whatever their alphabet, width, accents and blanks.
std::string lookOf(const std::string& name);

}  // namespace localserver
