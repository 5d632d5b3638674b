#include "game/net/Reply.h"

#include "game/base/Hooks.h"

namespace game {

namespace {

// Returns the result record in a reply, or none if there is no record.
Value resultIn(const Value& reply, ResultAt resultAt) {
    if (resultAt == ResultAt::None)
        return {};
    if (resultAt == ResultAt::Anywhere)
        for (const char* name : {"actionResult", "actionresult"})
            if (reply.has(name))
                return reply[name];
    return resultAt == ResultAt::TopLevel || reply.has("result") ? reply : Value();
}

}  // namespace

Reply::Reply(Value sentValue, Value request, const ServiceOptions& options)
    : value(std::move(sentValue)), request(std::move(request)) {
    const Value resultValue = resultIn(value, options.result);
    record = resultValue.to<ActionResult>();
    if (!record)
        record = make<ActionResult>();
    if (resultValue.isNone())
        accepted_ = !value.isNone();
    else
        accepted_ = options.success == SuccessIf::One ? record->result == 1 : record->result != 0;
}

bool Reply::acceptedOrShowRefusal() const {
    showRefusal();
    return accepted_;
}

void Reply::showRefusal() const {
    if (!accepted_ && !record->msg.empty())
        hooks().showMessage(record->msg);
}

}  // namespace game
