// How a player defends himself while he is away: a deck of its own, blessings for so many hours, and soldiers who
// stand on the board already.
#pragma once

#include "localserver/battle/Fighters.h"

namespace localserver {

class Server;

/// The kinds of blessing.
enum class Blessing { Attack = 1, Life = 2 };

class Defence {
public:
    static constexpr int LEAST_LEVEL = 30;
    static constexpr int MOST_PLACES = 2;

    Defence(const Server& server, Player& player);

    /// The player with all of it, played by the computer.
    Fighter fighter() const;

    int secondsLeft(Blessing blessing) const;
    void prolong(Blessing blessing);

    /// The soldiers whom he can place, or could hire: a card id for each, as far as he is trained.
    std::vector<int> soldiers() const;
    bool isHired(int card) const;
    void hire(int card);
    /// What he becomes when he is trained; 0 for the best.
    static int betterThan(int card);
    void train(int card);

    int places() const { return std::max(1, kept["places"].toInt()); }
    void addPlace() { kept.set("places", places() + 1); }
    /// 0 for an empty place; they count from 1.
    int soldierOn(int place) const;
    void place(int first, int second);

private:
    const Server& server;
    Player& player;
    Value kept;
};

}  // namespace localserver
