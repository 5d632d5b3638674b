// Functions for the replies to requests, and for texts that players have typed.
#pragma once

#include "engine/core/Value.h"

namespace localserver {

using ReplyFields = std::initializer_list<std::pair<std::string_view, engine::Value>>;

/// Returns {result, msg}, for requests whose whole reply is this record. The result is 1 for success and 0
/// for a refusal.
engine::Value result(int result, std::string_view message = "");
/// Returns the reply to a successful request, with further fields for the client.
engine::Value successReply(ReplyFields fields = {});
/// Returns the reply to a refused request. The player reads the message.
engine::Value refusalReply(std::string_view message);
/// Returns the message for a player who has too little of a currency. `currency` is a field for
/// Player::spend().
const char* notEnough(std::string_view currency);

/// Returns a text that the player has typed, without the spaces that phones add before and after it.
std::string typedText(const engine::Value& request, std::string_view field);
/// Like typedText(), but in one line: line breaks become spaces. Use it for texts that appear in lists.
std::string typedLine(const engine::Value& request, std::string_view field);

}  // namespace localserver
