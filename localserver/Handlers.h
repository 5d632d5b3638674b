// The functions that answer the clients' requests. Features register them:
//
//     void lanterns(Server& server) {
//         server.on(LanternCmd::DEST, LanternCmd::BUY, [](Player& player, const Value& request) {
//             if (!player.spend("silver", 500))
//                 return refusalReply(notEnough("silver"));
//             player.own("lanterns").set("lit", true);
//             return successReply();
//         });
//     }
#pragma once

#include <functional>
#include <map>
#include <set>

#include "localserver/Replies.h"
#include "localserver/player/Player.h"

namespace localserver {

/// Each request has two numbers: `dest` is the service, and `cmd` the command of that service.
class Handlers {
public:
    using Handler = std::function<Value(Player& player, const Value& request)>;

    /// Registers the function that answers this command. `handler` can take the player and the request's
    /// data, only the player, or nothing. If it returns nothing, the reply is successReply(). Throws
    /// std::logic_error if this operator has already registered a handler for the same command.
    template <class Function>
    void operator()(int dest, int cmd, Function handler) {
        reserveCommand(dest, cmd);
        replace(dest, cmd, std::move(handler));
    }
    /// Adds a part to the reply of a command that several features answer together. `createReply` creates the
    /// reply without any part; only that of the first call is used. `addPart` then adds the part of this
    /// feature.
    void addToReply(int dest, int cmd, Handler createReply,
                    std::function<void(Player& player, Value& reply)> addPart);
    /// Like operator(), but replaces an earlier handler of the same command.
    template <class Function>
    void replace(int dest, int cmd, Function handler) {
        handlers[{dest, cmd}] = [handler = std::move(handler)](Player& player,
                                                               const Value& request) -> Value {
            if constexpr (std::is_invocable_v<Function&, Player&, const Value&>)
                return replyOf([&]() -> decltype(auto) { return handler(player, request); });
            else if constexpr (std::is_invocable_v<Function&, Player&>)
                return replyOf([&]() -> decltype(auto) { return handler(player); });
            else
                return replyOf([&]() -> decltype(auto) { return handler(); });
        };
    }
    /// Adds a function that is called whenever a player enters the game.
    void onEnter(std::function<void(Player& player)> function) {
        entryFunctions.push_back(std::move(function));
    }

    /// Returns null if no feature answers this command.
    const Handler* find(int dest, int cmd) const;
    /// Calls all functions that were added with onEnter().
    void notifyEntered(Player& player) const;

private:
    void reserveCommand(int dest, int cmd);

    template <class Call>
    static Value replyOf(Call call) {
        if constexpr (std::is_void_v<decltype(call())>) {
            call();
            return successReply();
        } else {
            return call();
        }
    }

    std::map<std::pair<int, int>, Handler> handlers;
    std::set<std::pair<int, int>> reservedCommands;
    std::vector<std::function<void(Player&)>> entryFunctions;
};

}  // namespace localserver
