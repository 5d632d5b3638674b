// Handlers for requests that concern one object of the player, such as his excavation. Each request creates
// the object anew and calls one of its functions.
//
//     const auto on =
//         objectHandlers(server, DownCityCmd::DEST, [&](Player& player) { return Dig(server, player); });
//     on(DownCityCmd::OPEN_DOWNCITY, &Dig::state);
//     on(DownCityCmd::DIG_PLAZA, &Dig::dig, "pos");       // calls dig() with the number in the field "pos"
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Returns a function that registers one handler: `on(command, operation, field)`. The operation takes
/// nothing, the whole request, or the number in `field`. If `refusal` returns a reply for the player, he gets
/// this reply, and the operation is not called.
template <class Open>
auto desk(Server& server, int dest, Open open, std::function<Value(Player& player)> refusal = {}) {
    return [&server, dest, open, refusal](int cmd, auto operation, const char* field = "") {
        server.on(dest, cmd, [=](Player& player, const Value& request) -> Value {
            if (const Value reason = refusal ? refusal(player) : Value(); !reason.isNone())
                return reason;
            auto opened = open(player);
            if constexpr (std::is_invocable_v<decltype(operation), decltype(opened)&>)
                return std::invoke(operation, opened);
            else if constexpr (std::is_invocable_v<decltype(operation), decltype(opened)&, const Value&>)
                return std::invoke(operation, opened, request);
            else
                return std::invoke(operation, opened, request[field].toInt());
        });
    };
}

}  // namespace localserver
