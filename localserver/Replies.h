// Functions for the replies to requests, and for texts that players have typed.
#pragma once

#include "engine/core/Value.h"

namespace localserver {

using ReplyFields = std::initializer_list<std::pair<std::string_view, engine::Value>>;

/// Returns {result, msg}, which is the whole reply to some requests. The result is 1 for success and 0 for a
/// refusal.
engine::Value result(int result, std::string_view message = "");
/// Returns the reply to a successful request. `fields` are added to it.
engine::Value successReply(ReplyFields fields = {});
/// Returns the reply to a refused request. The player reads the message.
engine::Value refusalReply(std::string_view message);
/// Returns the message for a player who has too little of a currency, such as "gold" or "silver". Throws
/// std::out_of_range if there is no message for the currency.
const char* notEnough(std::string_view currency);

/// Returns a text that the player has typed, without spaces and line breaks at its beginning and end.
std::string typedText(const engine::Value& request, std::string_view field);
/// Like typedText(), but in one line: line breaks become spaces. Use it for texts that appear in lists.
std::string typedLine(const engine::Value& request, std::string_view field);

}  // namespace localserver
