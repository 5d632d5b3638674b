/*
 * Decides whether the server did what was requested. The constructor finds the result record where
 * the service's options say it is, and settles the answer once; the other methods only read it.
 */
#include "game/net/Reply.h"

#include "game/utils/Hooks.h"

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
    // With Anywhere, a reply that has neither of the two fields is itself the record only if it
    // has "result".
    return resultAt == ResultAt::TopLevel || reply.has("result") ? reply : Value();
}

}  // namespace

Reply::Reply(Value sentValue, Value request, const ServiceOptions& options)
    : value(std::move(sentValue)), request(std::move(request)) {
    // `sentValue` has been moved from, so read the member `value`.
    const Value resultValue = resultIn(value, options.result);
    result_ = resultValue.to<ActionResult>();
    // result() dereferences this pointer, so it must not stay null.
    if (!result_)
        result_ = make<ActionResult>();
    if (resultValue.isNone())
        accepted_ = !value.isNone();
    else
        accepted_ = options.success == SuccessIf::One ? result_->result == 1 : result_->result != 0;
}

bool Reply::acceptedOrShowRefusal() const {
    showRefusal();
    return accepted_;
}

void Reply::showRefusal() const {
    if (!accepted_ && !result_->msg.empty())
        hooks().showMessage(result_->msg);
}

}  // namespace game
