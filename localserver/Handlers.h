// The functions that answer the clients' requests. Features register them:
//
//     void lanterns(Handlers& on) {
//         on(LanternCmd::DEST, LanternCmd::BUY, [](Player& player, const Value& request) {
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

#include "localserver/Answers.h"
#include "localserver/player/Player.h"

namespace localserver {

/// `dest` and `cmd` are the numbers of a request: the service and the command.
class Handlers {
public:
    using Handler = std::function<Value(Player& player, const Value& request)>;

    /// Registers the function that answers this command. `handler` can take the player and the request's
    /// data, only the player, or nothing. If it returns nothing, the reply is successReply(). A second
    /// handler for the same command throws std::logic_error.
    template <class Function>
    void operator()(int dest, int cmd, Function handler) {
        claim(dest, cmd);
        instead(dest, cmd, std::move(handler));
    }
    /// Lets several features answer this command together. The first call's `createReply` creates the reply.
    /// Then every feature adds its part with `addPart`, in the order of the calls.
    void together(int dest, int cmd, Handler begin, std::function<void(Player& player, Value& reply)> add);
    /// Registers a handler as above, but replaces an earlier one. Only tests need this.
    template <class Function>
    void instead(int dest, int cmd, Function handler) {
        table[{dest, cmd}] = [handler = std::move(handler)](Player& player, const Value& request) -> Value {
            if constexpr (std::is_invocable_v<Function&, Player&, const Value&>)
                return answer([&]() -> decltype(auto) { return handler(player, request); });
            else if constexpr (std::is_invocable_v<Function&, Player&>)
                return answer([&]() -> decltype(auto) { return handler(player); });
            else
                return answer([&]() -> decltype(auto) { return handler(); });
        };
    }
    /// Adds a function that is called whenever a player enters the game.
    void enter(std::function<void(Player& player)> greeting) { greetings.push_back(std::move(greeting)); }

    /// Returns null if no feature answers this command.
    const Handler* find(int dest, int cmd) const;
    /// Calls all functions that were added with onEnter().
    void greet(Player& player) const;

private:
    /// Throws if another feature already answers this command.
    void claim(int dest, int cmd);

    template <class Call>
    static Value answer(Call call) {
        if constexpr (std::is_void_v<decltype(call())>) {
            call();
            return done();
        } else {
            return call();
        }
    }

    std::map<std::pair<int, int>, Handler> table;
    std::set<std::pair<int, int>> claimed;
    std::vector<std::function<void(Player&)>> greetings;
};

}  // namespace localserver
