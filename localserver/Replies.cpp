#include "localserver/Replies.h"

#include <map>

#include "engine/text/Characters.h"

namespace localserver {

using engine::Value;

Value result(int result, std::string_view message) {
    return Value::object({{"result", result}, {"msg", message}});
}

Value doneReply() {
    Value reply = result(1);
    reply.set("actionResult", result(1));
    return reply;
}

Value successReply(ReplyFields fields) {
    Value reply = Value::object({{"actionResult", result(1)}});
    for (const auto& [name, value] : fields)
        reply.set(name, value);
    return reply;
}

Value refusalReply(std::string_view message, int code) {
    Value reply = result(0, message), record = result(0, message);
    if (code != 0)
        for (Value part : {reply, record})
            part.set("cold_time", code);
    reply.set("actionResult", record);
    return reply;
}

void refuse(std::string_view message, int code) {
    throw Refused{std::string(message), code};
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
    return engine::inOneLine(typedText(request, field));
}

}  // namespace localserver
