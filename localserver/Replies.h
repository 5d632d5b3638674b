// Functions for the replies to requests, and for texts that players have typed.
#pragma once

#include "engine/core/Value.h"

namespace localserver {

using ReplyFields = std::initializer_list<std::pair<std::string_view, engine::Value>>;

/// Returns {result, msg}, which is the whole reply to some requests. The result is 1 for success and 0 for a
/// refusal.
engine::Value result(int result, std::string_view message = "");
/// Returns the reply to a successful request that brings no data. Handlers that return nothing get it.
engine::Value doneReply();
/// Returns the reply to a successful request. `fields` are added to it.
engine::Value successReply(ReplyFields fields = {});

/// Thrown to refuse a request. The server answers with the message, in the form that the client expects.
struct Refused {
    std::string message;
    /// Tells the client what the player can do about it, for some requests. See the field "cold_time".
    int code = 0;
};
/// Returns the reply to a refused request. Every part of the client understands it: some parts look for the
/// result in the reply itself, others in the field `actionResult`.
engine::Value refusalReply(std::string_view message, int code = 0);
/// Refuses the request that is being carried out. The player reads the message. Handlers and all functions
/// that they call can refuse, but only before they have changed anything.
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
/// Calls the function, and ignores a refusal. Use this to do something for each of several people, or outside
/// of a request.
template <class Function>
void tryTo(Function function) {
    try {
        function();
    } catch (const Refused&) {
    }
}

/// Returns the message for a player who has too little of a currency, such as "gold" or "silver". Throws
/// std::out_of_range if there is no message for the currency.
const char* notEnough(std::string_view currency);

/// Returns a text that the player has typed, without spaces and line breaks at its beginning and end.
std::string typedText(const engine::Value& request, std::string_view field);
/// Like typedText(), but in one line: line breaks become spaces. Use it for texts that appear in lists.
std::string typedLine(const engine::Value& request, std::string_view field);

}  // namespace localserver
