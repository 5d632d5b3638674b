#include "localserver/Handlers.h"

#include <stdexcept>

namespace localserver {

const Handlers::Handler* Handlers::find(int dest, int cmd) const {
    const auto found = handlers.find({dest, cmd});
    return found == handlers.end() ? nullptr : &found->second;
}

void Handlers::addToReply(int dest, int cmd, Handler createReply,
                          std::function<void(Player&, Value&)> addPart) {
    Handler& handler = handlers.try_emplace({dest, cmd}, std::move(createReply)).first->second;
    handler = [earlierHandler = handler, addPart = std::move(addPart)](Player& player, const Value& request) {
        Value reply = earlierHandler(player, request);
        addPart(player, reply);
        return reply;
    };
}

void Handlers::reserveCommand(int dest, int cmd) {
    if (!reservedCommands.emplace(dest, cmd).second)
        throw std::logic_error("Two features answer " + std::to_string(dest) + "/" + std::to_string(cmd));
}

void Handlers::notifyEntered(Player& player) const {
    for (const auto& entryFunction : entryFunctions)
        entryFunction(player);
}

}  // namespace localserver
