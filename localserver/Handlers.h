// The functions that answer the clients' requests. Features register them:
//
//     void lanterns(Server& server) {
//         server.on(LanternCmd::DEST, LanternCmd::BUY, [](Player& player, const Value& request) {
//             refuseIf(player.number("level") < 20, "20级后开放");
//             player.pay("silver", 500);
//             player.own("lanterns").set("lit", true);
//         });
//     }
#pragma once

#include <functional>
#include <map>
#include <set>

#include "engine/core/Guard.h"
#include "localserver/Replies.h"
#include "localserver/player/Player.h"

namespace localserver {

class Server;

/// Each request has two numbers: `dest` is the service, and `cmd` the command of that service.
class Handlers {
public:
    using Handler = std::function<Value(Player& player, const Value& request)>;

    explicit Handlers(Server& server) : server(server) {}

    /// Registers the function that answers this command. `handler` can take the server, the player and the
    /// request's data, in this order, or only some of them. If it returns nothing, the request has succeeded.
    /// If it refuses, the player reads the reason. Throws std::logic_error if this operator has already
    /// registered a handler for the same command.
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
        handlers[{dest, cmd}] = [this, handler = std::move(handler)](Player& player, const Value& request) {
            return replyOf([&]() -> decltype(auto) {
                if constexpr (std::is_invocable_v<Function&, Server&, Player&, const Value&>)
                    return handler(server, player, request);
                else if constexpr (std::is_invocable_v<Function&, Server&, Player&>)
                    return handler(server, player);
                else if constexpr (std::is_invocable_v<Function&, Server&>)
                    return handler(server);
                else if constexpr (std::is_invocable_v<Function&, Player&, const Value&>)
                    return handler(player, request);
                else if constexpr (std::is_invocable_v<Function&, Player&>)
                    return handler(player);
                else
                    return handler();
            });
        };
    }
    /// Adds a function that is called whenever a player enters the game. It can't refuse.
    void onEnter(std::function<void(Player& player)> function) {
        entryFunctions.push_back(guarded(std::move(function)));
    }

    /// Returns null if no feature answers this command.
    const Handler* find(int dest, int cmd) const;
    /// Calls all functions that were added with onEnter().
    void notifyEntered(Player& player) const;

private:
    void reserveCommand(int dest, int cmd);

    template <class Call>
    static Value replyOf(Call call) try {
        if constexpr (std::is_void_v<decltype(call())>) {
            call();
            return successReply();
        } else {
            return call();
        }
    } catch (const Refusal& refusal) {
        return refusalReply(refusal.message, refusal.code);
    }

    Server& server;
    std::map<std::pair<int, int>, Handler> handlers;
    std::set<std::pair<int, int>> reservedCommands;
    std::vector<std::function<void(Player&)>> entryFunctions;
};

}  // namespace localserver
