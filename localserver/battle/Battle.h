// Runs a battle for its players: sends them numbered pushes, and carries out their requests.
//
//     Battle::refuseUnlessReady(player);
//     Battle::start(server, {.key = "BTMAP", .attackers = {fighterOf(player)}, .defenders = {enemy},
//                            .giveReward = [](Player& player, bool) { player.add("silver", 50); }});
#pragma once

#include <map>
#include <set>

#include "engine/time/Timer.h"
#include "game/records/common/UserData.h"
#include "localserver/Server.h"
#include "localserver/battle/Fighters.h"
#include "localserver/battle/Reports.h"

namespace localserver {

/// How a battle ended.
struct BattleOutcome {
    /// The key of the battle's report.
    std::string key;
    SideNumber winner = 0;
    /// The battle ended because a player gave up before both sides had finished their first turn.
    bool wasGivenUpEarly = false;
    /// The remaining life of each fighter's general. The key is the fighter's id.
    std::map<int, int> generalLife;
    /// The damage that the attackers did to the defending generals.
    int damageToDefenders = 0;
    /// The cards of the units that each fighter lost for good. The key is the fighter's id.
    std::map<int, std::vector<int>> lostUnits;
    /// The ids of the players who gave up while a partner fought on. They have lost, even if their side wins.
    std::set<int> playersWhoGaveUp;
};

class Battle;

/// All that start() needs to know of a battle.
struct BattlePlan {
    /// Tells the client what kind of battle it is, such as "BTMAP" or "BTROOM". start() adds "_" and a unique
    /// name.
    std::string key;
    std::vector<Fighter> attackers, defenders;
    int rows = 3;
    /// The number of the background. 0 lets the server choose one.
    int scene = 0;
    /// The value of `fight_flag` that a player gets who enters the game during the battle.
    int fightFlag = game::UserData::OTHER_BATTLE;
    /// The time for a turn. 0 means no limit if there is only one player, and 30 seconds if there are
    /// several.
    int turnSeconds = 0;
    /// The side that begins.
    SideNumber firstSide = 1;
    /// The battle ends after this number of turns. The turns of both sides are counted.
    int maxTurns = 60;
    /// The side that has won if the last turn ends without a winner. 0 means Fight::lessHurtSide().
    SideNumber winnerAfterLastTurn = 0;
    /// Players can replace their first hand before the battle begins.
    bool allowsShuffle = false;
    /// Tells the client that the battle belongs to the new player's guide. No battle sets it at present.
    bool isGuideBattle = false;
    /// Called after each card that a player has played himself. The function can end the player's turn with
    /// Battle::endTurnOf(), or the whole battle.
    std::function<void(Battle& battle, Player& player)> onCardPlayed = {};
    /// Called when the winner is known, before the players get their rewards.
    std::function<void(const BattleOutcome& outcome)> onDecided = {};
    /// Gives a player his reward, and pushes it to his client. Called for each player at the end of the
    /// battle, or when he gives up.
    std::function<void(Player& player, bool won)> giveReward = {};
    /// Called after the end has been pushed to all clients. Now reportOf() returns the report.
    std::function<void(const BattleOutcome& outcome)> onEnded = {};
    /// Called when a player leaves the battle before its end. `gaveUp` is true if he gives up while a partner
    /// fights on. It is false if he has lost the connection and now begins another battle.
    std::function<void(Player& player, bool gaveUp)> onPlayerLeft = {};
};

class Battle : public Object {
public:
    /// Refuses the request if the player is in another battle or has no cards to fight with. If he has signed
    /// in again without returning to his last battle, this function first takes him out of that battle, which
    /// can end it.
    static void refuseUnlessReady(Player& player);
    /// Like refuseUnlessReady(), for battles that don't use the player's deck.
    static void refuseWhileFighting(Player& player);
    /// Returns whether refuseUnlessReady() would not refuse.
    static bool canFight(Player& player);
    /// Starts a battle and informs its players. A player who is still in another battle gives that one up.
    static Ref<Battle> start(Server& server, BattlePlan plan);
    /// Use start() instead, which also informs the players.
    Battle(Server& server, BattlePlan plan);
    /// Returns the player's battle, or null.
    static Battle* of(const Player& player);

    const std::string& key() const { return plan.key; }
    /// Tells the client in which feature the battle goes on, see UserData::fight_flag.
    int fightFlag() const { return plan.fightFlag; }
    /// The players who take part, without those who have left the battle.
    std::vector<Ref<Player>> players() const;
    /// The first fighter who is simulated or was absent from the beginning, or null.
    const Fighter* firstSimulatedFighter() const;
    /// The number of the present turn. The turns of both sides are counted.
    int turnNumber() const { return turnNumber_; }
    /// Ends the battle at once, for example because the hours of the world boss are over.
    void endNow(SideNumber winner);

