// Handlers for requests that concern one object of the player, such as his underground city. Each request
// creates the object anew and calls one of its functions.
//
//     const auto on = objectHandlers<DigSite>(server);
//     on(DownCityCmd::OPEN_DOWNCITY, &DigSite::floorReply);
//     on(DownCityCmd::DIG_PLAZA, &DigSite::digCell, "pos");  // calls digCell() with the number in "pos"
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Returns a function that registers one handler: `on(command, operation, field)`. `operation` is a member
/// function of the object. It takes nothing, the whole request, or the number in `field`.
template <class CreateObject>
auto objectHandlers(Server& server, CreateObject createObject) {
    return [&server, createObject](game::Command command, auto operation, const char* field = "") {
        server.on(command, [=](Player& player, const Value& request) {
            auto object = createObject(player);
            if constexpr (std::is_invocable_v<decltype(operation), decltype(object)&>)
                return std::invoke(operation, object);
            else if constexpr (std::is_invocable_v<decltype(operation), decltype(object)&, const Value&>)
                return std::invoke(operation, object, request);
            else
                return std::invoke(operation, object, request[field].toInt());
        });
    };
}

/// Like the function above, for objects that are created from the server and the player.
template <class Object>
auto objectHandlers(Server& server) {
    return objectHandlers(server, [&server](Player& player) { return Object(server, player); });
}

}  // namespace localserver
