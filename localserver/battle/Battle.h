// A battle as its players see it: numbered pushes out, their wishes in.
//
//     Battle::start(server, {.key = "BTMAP_" + stage, .attackers = {fighterOf(player)}, .defenders = {boss},
//                            .reward = [](Player& player, bool won) { ... }});
#pragma once

#include <map>
#include <set>
#include "engine/time/Timer.h"
#include "localserver/Server.h"
#include "localserver/battle/Fight.h"

namespace localserver {

/// The pushes of a battle in their order: command and fields.
using Report = std::vector<std::pair<int, Value>>;

struct BattlePlan {
    /// Tells the client what kind of battle it is, and names the report.
    std::string key;
    std::vector<Fighter> attackers, defenders;
    int rows = 3;
    /// The background, for whoever comes back to a battle; 0 for any.
    int scene = 0;
    /// What the player record says of a battle that was left open: 1 arena, 3 dungeon, 7 treasure cave.
    int flag = 2;
    /// Called for each player before he sees the end, so that the finish screen knows what he won.
    std::function<void(Player& player, bool won)> reward;
};

/// A player with his deck in use.
Fighter fighterOf(Player& player);
/// One of the others, as strong as his level.
Fighter computer(const std::string& name, int level);

class Battle : public Object {
public:
    static Ref<Battle> start(Server& server, BattlePlan plan);
    /// For start().
    Battle(Server& server, BattlePlan plan);
    /// The battle that the player is in, or null.
    static Battle* of(const Player& player);

    // What the player wants; the value is the reply.
    Value sendCard(Player& player, const Value& request);
    Value endRound(Player& player);
    Value removeArmy(Player& player, const Value& request);
    Value setAuto(Player& player, bool automatic);
    Value surrender(Player& player);
    /// His board is built: the first turn begins.
    void loaded();
    /// All that a player needs who comes back.
    Value reload();

    /// What was pushed in the battle of this key, so that it can be shown again; empty when it is forgotten.
    static Report report(const std::string& key);

protected:
    void onDispose() override;

private:
    Value opening() const;
    void push(int cmd, Value fields);
    void show(const Value& elements);
    void beginTurn(SideNumber side, const Value& fought);
    void playForOthers();
    void closeTurn();
    void finish(SideNumber winner, int cmd);
    std::vector<Ref<Player>> players() const;
    bool isTurnOf(const Player& player) const;
    void later(double seconds, void (Battle::*step)());

    Server& server;
    const BattlePlan plan;
    Fight fight;
    SideNumber side = 0;
    int round = 0;
    int number = 0;
    double startedAt;
    std::map<int, bool> isAutomatic;
    /// Who has placed his cards for this turn.
    std::set<int> isReady;
    Ref<Timer> next;
};

}  // namespace localserver