    // The requests of a player.
    void playCard(Player& player, const Value& request);
    /// Ends the turn of this player. If he has a partner, the partner can go on playing cards.
    void endTurnOf(Player& player);
    /// Takes a unit of the player, or of a simulated partner, off the board.
    void removeUnit(Player& player, const Value& request);
    /// Lets the server play the player's cards, or stops that.
    void setAutomaticPlay(Player& player, bool isOn);
    /// Chooses whether the player's turn ends by itself when he has no card to play, also in later battles.
    void setAutomaticTurnEnd(Player& player, bool isOn);
    void surrender(Player& player);
    /// Before the first turn: replaces the player's first hand by a new one or, if `wantsRedeal` is false,
    /// keeps it. The first new hand is free, others cost gold.
    Value redealFirstHand(Player& player, bool wantsRedeal);
    /// The client has built the board. If the server has played the player's cards, it stops that.
    void confirmLoaded(Player& player);
    /// The client has finished the animations before this turn.
    void confirmShown(Player& player, int turn);
    /// The client's countdown for this turn has ended. Ends the player's turn, if it is still running.
    void reportTimeUp(Player& player, int turn);
    /// Call this when the player has signed in again: his client knows nothing of the battle until reload().
    void forgetClient(const Player& player) { seats[player.id].clientKnowsBattle = false; }
    /// Returns everything that the client needs to show the battle again. From now on, the client gets the
    /// pushes of the battle again.
    Value reload(Player& player);

protected:
    void onDispose() override;

private:
    /// The phases of a battle:
    /// - `Loading`: the clients build the board.
    /// - `Shuffling`: the players can replace their first hand.
    /// - `Showing`: the clients show the blows of the last turn.
    /// - `PlayingCards`: one side plays its cards.
    enum class Phase { Loading, Shuffling, Showing, PlayingCards };
    /// What the battle remembers about a player and his client.
    struct Seat {
        /// False after the player has signed in again, until his client has loaded the battle.
        bool clientKnowsBattle = true;
        /// The server plays the player's cards.
        bool isPlayedByServer = false;
        /// The player's turn ends when he has no card to play.
        bool hasAutomaticTurnEnd = false;
        /// The client has finished the present phase, so the server does not wait for it any more.
        bool isReady = false;
        bool hasEndedTurn = false;
        /// The player has come back to the battle during this turn, and got the whole time for it again.
        bool hasRestartedTurn = false;
        /// The number of times that the player has replaced his first hand.
        int redealCount = 0;
        /// The last time at which the player was connected and his client knew the battle, in milliseconds.
        double lastConnectedAt = 0;
    };

    /// The fields of the first push, which describes the whole battle as it is now.
    Value openingFields() const;
    /// Adds to each player's record whether his turn ends by itself.
    void addTurnEndFlags(const Value& users) const;
    /// Returns how often the player can still replace his first hand for free, and the price after that.
    Value redealTerms(int player) const;
    /// Adds a push to the report with the next number, and sends it with pushToAll().
    void pushNumbered(game::Command command, Value fields);
    /// Sends a push to all players whose clients know the battle. The report does not contain it.
    void pushToAll(game::Command command, const Value& value);
    /// Sends steps of the battle, see Story.h. Does nothing if there are none.
    void pushSteps(const Value& steps);

    /// Begins a phase, which takes at most this number of seconds.
    void beginPhase(Phase newPhase, double maxSeconds);
    void tick();
    /// Returns true if the player has not been connected for a while.
    bool isAway(int player) const;
    bool isWaitedFor(int player) const;
    void beginShuffling();
    void beginTurn(SideNumber side, const Value& lastSteps);
    /// Gives the player the whole time for the present turn again, as soon as his client shows the turn.
    void restartTurnFor(const Player& player);
    /// Called regularly while one side plays its cards. Plays for simulated fighters and absent players. Ends
    /// the turn when the server waits for no other player, or when the time is over.
    void updateCardPhase();
    void endTurn();
    /// The fields of the push that ends the battle.
    Value finishFields(SideNumber winner) const;
    /// Ends the battle and rewards its players. `command` is the push that shows them the end: BATTLE_FINISH
    /// or BATTLE_SURRENDER.
    void finish(SideNumber winner, game::Command command);
    /// Takes the player out of a battle that he has not come back to.
    static void leaveForgottenBattle(Player& player);
    void removeAbsentPlayer(Player& player);
    /// Takes the player out of the battle. The server plays for him until its end.
    void letServerPlay(Player& player);
    /// Returns true if the player still takes part, is not away, and his client knows the battle.
    bool isStillFighting(int player) const;
    bool isTurnOf(const Player& player) const;

    Server& server;
    const BattlePlan plan;
    Fight fight;
    std::map<int, Seat> seats;
    Phase phase = Phase::Loading;
    /// The seconds since the phase began, and the maximum. Time during which no player is connected doesn't
    /// count.
    double phaseSeconds = 0, maxPhaseSeconds = 0;
    /// Whether a player was connected at the last tick.
    bool wasWatched = true;
    /// The side whose turn it is.
    SideNumber side = 0;
    int turnNumber_ = 0;
    /// The players who gave up while a partner fought on.
    std::set<int> playersWhoGaveUp;
    /// All pushes that pushNumbered() has sent.
    Report report;
    const double startedAt = RealTime::now();
    const Ref<Timer> timer;
};

}  // namespace localserver
