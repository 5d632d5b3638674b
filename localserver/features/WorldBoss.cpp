// The world boss. Every evening, from half past eight to nine, all players fight against the same boss. In
// this file, "the battle" is the common battle of the whole evening, and "a fight" is one attack of one
// player. A ranking compares how much damage the players have done.
#include "engine/core/RandomGenerator.h"
#include "game/controls/Adventures.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/common/CardData.h"
#include "localserver/Hours.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::BossBattleCmd;

namespace {

constexpr int BOSS_START_MINUTE = WORLD_BOSS_HOURS.first, BOSS_END_MINUTE = WORLD_BOSS_HOURS.second;
constexpr int BOSS_LIFE = 53000;
constexpr int MAX_PLAYER_TURNS = 12, REVIVAL_SECONDS = 60;
// Players can buy inspiration. Each time, their chance of critical hits or their damage rises by
// PERCENT_PER_INSPIRATION, up to MAX_BONUS_PERCENT. All prices are in gold.
constexpr int PERCENT_PER_INSPIRATION = 5, MAX_BONUS_PERCENT = 50, INSPIRATION_PRICE = 10,
              PLAYER_REVIVAL_PRICE = 5;
constexpr int SILVER_PER_DAMAGE = 20, LAST_BLOW_SILVER = 20000;
/// specialCards() only chooses cards with a lower id than this. The other cards are, for example, awakened
/// forms, spells, demons and tokens: few players have them, or they can't attack.
constexpr int FIRST_RARE_CARD = 10001;
constexpr int SIMULATED_ATTACKERS = 24;
constexpr std::size_t MAX_BOSS_RANKING_ROWS = 50;
constexpr const char *BOSS_BATTLE_KEY = "BTBOSS", *BOSS_DATA_KEY = "worldBoss";
/// The boss has his own atlas of pictures, with this name.
constexpr const char* BOSS_PICTURE = "280001";
/// The background of his battles, a burning land with volcanoes
constexpr int BOSS_SCENE = 3110;

/// The state of the boss, which is the same for all players.
struct BossState {
    /// The day on which the boss was last defeated, or -1.
    int defeatDay = -1;
    /// The time of the last defeat, see secondOfDay().
    int defeatSecond = 0;
    /// Whether players could attack the boss at the last call of updateBattle().
    bool wasOpen = false;
};

// Three cards do more damage to the boss: the first 4 times as much, the second 3 times, and the third twice.
// They change every week at the end of Sunday.
std::array<int, 3> specialCards(const Server& server) {
    std::vector<int> cards;
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (id < FIRST_RARE_CARD && card->grade == 1 && card->damage > 0)
            cards.push_back(id);
    const std::size_t firstIndex = (today(server) - weekdayOf(today(server))) / 7 * 3;
    return {cards[firstIndex % cards.size()], cards[(firstIndex + 1) % cards.size()],
            cards[(firstIndex + 2) % cards.size()]};
}

bool isRewardDue(const Value& dayData) {
    return dayData["hurt"].toInt() > 0 && !dayData["isPaid"].toBool();
}

// Gives the player the reward for his damage on one day, but only once. A letter tells him about it, because
// he sees the end of the battle only if the boss's window is open.
void rewardPlayer(Server& server, Player& player, Value dayData) {
    if (!isRewardDue(dayData))
        return;
    const int damage = dayData["hurt"].toInt();
    dayData.set("isPaid", true);
    addRewards(player, Value::array({createReward("silver", damage * SILVER_PER_DAMAGE),
                                     createReward("medal", 1 + damage / 200),
                                     createReward("card", 1 + damage / 1000, Card::BASIC_WAR_BOOK)}));
    sendLetter(server, player,
               {.title = "世界首领",
                .text = "你在上次BOSS战中累计造成了" + std::to_string(damage) + "点伤害，奖励已经发放。"});
}

/// Returns what the player has done against the boss today. If the server did not run at the end of an
/// earlier battle, the player gets his reward for that battle first.
Value updateDataOfToday(Server& server, Player& player) {
    if (const Value lastData = player.own(BOSS_DATA_KEY)["today"]; lastData["day"].toInt() != today(server))
        rewardPlayer(server, player, lastData);
    return ownToday(server, player, BOSS_DATA_KEY);
}

// Returns how many percent more damage this week's three cards do. The key is the family of the card
// (`set_type`), which is the same for all its grades.
std::map<int, int> specialCardBonuses(const Server& server) {
    std::map<int, int> bonuses;
    int factor = 4;
    for (const int card : specialCards(server))
        bonuses[game::DataManager::getCardByID(card)->set_type] = 100 * (--factor);
    return bonuses;
}

// One player's fight against the boss.
class BossFight {
public:
    BossFight(Server& server, BossState& bossState, Player& player)
        : server(server),
          bossState(bossState),
          player(player),
          todayData(updateDataOfToday(server, player)) {}

