#include "localserver/Handlers.h"

#include <stdexcept>

namespace localserver {

const Handlers::Handler* Handlers::find(int dest, int cmd) const {
    const auto found = table.find({dest, cmd});
    return found == table.end() ? nullptr : &found->second;
}

void Handlers::together(int dest, int cmd, Handler begin, std::function<void(Player&, Value&)> add) {
    Handler& answer = table.try_emplace({dest, cmd}, std::move(begin)).first->second;
    answer = [earlier = answer, add = std::move(add)](Player& player, const Value& request) {
        Value reply = earlier(player, request);
        add(player, reply);
        return reply;
    };
}

void Handlers::claim(int dest, int cmd) {
    if (!claimed.emplace(dest, cmd).second)
        throw std::logic_error("Two features answer " + std::to_string(dest) + "/" + std::to_string(cmd));
}

void Handlers::greet(Player& player) const {
    for (const auto& greeting : greetings)
        greeting(player);
}

}  // namespace localserver
