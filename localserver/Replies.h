// The replies to requests, and texts that players have typed. A handler that returns nothing has succeeded:
//
//     refuseIf(player.number("level") < 20, "20级后开放");  // ends the handler, and the player reads the reason
//     return successReply({{"lanterns", lanterns}});        // brings data
//     return result(1, "花灯已点亮");                        // only brings a message for the player
#pragma once

#include <stdexcept>

#include "engine/core/Value.h"

namespace localserver {

using ReplyFields = std::initializer_list<std::pair<std::string_view, engine::Value>>;

/// Returns {result, msg}. The result is 1 for success and 0 for a refusal.
engine::Value result(int result, std::string_view message = "");
/// Returns the reply to a successful request. It contains `fields`, and the result in the field `actionResult`.
engine::Value successReply(ReplyFields fields = {});

/// What refuse() throws. Handlers turns it into the reply to the request. Outside of a request, nobody waits
/// for a reply. Then the refusal is reported as a mistake.
struct Refusal : std::runtime_error {
    Refusal(std::string_view message, int code);
    std::string message;
    int code;
};
/// Refuses the request and ends its handler. All functions that a handler calls can do this too, but only
/// before anything has changed. The player reads the message, if it is not empty. `code` tells the client
/// what to offer him, for the few requests that need it: it becomes the field "cold_time" of the reply.
[[noreturn]] void refuse(std::string_view message, int code = 0);
/// Refuses the request if the condition is true.
template <class Condition>
void refuseIf(const Condition& condition, std::string_view message, int code = 0) {
    if (condition)
        refuse(message, code);
}
/// Refuses the request if there is a reason, which is not empty.
inline void refuseIfAny(std::string_view reason) {
    refuseIf(!reason.empty(), reason);
}
/// Calls a function that can refuse, and returns false if it did. Use this outside of a request, or to do the
/// same for several people. A refusal then only ends this one call.
template <class Function>
bool tryTo(Function function) {
    try {
        function();
        return true;
    } catch (const Refusal&) {
        return false;
    }
}
/// Returns the reply to a refused request. Every part of the client understands it: some parts look for the
/// result in the reply itself, others in the field `actionResult`.
engine::Value refusalReply(std::string_view message, int code = 0);

/// Returns the message for a player who has too little of a currency, such as "gold" or "silver". Throws
/// std::out_of_range if there is no message for the currency.
const char* notEnough(std::string_view currency);

/// Returns a text that the player has typed, without spaces and line breaks at its beginning and end.
std::string typedText(const engine::Value& request, std::string_view field);
/// Like typedText(), but in one line: line breaks become spaces. Use it for texts that appear in lists.
std::string typedLine(const engine::Value& request, std::string_view field);

}  // namespace localserver
