// The functions that answer the clients' requests. Features register them:
//
//     void lanterns(Server& server) {
//         server.on(LanternCmd::BUY, [](Player& player, const Value& request) {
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
#include "game/net/Command.h"
#include "localserver/Replies.h"
#include "localserver/player/Player.h"

namespace localserver {

class Server;

class Handlers {
public:
    using Handler = std::function<Value(Player& player, const Value& request)>;

    explicit Handlers(Server& server) : server(server) {}

    /// Registers the function that answers this command. `handler` can take the server, the player and the
    /// request's data, in this order, or only some of them. If it returns nothing, the request has succeeded.
    /// If it refuses, the player reads the reason. Throws std::logic_error if this operator has already
    /// registered a handler for the same command.
    ///
    /// If the names of fields follow, `handler` takes the numbers in these fields instead of the data:
    ///     server.on(LanternCmd::BUY, buyLanterns, "id", "num");
    template <class Function, class... Fields>
    void operator()(game::Command command, Function handler, Fields... fields) {
        reserveCommand(command);
        replace(command, std::move(handler), fields...);
    }
    /// Adds a part to the reply of a command that several features answer together. `createReply` creates the
    /// reply without any part; only that of the first call is used. `addPart` then adds the part of this
    /// feature.
    void addToReply(game::Command command, Handler createReply,
                    std::function<void(Player& player, Value& reply)> addPart);
    /// Like operator(), but replaces an earlier handler of the same command.
    template <class Function, class... Fields>
    void replace(game::Command command, Function handler, Fields... fields) {
        handlers[command] = [=, this](Player& player, const Value& request) mutable {
            return replyOf([&]() -> decltype(auto) {
                if constexpr (sizeof...(fields) > 0)
                    return call(handler, player, request[fields].toInt()...);
                else if constexpr (requires { call(handler, player, request); })
                    return call(handler, player, request);
                else
                    return call(handler, player);
            });
        };
    }
    /// Adds a function that is called whenever a player enters the game. It can't refuse.
    void onEnter(std::function<void(Player& player)> function) {
        entryFunctions.push_back(guarded(std::move(function)));
    }

    /// Returns null if no feature answers this command.
    const Handler* find(game::Command command) const;
    /// Calls all functions that were added with onEnter().
    void notifyEntered(Player& player) const;

private:
    void reserveCommand(game::Command command);

    /// Calls a handler with the server, the player and the data, or with those of them that it takes.
    template <class Function, class... Data>
    requires std::is_invocable_v<Function&, Server&, Player&, const Data&...> ||
        std::is_invocable_v<Function&, Player&, const Data&...> ||
        std::is_invocable_v<Function&, Server&, const Data&...> ||
        std::is_invocable_v<Function&, const Data&...>
    decltype(auto) call(Function& handler, Player& player, const Data&... data) {
        if constexpr (std::is_invocable_v<Function&, Server&, Player&, const Data&...>)
            return handler(server, player, data...);
        else if constexpr (std::is_invocable_v<Function&, Player&, const Data&...>)
            return handler(player, data...);
        else if constexpr (std::is_invocable_v<Function&, Server&, const Data&...>)
            return handler(server, data...);
        else
            return handler(data...);
    }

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
    std::map<game::Command, Handler> handlers;
    std::set<game::Command> reservedCommands;
    std::vector<std::function<void(Player&)>> entryFunctions;
};

}  // namespace localserver
