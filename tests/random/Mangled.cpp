/*
 * Copies a server reply and spoils parts of it at random. The functions call each other down the
 * tree: mangled() walks lists and objects and hands parts to mangledPart(), which either puts in
 * an absurd value or goes back to mangled(). The same state of the dice gives the same damage.
 */
#include "random/Mangled.h"

#include "engine/core/Record.h"

using engine::Value;

namespace {

constexpr int VALUES_PER_ERROR = 8;

Value absurdValue(std::mt19937& dice) {
    const Value values[] = {{},
                            0,
                            -1,
                            1,
                            2'000'000'000,
                            -2'000'000'000,
                            1e18,
                            "",
                            "abc",
                            "1,2|3",
                            "-7",
                            Value::array(),
                            true,
                            "99",
                            Value::object()};
    return values[dice() % std::size(values)];
}

Value mangledPart(const Value& part, std::mt19937& dice) {
    if (dice() % VALUES_PER_ERROR == 0)
        return absurdValue(dice);
    return mangled(part, dice);
}

}  // namespace

Value mangledReply(const Value& reply, std::mt19937& dice) {
    return reply.isObject() && dice() % VALUES_PER_ERROR == 0 ? Value::array({reply}) : mangled(reply, dice);
}

Value mangled(const Value& reply, std::mt19937& dice) {
    if (const auto record = reply.as<engine::Record>())
        return mangled(record->toObject(), dice);
    if (reply.isArray()) {
        Value copy = Value::array();
        // An object or record in a list is not swapped for an absurd value as a whole; only its
        // members can be.
        for (const Value& item : reply)
            copy.append(item.isObject() || item.record() ? mangled(item, dice) : mangledPart(item, dice));
        return copy;
    }
    if (!reply.isObject())
        return reply;
    Value copy = Value::object();
    // This exception holds at each depth, because nested objects come through here too.
    for (const auto& [name, member] : reply.members())
        copy.set(name, name == "actionResult" || name == "actionresult" || name == "result"
                           ? member
                           : mangledPart(member, dice));
    return copy;
}
