// Handlers for requests that concern one object of the player, such as his underground city. Each request
// creates the object anew and calls one of its functions.
//
//     const auto on = objectHandlers(
//         server, DownCityCmd::DEST, [&](Player& player) { return DigSite(server, player); });
//     on(DownCityCmd::OPEN_DOWNCITY, &DigSite::floorReply);
//     on(DownCityCmd::DIG_PLAZA, &DigSite::digCell, "pos");  // calls digCell() with the number in "pos"
#pragma once

#include "localserver/Server.h"

namespace localserver {

/// Returns a function that registers one handler: `on(command, operation, field)`. `operation` is a member
/// function of the object. It takes nothing, the whole request, or the number in `field`. If `refusalFor`
/// returns a refusal, the player gets this reply, and the operation is not called.
template <class CreateObject>
auto objectHandlers(Server& server, int dest, CreateObject createObject,
                    std::function<Value(Player& player)> refusalFor = {}) {
    return [&server, dest, createObject, refusalFor](int cmd, auto operation, const char* field = "") {
        server.on(dest, cmd, [=](Player& player, const Value& request) -> Value {
            if (const Value refusal = refusalFor ? refusalFor(player) : Value(); !refusal.isNone())
                return refusal;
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

}  // namespace localserver
