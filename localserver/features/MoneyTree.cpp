// The money tree, which the player shakes for silver, and the free silver of the daily levy. An activity
// ranks the players who shake the tree most often.
#include "engine/core/Chance.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "localserver/Activities.h"
#include "localserver/Desk.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::LevyActivityCmd;
using game::LevyCmd;
using game::SilverMinCmd;

namespace {

constexpr int LEVY_EVENT = 21, PACK_SILVER = 3000, PACK_ITEM = 1111082;
constexpr const char* RANKING = "moneyTree";
constexpr int SHAKES_WITHOUT_VIP = 20;
constexpr double STAR_CHANCE = 0.1;
// How many percent more silver a player gets tomorrow, by his rank of today. The first number is for rank 1.
constexpr int BONUSES[] = {30, 25, 20, 15, 15, 10, 10, 5, 5, 5};
// During the activity, a player who has shaken the tree `first` times in a day receives `second` packs.
constexpr std::pair<int, int> TIERS[] = {{5, 1}, {10, 1}, {20, 2}, {50, 3}, {100, 5}, {200, 10}};

// Ranks the players by how often they shook the tree on this day, at most one for each bonus. The number for
// the simulated players depends only on the player and the day.
std::vector<Ranked> rankingOf(const Server& server, int day) {
    constexpr int PLACES = std::size(BONUSES);
    std::vector<Ranked> all = rankEverybody(
        server, [day](Player& one) { return meritOf(one, RANKING, day); },
        [day](const Other& other) {
            return orderOf(other) < PLACES ? 3 + (orderOf(other) * 37 + day * 11) % 60 : 0;
        });
    std::erase_if(all, [](const Ranked& one) { return one.merit == 0; });
    all.resize(std::min<std::size_t>(all.size(), PLACES));
    return all;
}

int bonusFor(const Player& player, const std::vector<Ranked>& ranking) {
    const int place = placeOf(player.id, ranking);
    return place <= std::ssize(ranking) ? BONUSES[place - 1] : 0;
}

class Tree {
public:
    Tree(const Server& server, const Season& event, Player& player)
        : server(server),
          event(event),
          player(player),
          day(localserver::today(server)),
          kept(player.own("moneyTree")),
          today(ownToday(server, player, "moneyTree")) {
        if (!today.has("bonus"))
            today.set("bonus", bonusFor(player, rankingOf(server, day - 1)));
    }

    Value offers() {
        return done({{"gold", price(1)},
                     {"silver", yield()},
                     {"ten_gold", price(10)},
                     {"ten_silver", 10 * yield()},
                     {"count", shakes()},
                     {"add", today["bonus"].toInt()}});
    }
    Value shakeOnce() { return shake(1); }
    Value shakeTenTimes() { return shake(10); }

    Value levyType() { return done({{"type", today["isLevied"].toBool() ? 0 : 1}, {"silver", yield()}}); }
    Value levy() {
        if (today["isLevied"].toBool())
            return result(0, "今日已经征收过了");
        today.set("isLevied", true);
        player.add("silver", yield());
        Value reply = result(1);
        reply.set("silver", -yield());
        return reply;
    }

    Value ranking() {
        Value rows = Value::array(), tiers = Value::array();
        // After the end of the activity, show the ranking of its last day.
        const int last = std::min(day, event.firstDay() + event.length() - 1);
        const std::vector<Ranked> all = rankingOf(server, last);
        for (const Ranked& shaker : all)
            rows.append(Value::object(
                {{"nickname", shaker.name}, {"col_pro", shaker.merit}, {"add", BONUSES[rows.size()]}}));
        for (const auto& [count, packs] : TIERS)
            tiers.append(Value::object({{"count", count}, {"num", packs}}));
        const Value own = Value::object({{"col_pro", meritOf(player, RANKING, last)},
                                         {"u_add", bonusFor(player, all)},
                                         {"package", kept["packs"].toInt()}});
        return done({{"all_rank", rows}, {"coll_pro", tiers}, {"userdata", own}});
    }

    Value openPacks() {
        const int packs = kept["packs"].toInt();
        if (packs == 0)
            return refused("没有可以打开的礼包");
        kept.set("packs", 0);
        player.add("silver", packs * PACK_SILVER);
        player.add("medal", packs);
        player.addItem(PACK_ITEM, packs);
        const auto entry = [](const char* type, int id, int number) {
            return Value::object({{"type", type}, {"id", id}, {"num", number}});
        };
        return done({{"returnItemVO", Value::array({entry("s", 0, packs * PACK_SILVER), entry("h", 0, packs),
                                                    entry("item", PACK_ITEM, packs)})}});
    }

private:
    int shakes() const { return today["shakes"].toInt(); }
    int shakesLeft() const {
        return std::max(SHAKES_WITHOUT_VIP, privilege(player, &game::VipData::press_num)) - shakes();
    }
    int yield() const { return (3000 + 100 * player.number("level")) * (100 + today["bonus"].toInt()) / 100; }
    // Returns the price in gold of the next shakes. After every ten shakes of a day, a shake costs 2 gold
    // more, up to 50.
    int price(int times) const {
        int sum = 0;
        for (int next = shakes(); next < shakes() + times; ++next)
            sum += std::min(50, 10 + 2 * (next / 10));
        return sum;
    }

    Value shake(int times) {
        if (times > shakesLeft())
            return refused((shakesLeft() > 0 ? "今日只能再摇" + std::to_string(shakesLeft()) + "次"
                                             : "今日摇钱次数已用完") +
                           "，提升VIP等级可增加次数");
        if (!player.spend("gold", price(times)))
            return refused(tooLittle("gold"));
        for (const auto& [count, packs] : TIERS)
            if (event.isRunning() && shakes() < count && shakes() + times >= count)
                addTo(kept, "packs", packs);
        setMerit(player, RANKING, day, addTo(today, "shakes", times));
        player.did(Deed::ShookTree, 0, times);
        const int stars = std::binomial_distribution(times, STAR_CHANCE)(chance());
        player.add("silver", times * yield());
        player.add("star_num", stars);
        return done({{"silver", times * yield()}, {"star", stars}});
    }

    const Server& server;
    const Season& event;
    Player& player;
    const int day;
    Value kept, today;
};

}  // namespace

void moneyTree(Server& server) {
    const Season levy = offerActivity(server, {.type = LEVY_EVENT,
                                               .firstDay = 0,
                                               .days = 3,
                                               .daysAfter = 4,
                                               .isOwed = [](const Season&, Player& player) {
                                                   return player.own("moneyTree")["packs"].toInt() > 0;
                                               }});
    const auto open = [&server, levy](Player& player) { return Tree(server, levy, player); };
    const auto onTree = desk(server, SilverMinCmd::DEST, open);
    onTree(SilverMinCmd::GET_MINE_SILVER, &Tree::offers);
    onTree(SilverMinCmd::MINE_COLLECTION, &Tree::shakeOnce);
    onTree(SilverMinCmd::TEN_MINE_COLLECTION, &Tree::shakeTenTimes);
    const auto onLevy = desk(server, LevyCmd::DEST, open);
    onLevy(LevyCmd::COLLECTION_TYPE, &Tree::levyType);
    onLevy(LevyCmd::COLLECTION, &Tree::levy);
    const auto onEvent = desk(server, LevyActivityCmd::DEST, open);
    onEvent(LevyActivityCmd::OPEN_COLL_COUNT, &Tree::ranking);
    onEvent(LevyActivityCmd::OPEN_COLL_PACKAGE, &Tree::openPacks);
}

}  // namespace localserver
