// What most handlers say in answer, and how they read what players type.
#pragma once

#include "engine/core/Value.h"

namespace localserver {

using Fields = std::initializer_list<std::pair<std::string_view, engine::Value>>;

/// The bare result record: for services whose whole reply it is. 1 is done.
engine::Value result(int result, std::string_view message = "");
/// Done, and what the client wants to know besides.
engine::Value done(Fields more = {});
/// Not done; the player reads why.
engine::Value refused(std::string_view message);
/// What somebody reads who can't pay, by the currency's name for `Player::spend`.
const char* tooLittle(std::string_view currency);

/// A name or text that the player has typed, without the blanks that phones add.
std::string typedIn(const engine::Value& request, std::string_view field);
/// The same for what stands among the lines of others: line breaks become blanks.
std::string lineIn(const engine::Value& request, std::string_view field);

}  // namespace localserver
