// Who answers which request.
//
//     void lanterns(Handlers& on) {
//         on(LanternCmd::DEST, LanternCmd::BUY, [](Player& player, const Value& request) {
//             if (!player.spend("silver", 500))
//                 return refused(tooLittle("silver"));
//             player.own("lanterns").set("lit", true);
//             return done();
//         });
//     }
#pragma once

#include <functional>
#include <map>
#include <set>

#include "localserver/Answers.h"
#include "localserver/player/Player.h"

namespace localserver {

class Handlers {
public:
    using Handler = std::function<Value(Player& player, const Value& request)>;

    /// `handler` takes the player and the request's data, as far as it wants them. What returns nothing is
    /// done. A command belongs to one feature: a second handler for it throws.
    template <class Function>
    void operator()(int dest, int cmd, Function handler) {
        claim(dest, cmd);
        instead(dest, cmd, std::move(handler));
    }
    /// Several features answer this command together: `begin` makes the reply, and each in turn adds to it.
    void together(int dest, int cmd, Handler begin, std::function<void(Player& player, Value& reply)> add);
    /// For tests: answers in place of whoever did.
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
    /// Called when a player enters the game, for what a feature has to tell him then.
    void enter(std::function<void(Player& player)> greeting) { greetings.push_back(std::move(greeting)); }

    /// Null when nobody answers this request.
    const Handler* find(int dest, int cmd) const;
    void greet(Player& player) const;

private:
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
