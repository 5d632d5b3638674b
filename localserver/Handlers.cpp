#include "localserver/Handlers.h"

namespace localserver {

const Handlers::Handler* Handlers::find(int dest, int cmd) const {
    const auto found = table.find({dest, cmd});
    return found == table.end() ? nullptr : &found->second;
}

void Handlers::greet(Player& player) const {
    for (const auto& greeting : greetings)
        greeting(player);
}

}  // namespace localserver