    bool isOpen() const {
        const int minute = server.minutesOfDay();
        return minute >= BOSS_START_MINUTE && minute < BOSS_END_MINUTE &&
               bossState.defeatDay != today(server);
    }

    void refuseIfClosed() const {
        refuseIf(!isOpen(),
                 server.minutesOfDay() < BOSS_START_MINUTE ? "BOSS战还没有开始" : "BOSS战已经结束");
    }

    Value bossReply() const {
        Value ranking = Value::array();
        const std::vector<RankedPerson> rankedAttackers = attackers();
        int totalDamage = 0;
        for (const RankedPerson& attacker : rankedAttackers)
            totalDamage += attacker.score;
        for (std::size_t index = 0; index < std::min(MAX_BOSS_RANKING_ROWS, rankedAttackers.size()); ++index)
            ranking.append(Value::array({rankedAttackers[index].name, rankedAttackers[index].score}));
        const int damage = todayData["hurt"].toInt();
        const double damagePercent = totalDamage > 0 ? std::round(10000.0 * damage / totalDamage) / 100 : 0;
        return Value::object(
            {{"open_flag", isOpen() ? BossBattleCmd::OPEN : BossBattleCmd::CLOSED_WITH_DECK},
             {"hurt_list", ranking},
             {"self_hurt", Value::array({player.name(), damage})},
             {"boss_hp", lifeLeft()},
             {"max_hp", BOSS_LIFE},
             {"lift_time", isOpen() ? BOSS_END_MINUTE * 60 - secondOfDay(server) : 0},
             {"cold_time", secondsUntilRevival()},
             {"cold_consume", PLAYER_REVIVAL_PRICE},
             {"cr_consume", INSPIRATION_PRICE},
             {"self_cr", bonusPercent(BossBattleCmd::CRITICAL_BONUS)},
             {"self_ht", bonusPercent(BossBattleCmd::DAMAGE_BONUS)},
             {"cr_max", Value::array({0, MAX_BONUS_PERCENT, MAX_BONUS_PERCENT})},
             {"last_hurt", todayData["lastHurt"].toInt()},
             {"last_add_st", Value::array({0, todayData["gained1"].toInt(), todayData["gained2"].toInt()})},
             {"total_hurt", damage},
             {"hurt_rate", damagePercent},
             {"get_silver", damage * SILVER_PER_DAMAGE},
             {"time_list", Value::array({"20:30--21:00", ""})}});
    }

    void buyBonus(int bonusType) {
        refuseIfClosed();
        refuseIf(bonusType != BossBattleCmd::CRITICAL_BONUS && bonusType != BossBattleCmd::DAMAGE_BONUS,
                 "没有这种鼓舞");
        refuseIf(bonusPercent(bonusType) >= MAX_BONUS_PERCENT, "鼓舞已达到上限");
        player.pay("gold", INSPIRATION_PRICE);
        addToField(todayData, bonusField(bonusType), PERCENT_PER_INSPIRATION);
    }

    void revive() {
        refuseIfClosed();
        if (secondsUntilRevival() == 0)
            return;
        player.pay("gold", PLAYER_REVIVAL_PRICE);
        todayData.set("deadUntil", 0);
    }

