// The world boss. Every evening, from half past eight to nine, all players fight against the same boss. A
// ranking compares how much damage they have done.
#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BossBattleCmd.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/battle/BattleLand.h"
#include "game/records/common/AdventureFlag.h"
#include "game/records/common/CardData.h"
#include "localserver/Desk.h"
#include "localserver/Hours.h"
#include "localserver/battle/Battle.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Days.h"
#include "localserver/player/Decks.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::BossBattleCmd;

namespace {

constexpr int BEGIN = BOSS_HOURS.first, END = BOSS_HOURS.second;
constexpr int LIFE = 53000;
constexpr int TURNS_TO_LIVE = 12, SECONDS_DEAD = 60;
constexpr int INSPIRATION = 5, MOST_INSPIRED = 50, INSPIRATION_PRICE = 10, REVIVAL_PRICE = 5;
constexpr int SILVER_A_POINT = 20, LAST_BLOW = 20000;
/// The first of the cards that players only decompose, to get experience for other cards.
constexpr int BOOK_OF_WAR = 20001;
/// The cards from this id on are awakened forms, spells, demons and walls. Few players have them in their
/// decks, so specialCards() never chooses them.
constexpr int FIRST_RARE_CARD = 10001;
constexpr int ATTACKERS = 24;
constexpr std::size_t SHOWN = 50;
constexpr int CRITICAL = 1, DAMAGE = 2;
constexpr const char *KEY = "BTBOSS", *FEATURE = "worldBoss";
/// The boss has his own atlas of pictures, with this name.
constexpr const char* DRAGON = "280001";
constexpr const char* OVER = "BOSS战已经结束";

/// The state of the boss, which is the same for all players. `wasOpen` is true if players could attack the
/// boss at the last call of updateBattle().
struct Assault {
    /// The day on which the boss was last defeated, or -1, and the second of that day.
    int fallenOn = -1;
    int fallenAt = 0;
    bool wasOpen = false;
};

// Three cards do more damage to the boss: the first 4 times as much, the second 3 times, and the third twice.
// They change every week at the end of Sunday.
std::array<int, 3> specialCards(const Server& server) {
    std::vector<int> soldiers;
    for (const auto& [id, card] : game::DataManager::cardMap)
        if (id < FIRST_RARE_CARD && card->grade == 1 && card->damage > 0)
            soldiers.push_back(id);
    const std::size_t first = (today(server) - weekdayOf(today(server))) / 7 * 3;
    return {soldiers[first % soldiers.size()], soldiers[(first + 1) % soldiers.size()],
            soldiers[(first + 2) % soldiers.size()]};
}

bool isOwed(const Value& hunt) {
    return hunt["hurt"].toInt() > 0 && !hunt["isPaid"].toBool();
}

// Gives the player the reward for his damage on one day, but only once. If he does not see the end of the
// battle, a letter tells him about the reward.
void payFor(Server& server, Player& player, Value hunt, bool seesTheEnd) {
    if (!isOwed(hunt))
        return;
    const int hurt = hunt["hurt"].toInt();
    hunt.set("isPaid", true);
    give(player, Value::array({gift("silver", hurt * SILVER_A_POINT), gift("medal", 1 + hurt / 200),
                               gift("card", 1 + hurt / 1000, BOOK_OF_WAR)}));
    if (!seesTheEnd)
        post(server, player,
             {.title = "世界首领",
              .text = "你在上次BOSS战中累计造成了" + std::to_string(hurt) + "点伤害，奖励已经发放。"});
}

/// Returns what the player has done against the boss today. If the server did not run at the end of an
/// earlier battle, the player gets his reward for that battle first.
Value huntOf(Server& server, Player& player) {
    if (const Value last = player.own(FEATURE)["today"]; last["day"].toInt() != today(server))
        payFor(server, player, last, false);
    return ownToday(server, player, FEATURE);
}

// Returns how many percent more damage this week's three cards do. The key is the kind of unit, which is the
// same for all grades of a card.
std::map<int, int> specialFamilies(const Server& server) {
    std::map<int, int> more;
    int times = 4;
    for (const int card : specialCards(server))
        more[game::DataManager::getCardByID(card)->set_type] = 100 * (--times);
    return more;
}

// The battle of one player against the boss.
class Hunt {
public:
    Hunt(Server& server, Assault& assault, Player& player)
        : server(server), assault(assault), player(player), own(huntOf(server, player)) {}

    bool isOpen() const {
        const int minute = server.minutesOfDay();
        return minute >= BEGIN && minute < END && assault.fallenOn != today(server);
    }

