/*
 * Builds the replies that clients understand, and cleans texts that players have typed. A refusal
 * travels as an exception from refuse() up to Handlers, which passes its message and code to
 * refusalReply().
 */
#include "localserver/Replies.h"

#include <map>

#include "engine/text/Characters.h"

namespace localserver {

using engine::Value;

Value result(int result, std::string_view message) {
    return {{"result", result}, {"msg", message}};
}

// If a request brings no data, some parts of the client look for the result in the reply itself.
Value successReply(ReplyFields fields) {
    // Without fields, the result stands both in the reply itself and in `actionResult`. With
    // fields, it stands only in `actionResult`.
    Value reply = fields.size() == 0 ? result(1) : Value::object();
    reply.set("actionResult", result(1));
    for (const auto& [name, value] : fields)
        reply.set(name, value);
    return reply;
}

// what() gets the longer text for a report, while the field `message` keeps the plain words for
// the player.
Refusal::Refusal(std::string_view message, int code)
    : std::runtime_error("refused outside of a request: " + std::string(message)),
      message(message),
      code(code) {
}

void refuse(std::string_view message, int code) {
    throw Refusal(message, code);
}

Value refusalReply(std::string_view message, int code) {
    Value reply = result(0, message), record = result(0, message);
    if (code != 0)
        for (Value part : {reply, record})
            part.set("cold_time", code);
    reply.set("actionResult", record);
    return reply;
}

const char* notEnough(std::string_view currency) {
    static const std::map<std::string_view, const char*> messages{
        {"gold", "您的元宝不足"},        {"silver", "您的银币不足"}, {"gold_ticket", "您的蓝钻不足"},
        {"sum_score", "您的荣誉点不足"}, {"medal", "您的徽章不足"},  {"order", "您的体力不足"}};
    return messages.at(currency);
}

std::string typedText(const Value& request, std::string_view field) {
    return std::string(engine::withoutOuterBlanks(request[field].toText()));
}

std::string typedLine(const Value& request, std::string_view field) {
    // Trimming comes first, so line breaks at the ends vanish instead of becoming spaces.
    return engine::inOneLine(typedText(request, field));
}

}  // namespace localserver
