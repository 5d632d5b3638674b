/*
 * Stores one handler per command and the functions that run when a player enters. Where several
 * features share a reply, each addToReply() wraps the handler registered so far in a new one.
 */
#include "localserver/Handlers.h"

#include <stdexcept>

namespace localserver {

const Handlers::Handler* Handlers::find(game::Command command) const {
    const auto found = handlers.find(command);
    return found == handlers.end() ? nullptr : &found->second;
}

void Handlers::addToReply(game::Command command, Handler createReply,
                          std::function<void(Player&, Value&)> addPart) {
    Handler& handler = handlers.try_emplace(command, std::move(createReply)).first->second;
    // The lambda holds a copy of the earlier handler, because the assignment replaces the one in
    // the map. After three calls, createReply runs first, then the parts in the order of
    // registration.
    handler = [earlierHandler = handler, addPart = std::move(addPart)](Player& player, const Value& request) {
        Value reply = earlierHandler(player, request);
        addPart(player, reply);
        return reply;
    };
}

void Handlers::reserveCommand(game::Command command) {
    if (!reservedCommands.insert(command).second)
        throw std::logic_error("Two features answer " + command.toString());
}

void Handlers::notifyEntered(Player& player) const {
    for (const auto& entryFunction : entryFunctions)
        entryFunction(player);
}

}  // namespace localserver