    Value state() const {
        Value ranking = Value::array();
        const std::vector<Ranked> all = attackers();
        int total = 0;
        for (const Ranked& one : all)
            total += one.merit;
        for (std::size_t place = 0; place < std::min(SHOWN, all.size()); ++place)
            ranking.append(Value::array({all[place].name, all[place].merit}));
        const int hurt = own["hurt"].toInt();
        const double share = total > 0 ? std::round(10000.0 * hurt / total) / 100 : 0;
        return Value::object(
            {{"open_flag", isOpen() ? 1 : 2},
             {"hurt_list", ranking},
             {"self_hurt", Value::array({player.name(), hurt})},
             {"boss_hp", life()},
             {"max_hp", LIFE},
             {"lift_time", isOpen() ? END * 60 - secondOfDay() : 0},
             {"cold_time", secondsDead()},
             {"cold_consume", REVIVAL_PRICE},
             {"cr_consume", INSPIRATION_PRICE},
             {"self_cr", bonus(CRITICAL)},
             {"self_ht", bonus(DAMAGE)},
             {"cr_max", Value::array({0, MOST_INSPIRED, MOST_INSPIRED})},
             {"last_hurt", own["lastHurt"].toInt()},
             {"last_add_st", Value::array({0, own["gained1"].toInt(), own["gained2"].toInt()})},
             {"total_hurt", hurt},
             {"hurt_rate", share},
             {"get_silver", hurt * SILVER_A_POINT},
             {"time_list", Value::array({"20:30--21:00", ""})}});
    }

    Value inspire(int kind) {
        if (!isOpen())
            return result(0, "BOSS战尚未开始");
        if (kind != CRITICAL && kind != DAMAGE)
            return result(0, "没有这种鼓舞");
        if (bonus(kind) >= MOST_INSPIRED)
            return result(0, "鼓舞已达到上限");
        if (!player.spend("gold", INSPIRATION_PRICE))
            return result(0, tooLittle("gold"));
        addTo(own, fieldOf(kind), INSPIRATION);
        return result(1);
    }

    Value revive() {
        if (!isOpen())
            return result(0, OVER);
        if (secondsDead() == 0)
            return result(1);
        if (!player.spend("gold", REVIVAL_PRICE))
            return result(0, tooLittle("gold"));
        own.set("deadUntil", 0);
        return result(1);
    }

    Value attack() {
        if (!isOpen())
            return result(0, OVER);
        if (secondsDead() > 0)
            return result(0, "复活后才能再次攻击");
        if (const Value refusal = Battle::refusalWhileFighting(player); !refusal.isNone())
            return refusal;
        Fighter fighter = fighterOf(player);
        fighter.deck = cardsIn(player, deckFor(player, "boss"));
        if (fighter.deck.empty())
            return result(0, "活动卡套中没有卡牌");
        fighter.bonus.attackPercent = bonus(DAMAGE);
        fighter.bonus.familyPercent = specialFamilies(server);
        // 8 points of `critical` are 1 percent.
        fighter.prowess.critical += 8 * bonus(CRITICAL);
        // The boss's cards are weak. But if the player has not defeated the boss after MAX_PLAYER_TURNS
        // turns, the boss wins.
        Fighter boss = computer("赤焰魔龙", std::max(1, player.number("level") / 3));
        boss.picture = DRAGON;
        boss.hp = LIFE;
        boss.life = life();
        Battle::start(server, {.key = KEY,
                               .attackers = {fighter},
                               .defenders = {boss},
                               .scene = game::landOf(KEY + std::to_string(today(server))),
                               .lastRound = 2 * TURNS_TO_LIVE,
                               .lasting = 2,
                               .decided = [&server = server, &assault = assault,
                                           id = player.id](const BattleOutcome& outcome) {
                                   Hunt(server, assault, *server.players.byId(id)).settle(outcome.damage);
                               }});
        return result(1);
    }

    /// Gives the player his reward for today. Call this when the battle is over.
    void pay(bool seesTheEnd) { payFor(server, player, own, seesTheEnd); }

    int life() const {
        if (assault.fallenOn == today(server))
            return 0;
        int left = LIFE;
        for (const Ranked& one : attackers())
            left -= one.merit;
        return std::max(0, left);
    }

private:
    static const char* fieldOf(int kind) { return kind == CRITICAL ? "critical" : "damage"; }
    int bonus(int kind) const { return std::min(MOST_INSPIRED, own[fieldOf(kind)].toInt()); }
    int secondsDead() const { return std::max(0, own["deadUntil"].toInt() - secondsNow(server)); }
    int secondOfDay() const { return secondsNow(server) - endOfDay(today(server) - 1) - 1; }

