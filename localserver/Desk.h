// Requests that are all about one thing of the player's, such as his dig: it is opened for each of them.
//
//     const auto on = desk(server, DownCityCmd::DEST, [&](Player& player) { return Dig(server, player); });
//     on(DownCityCmd::OPEN_DOWNCITY, &Dig::state);
//     on(DownCityCmd::DIG_PLAZA, &Dig::dig, "pos");       // given this number of the request
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Operations may also take the whole request. What `refusal` gives, unless it is none, is the answer to them all.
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
