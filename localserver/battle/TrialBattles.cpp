/*
 * Builds battle plans for trial fights and hands them to Battle::start(). One kind takes its enemy
 * from a mission and rewards the player through a callback when the battle is over. The other
 * looks for a second player. Both return silently if no battle is possible.
 */
#include "localserver/battle/TrialBattles.h"

#include "game/net/cmd/BattleFinishCmd.h"
#include "localserver/battle/Battle.h"
#include "localserver/campaign/Missions.h"

namespace localserver {

namespace {

// A defeat is pushed too, with win_flag 0 and no other field.
void giveTrialReward(Player& player, int card, bool won) {
    Value gains = {{"win_flag", won ? 1 : 0}};
    if (won) {
        constexpr int SILVER = 200;
        player.add("silver", SILVER);
        player.addCard(card, 1);
        gains.set("silver", SILVER);
        gains.set("card_info", Value::array({Value::object({{"cid", card}})}));
    }
    player.push(game::BattleFinishCmd::FIGHT_NPC_FINISH, gains);
}

}  // namespace

void startTrialBattle(Server& server, Player& player, int mission) {
    const auto missionData = missionById(mission);
    if (!missionData || !Battle::canFight(player))
        return;
    const Fighter enemy = enemyOf(*missionData);
    // The prize is the first card of the enemy's deck, so the mission needs at least one troop.
    // The card is captured by value because `enemy` is gone when the reward is given.
    Battle::start(server, {.key = "BTMAP",
                           .attackers = {fighterOf(player)},
                           .defenders = {enemy},
                           .allowsShuffle = true,
                           .giveReward = [card = enemy.deck.front()](Player& player, bool won) {
                               giveTrialReward(player, card, won);
                           }});
}

void startTrialWithPlayer(Server& server, Player& player, bool isAlly) {
    for (const Ref<Player>& other : server.players.all()) {
        // If the player himself can't fight, every candidate is skipped and no battle starts.
        if (other.get() == &player || !other->isOnline() || other->currentBattle ||
            !Battle::canFight(*other) || !Battle::canFight(player))
            continue;
        BattlePlan plan{
            .key = isAlly ? "BTFUBEN" : "BTROOM", .attackers = {fighterOf(player)}, .defenders = {}};
        (isAlly ? plan.attackers : plan.defenders).push_back(fighterOf(*other));
        // Two allies face one simulated enemy of the first player's level.
        if (isAlly)
            plan.defenders = {simulatedFighter("黄巾", player.number("level"))};
        Battle::start(server, std::move(plan));
        return;
    }
}

}  // namespace localserver