    // Ranks everybody who has attacked the boss today, by damage. The strongest simulated players attack him
    // once a minute, and the best of them do the most damage.
    std::vector<Ranked> attackers() const {
        const int until = assault.fallenOn == today(server) ? assault.fallenAt : secondOfDay();
        const int blows = std::clamp((until - BEGIN * 60) / 60, 0, END - BEGIN);
        std::vector<Ranked> all = rankEverybody(
            server, [this](Player& one) { return huntOf(server, one)["hurt"].toInt(); },
            [blows](const Other& other) {
                return orderOf(other) < ATTACKERS ? blows * (110 - 3 * orderOf(other)) : 0;
            });
        std::erase_if(all, [](const Ranked& one) { return one.merit == 0; });
        return all;
    }

    // Records the damage of the player's attack. This counts even if other players have defeated the boss in
    // the meantime, or if the time is over.
    void settle(int damage) {
        const int before = life();
        player.did(Deed::FoughtBoss);
        addTo(own, "hurt", damage);
        own.set("lastHurt", damage);
        own.set("deadUntil", secondsNow(server) + SECONDS_DEAD);
        // After each attack, one of three things happens by chance: the player's critical bonus rises, his
        // damage bonus rises, or neither.
        const int gain = std::uniform_int_distribution(0, 2)(chance());
        for (const int kind : {CRITICAL, DAMAGE}) {
            own.set("gained" + std::to_string(kind), kind == gain ? 2 : 0);
            if (kind == gain)
                addTo(own, fieldOf(kind), 2);
        }
        if (before == 0 || damage < before)
            return;
        post(server, player,
             {.title = "世界首领",
              .text = "你给予了首领最后一击！",
              .attachment = {Attached::Silver, LAST_BLOW}});
    }

    Server& server;
    Assault& assault;
    Player& player;
    Value own;
};

// Ends the battles of all players and gives the rewards.
void endAssault(Server& server, Assault& assault) {
    for (const Ref<Player>& player : server.players.all()) {
        if (const Ref<Battle> battle = Battle::of(*player); battle && battle->key().starts_with(KEY))
            battle->decide(2);
        Hunt(server, assault, *player).pay(player->isOnline());
        // Tell players who have not fought as well.
        player->push(BossBattleCmd::DEST_PUSH, BossBattleCmd::BOSS_FINISH, Value::object({{"boss_flag", 1}}));
    }
}

// Checks whether the boss has been defeated or the time is over, and ends the battle then.
void watch(Server& server, Assault& assault) {
    const auto& players = server.players.all();
    if (players.empty())
        return;
    const Hunt hunt(server, assault, *players.front());
    if (hunt.isOpen() && hunt.life() == 0) {
        assault.fallenAt = secondsNow(server) - endOfDay(today(server) - 1) - 1;
        assault.fallenOn = today(server);
    }
    if (std::exchange(assault.wasOpen, hunt.isOpen()) && !hunt.isOpen())
        endAssault(server, assault);
}

}  // namespace

void worldBoss(Server& server) {
    using Cmd = BossBattleCmd;
    const auto assault = std::make_shared<Assault>();
    const auto on = desk(server, Cmd::DEST, [&server, assault](Player& player) {
        watch(server, *assault);
        return Hunt(server, *assault, player);
    });
    on(Cmd::GET_BOSS_INFO, &Hunt::state);
    on(Cmd::INSPIR_PROC, &Hunt::inspire, "proc_type");
    on(Cmd::DEC_COLD, &Hunt::revive);
    on(Cmd::BEGIN_FIGHT, &Hunt::attack);
    server.on(Cmd::DEST, Cmd::GET_SPECIAL_CARD, [&server] {
        const std::array<int, 3> cards = specialCards(server);
        return Value::object({{"first_list", Value::array({cards[0]})},
                              {"second_list", Value::array({cards[1]})},
                              {"third_list", Value::array({cards[2]})}});
    });
    server.on(game::CardSetCmd::DEST, game::CardSetCmd::BOSS_CARD_SET, [](Player& player) {
        return done({{"kitInfoVoArray", Value::array({deckFor(player, "boss")})}});
    });
    // Gives the reward to players who missed it because the server did not run at the end of the battle.
    server.on.enter([&server, assault](Player& player) {
        if (Hunt hunt(server, *assault, player); !hunt.isOpen())
            hunt.pay(false);
    });
    server.every(5, [&server, assault] { watch(server, *assault); });
    markAdventure(server, game::AdventureFlag::BOSS_BATTLE,
                  [&server, assault](Player& player) { return Hunt(server, *assault, player).isOpen(); });
}

}  // namespace localserver
