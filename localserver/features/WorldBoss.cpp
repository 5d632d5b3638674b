// The world's boss. From half past eight to nine in the evening all players share his life and one ranking.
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
/// The first of the cards that only give experience to others.
constexpr int BOOK_OF_WAR = 20001;
/// From here on are awakened forms, spells, demons and walls, which hardly anybody leads.
constexpr int FIRST_RARE_CARD = 10001;
constexpr int ATTACKERS = 24;
constexpr std::size_t SHOWN = 50;
constexpr int CRITICAL = 1, DAMAGE = 2;
constexpr const char *KEY = "BTBOSS", *FEATURE = "worldBoss";
/// An atlas of his own.
constexpr const char* DRAGON = "280001";
constexpr const char* OVER = "BOSS战已经结束";

/// What all players share.
struct Assault {
    /// On which day he has fallen, and when.
    int fallenOn = -1;
    int fallenAt = 0;
    bool wasOpen = false;
};

// Three cards of every week hurt him more, until Sunday's midnight: those of the first list by four, of the last
// by two.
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

// What he has done is paid once. Who does not see the end reads of it in his mail.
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

/// What the player has done today. If the server was off when an earlier hunt ended, he is paid for that first.
Value huntOf(Server& server, Player& player) {
    if (const Value last = player.own(FEATURE)["today"]; last["day"].toInt() != today(server))
        payFor(server, player, last, false);
    return ownToday(server, player, FEATURE);
}

// All grades of a card hurt him as much.
std::map<int, int> specialFamilies(const Server& server) {
    std::map<int, int> more;
    int times = 4;
    for (const int card : specialCards(server))
        more[game::DataManager::getCardByID(card)->set_type] = 100 * (--times);
    return more;
}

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
        // Eight points are a percent.
        fighter.prowess.critical += 8 * bonus(CRITICAL);
        // What he leads is weak: it is he who kills, in the twelfth round.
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

    /// When it is over.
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

    // The best of the others strike once a minute, and the very best hardest.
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

    // Others may have felled him meanwhile, or the hunt is over: what he did before counts all the same.
    void settle(int damage) {
        const int before = life();
        player.did(Deed::FoughtBoss);
        addTo(own, "hurt", damage);
        own.set("lastHurt", damage);
        own.set("deadUntil", secondsNow(server) + SECONDS_DEAD);
        // Now and then a fight makes one stronger for the next.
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

void endAssault(Server& server, Assault& assault) {
    for (const Ref<Player>& player : server.players.all()) {
        if (const Ref<Battle> battle = Battle::of(*player); battle && battle->key().starts_with(KEY))
            battle->decide(2);
        Hunt(server, assault, *player).pay(player->isOnline());
        // Also those who only looked on.
        player->push(BossBattleCmd::DEST_PUSH, BossBattleCmd::BOSS_FINISH, Value::object({{"boss_flag", 1}}));
    }
}

// Opens and ends the hunt, whoever watches.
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
    // Who was paid by nobody, for the server was off.
    server.on.enter([&server, assault](Player& player) {
        if (Hunt hunt(server, *assault, player); !hunt.isOpen())
            hunt.pay(false);
    });
    server.every(5, [&server, assault] { watch(server, *assault); });
    markAdventure(server, game::AdventureFlag::BOSS_BATTLE,
                  [&server, assault](Player& player) { return Hunt(server, *assault, player).isOpen(); });
}

}  // namespace localserver