    void startFight() {
        refuseIfClosed();
        // If the player has left an earlier fight without ending it, this call ends it. So he also has to
        // revive after that fight.
        Battle::refuseWhileFighting(player);
        refuseIf(secondsUntilRevival() > 0, "复活后才能再次攻击");
        Fighter fighter = fighterOf(player);
        fighter.deck = battleCardsIn(player, deckForPurpose(player, "boss"));
        refuseIf(fighter.deck.empty(), "活动卡套中没有卡牌");
        fighter.bonus.attackPercent = bonusPercent(BossBattleCmd::DAMAGE_BONUS);
        fighter.bonus.familyPercent = specialCardBonuses(server);
        // 8 points of `critical` are 1 percent.
        fighter.combatStats.critical += 8 * bonusPercent(BossBattleCmd::CRITICAL_BONUS);
        // The boss's cards are weak. But if the player has not defeated the boss after MAX_PLAYER_TURNS
        // turns, the boss wins.
        Fighter boss = simulatedFighter("赤焰魔龙", std::max(1, player.number("level") / 3));
        boss.picture = BOSS_PICTURE;
        boss.hp = BOSS_LIFE;
        boss.startingLife = lifeLeft();
        Battle::start(server, {.key = BOSS_BATTLE_KEY,
                               .attackers = {fighter},
                               .defenders = {boss},
                               .scene = BOSS_SCENE,
                               .maxTurns = 2 * MAX_PLAYER_TURNS,
                               .winnerAfterLastTurn = 2,
                               .onDecided = [&server = server, &bossState = bossState,
                                             id = player.id](const BattleOutcome& outcome) {
                                   BossFight(server, bossState, *server.players.byId(id))
                                       .recordAttack(outcome.damageToDefenders);
                               }});
    }

    /// Gives the player his reward for today. Call this when the battle is over.
    void giveReward() { rewardPlayer(server, player, todayData); }

    int lifeLeft() const {
        if (bossState.defeatDay == today(server))
            return 0;
        int remaining = BOSS_LIFE;
        for (const RankedPerson& attacker : attackers())
            remaining -= attacker.score;
        return std::max(0, remaining);
    }

private:
    static const char* bonusField(int bonusType) {
        return bonusType == BossBattleCmd::CRITICAL_BONUS ? "critical" : "damage";
    }
    int bonusPercent(int bonusType) const {
        return std::min(MAX_BONUS_PERCENT, todayData[bonusField(bonusType)].toInt());
    }
    int secondsUntilRevival() const {
        return secondsUntil(server, todayData["deadUntil"].toInt(), REVIVAL_SECONDS);
    }

    // Ranks everybody who has attacked the boss today, by damage. The strongest simulated players attack the
    // boss once a minute, and the best of them do the most damage.
    std::vector<RankedPerson> attackers() const {
        const int lastSecond =
            bossState.defeatDay == today(server) ? bossState.defeatSecond : secondOfDay(server);
        const int blowCount =
            std::clamp((lastSecond - BOSS_START_MINUTE * 60) / 60, 0, BOSS_END_MINUTE - BOSS_START_MINUTE);
        std::vector<RankedPerson> rankedAttackers = rankEverybody(
            server, [this](Player& attacker) { return updateDataOfToday(server, attacker)["hurt"].toInt(); },
            [blowCount](const SimulatedPlayer& simulatedPlayer) {
                return positionAmongSimulated(simulatedPlayer) < SIMULATED_ATTACKERS
                           ? blowCount * (110 - 3 * positionAmongSimulated(simulatedPlayer))
                           : 0;
            });
        std::erase_if(rankedAttackers, [](const RankedPerson& attacker) { return attacker.score == 0; });
        return rankedAttackers;
    }

