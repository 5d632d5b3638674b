#include "game/net/Reply.h"

#include "game/base/Hooks.h"

namespace game {

namespace {

// Returns the result record in a reply, or none if there is no record.
Value resultIn(const Value& reply, ResultAt place) {
    if (place == ResultAt::None)
        return {};
    if (place == ResultAt::Anywhere)
        for (const char* name : {"actionResult", "actionresult"})
            if (reply.has(name))
                return reply[name];
    return place == ResultAt::TopLevel || reply.has("result") ? reply : Value();
}

}  // namespace

Reply::Reply(Value sent, Value request, const ServiceOptions& options)
    : value(std::move(sent)), request(std::move(request)) {
    const Value found = resultIn(value, options.result);
    record = found.to<ActionResult>();
    if (!record)
        record = make<ActionResult>();
    if (found.isNone())
        good = !value.isNone();
    else
        good = options.success == SuccessIf::One ? record->result == 1 : record->result != 0;
}

bool Reply::acceptedOrTold() const {
    tellRefusal();
    return good;
}

void Reply::tellRefusal() const {
    if (!good && !record->msg.empty())
        hooks().showMessage(record->msg);
}

}  // namespace game
