// A player's defence on the ladder: a deck of its own, blessings that last for a day, and reinforcements.
// Reinforcements are soldiers who stand on the board when the battle begins. The server plays the defence,
// also if the player is online.
#pragma once

#include "game/net/cmd/CardSetCmd.h"
#include "localserver/battle/Fighters.h"

namespace localserver {

class Server;

/// A blessing adds attack or life to all units of the defender.
enum class Blessing { Attack = game::CardSetCmd::ATTACK_BLESSING, Life = game::CardSetCmd::LIFE_BLESSING };

class Defence {
public:
    /// The player level from which reinforcements can be placed.
    static constexpr int MIN_REINFORCEMENT_LEVEL = 30;
    /// The greatest number of squares for reinforcements.
    static constexpr int MAX_SQUARES = 2;

    Defence(const Server& server, Player& player);

    /// The fighter with this defence. The server plays for him.
    Fighter fighter() const;

    int secondsLeft(Blessing blessing) const;
    /// Adds a day to the blessing.
    void prolong(Blessing blessing);

    /// Returns one card id for each kind of soldier. If the player has hired this kind, it is the card that
    /// he has trained, otherwise the card of the first grade.
    std::vector<int> availableSoldiers() const;
    bool isHired(int card) const;
    void hire(int card);
    /// Returns the id of the card's next grade, or 0 if the card has the highest grade.
    static int nextGradeOf(int card);
    /// Replaces a hired soldier by his next grade.
    void train(int card);

    /// The number of squares that the player can use.
    int squareCount() const { return std::max(1, own["places"].toInt()); }
    void addSquare() { own.set("places", squareCount() + 1); }
    /// Returns the card on a square, or 0 for an empty square. Squares are numbered from 1.
    int soldierOn(int square) const;
    /// Sets the cards for both squares. 0 leaves a square empty.
    void setSoldiers(int first, int second);

private:
    const Server& server;
    Player& player;
    Value own;
};

}  // namespace localserver