    // Records the damage of the player's attack, and rewards him if it was the last blow. The damage counts
    // even if other players have defeated the boss in the meantime, or if the time is over.
    void recordAttack(int damage) {
        const int lifeBefore = lifeLeft();
        player.recordDeed(Deed::FoughtWorldBoss);
        addToField(todayData, "hurt", damage);
        todayData.set("lastHurt", damage);
        todayData.set("deadUntil", secondsNow(server) + REVIVAL_SECONDS);
        // After each attack, one of three things happens by chance: the player's critical bonus rises, his
        // damage bonus rises, or neither.
        const int raisedBonus = std::uniform_int_distribution(0, 2)(randomGenerator());
        for (const int bonusType : {BossBattleCmd::CRITICAL_BONUS, BossBattleCmd::DAMAGE_BONUS}) {
            todayData.set("gained" + std::to_string(bonusType), bonusType == raisedBonus ? 2 : 0);
            if (bonusType == raisedBonus)
                addToField(todayData, bonusField(bonusType), 2);
        }
        if (lifeBefore == 0 || damage < lifeBefore)
            return;
        sendLetter(server, player,
                   {.title = "世界首领",
                    .text = "你给予了首领最后一击！",
                    .attachment = {AttachmentKind::Silver, LAST_BLOW_SILVER}});
    }

    Server& server;
    BossState& bossState;
    Player& player;
    Value todayData;
};

// Ends the fights of all players and gives the rewards.
void endBattle(Server& server, BossState& bossState) {
    for (const Ref<Player>& player : server.players.all()) {
        if (const Ref<Battle> battle = Battle::of(*player);
            battle && battle->key().starts_with(BOSS_BATTLE_KEY))
            battle->endNow(2);
        BossFight(server, bossState, *player).giveReward();
        // Players who have not fought are informed, too.
        player->push(BossBattleCmd::BOSS_FINISH, {{"boss_flag", 1}});
    }
}

// Checks whether the boss has been defeated or the time is over, and ends the battle then.
void updateBattle(Server& server, BossState& bossState) {
    const auto& players = server.players.all();
    if (players.empty())
        return;
    const BossFight fight(server, bossState, *players.front());
    if (fight.isOpen() && fight.lifeLeft() == 0) {
        bossState.defeatSecond = secondOfDay(server);
        bossState.defeatDay = today(server);
    }
    if (std::exchange(bossState.wasOpen, fight.isOpen()) && !fight.isOpen())
        endBattle(server, bossState);
}

}  // namespace

void worldBoss(Server& server) {
    const auto bossState = std::make_shared<BossState>();
    const auto on = objectHandlers(server, [&server, bossState](Player& player) {
        updateBattle(server, *bossState);
        return BossFight(server, *bossState, player);
    });
    on(BossBattleCmd::GET_BOSS_INFO, &BossFight::bossReply);
    on(BossBattleCmd::INSPIR_PROC, &BossFight::buyBonus, "proc_type");
    on(BossBattleCmd::DEC_COLD, &BossFight::revive);
    on(BossBattleCmd::BEGIN_FIGHT, &BossFight::startFight);
    server.on(BossBattleCmd::GET_SPECIAL_CARD, [&server] {
        const std::array<int, 3> cards = specialCards(server);
        return Value::object({{"first_list", Value::array({cards[0]})},
                              {"second_list", Value::array({cards[1]})},
                              {"third_list", Value::array({cards[2]})}});
    });
    server.on(game::CardSetCmd::BOSS_CARD_SET, [](Player& player) {
        return successReply({{"kitInfoVoArray", Value::array({deckForPurpose(player, "boss")})}});
    });
    // Gives the reward to players who missed it because the server did not run at the end of the battle.
    server.on.onEnter([&server, bossState](Player& player) {
        if (BossFight fight(server, *bossState, player); !fight.isOpen())
            fight.giveReward();
    });
    server.callEvery(5, [&server, bossState] { updateBattle(server, *bossState); });
    addAdventureBadge(server, game::AdventureFlag::BOSS_BATTLE, [&server, bossState](Player& player) {
        return BossFight(server, *bossState, player).isOpen();
    });
}

}  // namespace localserver
