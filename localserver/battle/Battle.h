// A battle as its players see it: numbered pushes out, their wishes in.
//
//     if (const Value refusal = Battle::refusalFor(player); !refusal.isNone())
//         return refusal;
//     Battle::start(server, {.key = "BTMAP", .attackers = {fighterOf(player)}, .defenders = {computer("黄巾", 3)},
//                            .reward = [](Player& player, bool won) { player.push(100, 103, ...); }});
//     return done();
#pragma once

#include <map>
#include <set>

#include "engine/time/Timer.h"
#include "localserver/Server.h"
#include "localserver/battle/Fighters.h"
#include "localserver/battle/Reports.h"

namespace localserver {

struct BattleOutcome {
    /// Names the report.
    std::string key;
    SideNumber winner = 0;
    int rounds = 0;
    /// Somebody gave up before both sides had had a turn.
    bool isThrownAway = false;
    /// What each fighter's general has left, by the fighter's id.
    std::map<int, int> life;
    /// What the attackers took from the defending generals.
    int damage = 0;
    /// The soldiers whom each fighter lost for good, by the fighter's id.
    std::map<int, std::vector<int>> fallen;
    /// Who left it to his partner. He has lost, whoever wins.
    std::set<int> gaveUp;
};

class Battle;

struct BattlePlan {
    /// Tells the client what kind of battle it is, such as "BTMAP" or "BTROOM". "_" and a number are added.
    std::string key;
    std::vector<Fighter> attackers, defenders;
    int rows = 3;
    /// The background; 0 for any.
    int scene = 0;
    /// What the player record says of a battle that was left open: 1 arena, 3 dungeon, 7 treasure cave.
    int flag = 2;
    /// The time for a turn. 0 leaves it without a limit for a player on his own, and to the usual for several.
    int seconds = 0;
    SideNumber first = 1;
    /// After so many turns, of both sides, `lasting` wins; 0 for the less hurt side.
    int lastRound = 60;
    SideNumber lasting = 0;
    bool offersShuffle = false;
    bool isTeach = false;
    /// Called after each card that a player has played himself. It may end his turn with endRound(), or
    /// decide the battle.
    std::function<void(Battle& battle, Player& player, int card)> played = {};
    /// Called once when it is decided, before the rewards.
    std::function<void(const BattleOutcome& outcome)> decided = {};
    /// Called for each player, also for one who is away, before he sees the end: the place to push his reward.
    std::function<void(Player& player, bool won)> reward = {};
    /// Called when everybody has seen the end, and reportOf() knows the battle.
    std::function<void(const BattleOutcome& outcome)> ended = {};
    /// Called for a player who leaves it to others: he gave up, or never came back to it and has turned to something
    /// else.
    std::function<void(Player& player, bool gaveUp)> abandoned = {};
};

class Battle : public Object {
public:
    /// The reply that turns away a player who fights already or has no cards to fight with; else none.
    /// Only for his own wishes: by asking he gives up a battle that he has not come back to.
    static Value refusalFor(Player& player);
    /// The same for fights with a deck of their own.
    static Value refusalWhileFighting(Player& player);
    static Ref<Battle> start(Server& server, BattlePlan plan);
    /// For start().
    Battle(Server& server, BattlePlan plan);
    /// The battle that the player is in, or null.
    static Battle* of(const Player& player);

    const std::string& key() const { return plan.key; }
    /// Without those who have left it for another.
    std::vector<Ref<Player>> players() const;
    /// The first fighter whom the computer plays, or null.
    const Fighter* computerFighter() const;
    /// Each side's turn counts one.
    int round() const { return turn; }
    /// Ends it at once, as when the time of an event is over.
    void decide(SideNumber winner);

    // What the player wants; the value is the reply.
    Value sendCard(Player& player, const Value& request);
    Value endRound(Player& player);
    Value removeArmy(Player& player, const Value& request);
    Value setAuto(Player& player, bool isOn);
    Value setAutoEnd(Player& player, bool isOn);
    Value surrender(Player& player);
    /// Deals his first hand again, or lets him keep it.
    Value shuffle(Player& player, bool isWanted);
    /// His board is built.
    Value loaded(Player& player);
    /// His screen has come to the beginning of this turn.
    Value caughtUp(Player& player, int round);
    Value timeIsUp(Player& player, int round);
    /// He has signed in anew, and his client knows nothing of the battle.
    void lose(const Player& player) { seats[player.id].isPresent = false; }
    /// All that a player needs who comes back.
    Value reload(Player& player);

protected:
    void onDispose() override;

private:
    enum class Phase { Loading, Shuffling, Showing, Placing };
    /// What the server knows of a player's client.
    struct Seat {
        /// False from when he signs in anew until he has taken the battle up again.
        bool isPresent = true;
        bool isAutomatic = false;
        bool endsByItself = false;
        /// He has done what this phase asks of him.
        bool isDone = false;
        bool hasEndedTurn = false;
        int shuffles = 0;
        double lastSeen = 0;
    };

    Value opening() const;
    void tellHabits(const Value& users) const;
    Value turnList(const Value& fought) const;
    Value shuffleOffer(int player) const;
    void push(int cmd, Value fields);
    void tellAll(int cmd, const Value& value);
    void show(const Value& elements);

    void enter(Phase next, double patience);
    void tick();
    bool isAway(int player) const;
    bool isWaitedFor(int player) const;
    void offerShuffle();
    void beginTurn(SideNumber side, const Value& fought);
    void place();
    void closeTurn();
    Value verdict(SideNumber winner) const;
    void finish(SideNumber winner, int cmd);
    void abandon(Player& player);
    void leaveToComputer(Player& player);
    /// Somebody sits there, and is at his screen.
    bool fightsOn(int player) const;
    bool isTurnOf(const Player& player) const;

    Server& server;
    const BattlePlan plan;
    Fight fight;
    std::map<int, Seat> seats;
    Phase phase = Phase::Loading;
    /// Seconds since the phase began, in which somebody was there, and how many it may take.
    double waited = 0, patience = 0;
    SideNumber side = 0;
    int turn = 0;
    int number = 0;
    std::set<int> gaveUp;
    Report report;
    const double startedAt = RealTime::now();
    const Ref<Timer> pulse;
};

}  // namespace localserver
