// The money tree, which the player shakes for silver, and the free silver of the daily levy. An activity
// ranks the players who shake the tree most often.
#include "engine/core/RandomGenerator.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "localserver/Activities.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/people/TreeRanking.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::LevyActivityCmd;
using game::LevyCmd;
using game::SilverMinCmd;

namespace {

// Each pack holds this much silver, one medal and one ITEM_IN_PACK. openPacks() multiplies all
// three by the number of packs.
constexpr int SILVER_PER_TREE_PACK = 3000, ITEM_IN_PACK = Item::SMALL_RED_ENVELOPE;
constexpr int SHAKES_WITHOUT_VIP = 20;
constexpr double STAR_CHANCE = 0.1;
// During the activity, a player who has shaken the tree `first` times in a day receives `second` packs.
constexpr std::pair<int, int> PACKS_BY_SHAKES[] = {{5, 1}, {10, 1}, {20, 2}, {50, 3}, {100, 5}, {200, 10}};

// Answers one request of one player. The handlers build a new Tree each time, so the day and the
// bonus stay the same throughout a request, while the counts are read afresh from the player's
// data.
class Tree {
public:
    Tree(const Server& server, const Season& season, Player& player)
        : server(server),
          season(season),
          player(player),
          day(localserver::today(server)),
          bonus(treasureBonusToday(server, player)),
          savedData(player.own("moneyTree")),
          todayData(ownToday(server, player, "moneyTree")) {}

    // The price of ten shakes is not ten times the price of one, because the price can rise on the
    // way. The silver per shake does not change, so it is simply multiplied.
    Value treeReply() {
        return successReply({{"gold", priceOf(1)},
                             {"silver", silverPerShake()},
                             {"ten_gold", priceOf(10)},
                             {"ten_silver", 10 * silverPerShake()},
                             {"count", shakesToday()},
                             {"add", bonus}});
    }
    Value shakeOnce() { return shake(1); }
    Value shakeTenTimes() { return shake(10); }

    // Type 1 means that the levy can still be claimed today, 0 that it has been claimed. It brings
    // as much silver as one shake but does not use one up.
    Value levyReply() {
        return successReply({{"type", todayData["isLevied"].toBool() ? 0 : 1}, {"silver", silverPerShake()}});
    }
    Value claimLevy() {
        refuseIf(todayData["isLevied"].toBool(), "今日已经摇过钱了");
        todayData.set("isLevied", true);
        player.add("silver", silverPerShake());
        Value reply = result(1);
        // The client expects a negative number.
        reply.set("silver", -silverPerShake());
        return reply;
    }

    Value rankingReply() {
        Value rows = Value::array(), tiers = Value::array();
        // After the end of the activity, show the ranking of its last day.
        const int lastDay = std::min(day, season.firstDay() + season.dayCount() - 1);
        // If the activity starts on day 100 and lasts 3 days, its last day is 102: on day 101 this
        // list shows day 101, on day 104 it still shows day 102. The bonuses below are worked out
        // from this same list.
        const std::vector<RankedPerson> shakers = bestShakersOn(server, lastDay);
        for (const RankedPerson& shaker : shakers)
            rows.append({{"nickname", shaker.name},
                         {"col_pro", shaker.score},
                         {"add", treasureBonus(shaker.id, shakers)}});
        for (const auto& [count, packs] : PACKS_BY_SHAKES)
            tiers.append({{"count", count}, {"num", packs}});
        // The player's own row is built separately, so he sees his count even if he is not among
        // the best.
        const Value playerRow = {{"col_pro", shakesOn(player, lastDay)},
                                 {"u_add", treasureBonus(player.id, shakers)},
                                 {"package", savedData["packs"].toInt()}};
        return successReply({{"all_rank", rows}, {"coll_pro", tiers}, {"userdata", playerRow}});
    }

    // Does not ask whether the activity is running, so packs earned earlier can still be opened
    // afterwards. Three packs bring 9000 silver, 3 medals and 3 items.
    Value openPacks() {
        const int packs = savedData["packs"].toInt();
        refuseIf(packs == 0, "没有可以打开的礼包");
        savedData.set("packs", 0);
        player.add("silver", packs * SILVER_PER_TREE_PACK);
        player.add("medal", packs);
        player.addItem(ITEM_IN_PACK, packs);
        const auto entry = [](const char* type, int id, int number) {
            return Value::object({{"type", type}, {"id", id}, {"num", number}});
        };
        return successReply(
            {{"returnItemVO", Value::array({entry("s", 0, packs * SILVER_PER_TREE_PACK), entry("h", 0, packs),
                                            entry("item", ITEM_IN_PACK, packs)})}});
    }

private:
    int shakesToday() const { return todayData["shakes"].toInt(); }
    // At least SHAKES_WITHOUT_VIP, even if the table gives a lower number for this level. It is
    // static and takes the level as a parameter so that shake() can hand it to
    // adviceToRaiseVipLevel().
    static int shakesPerDay(int vipLevel) {
        return std::max(SHAKES_WITHOUT_VIP, privilegeOf(vipLevel, &game::VipData::press_num));
    }
    int shakesLeft() const { return shakesPerDay(player.number("vip_lv")) - shakesToday(); }
    // At level 10 with a bonus of 5 this is 4000 * 105 / 100 = 4200. The division must come last,
    // since (100 + bonus) / 100 would round a bonus below 100 down to nothing.
    int silverPerShake() const { return (3000 + 100 * player.number("level")) * (100 + bonus) / 100; }
    // Returns the price in gold of the next shakes. After every ten shakes of a day, a shake costs 2 gold
    // more, up to 50.
    int priceOf(int times) const {
        // After 8 shakes, ten more cost 2 * 10 + 8 * 12 = 116 gold. The limit of 50 is reached
        // after 200 shakes.
        int sum = 0;
        for (int next = shakesToday(); next < shakesToday() + times; ++next)
            sum += std::min(50, 10 + 2 * (next / 10));
        return sum;
    }

    // The price and the packs depend on the count before these shakes, so both must be settled
    // before the count is raised.
    Value shake(int times) {
        // Shakes are never granted in part: with 7 left, a request for ten is refused as a whole.
        refuseIf(
            times > shakesLeft(),
            (shakesLeft() > 0 ? "今日只能再摇" + std::to_string(shakesLeft()) + "次" : "今日摇钱次数已用完") +
                adviceToRaiseVipLevel(player, shakesPerDay));
        player.pay("gold", priceOf(times));
        // Gives the packs of each threshold that these shakes reach or pass. Going from 3 to 13
        // shakes passes 5 and 10 and brings 1 + 1 packs; the next shake brings none, because 13 is
        // already beyond both.
        for (const auto& [count, packs] : PACKS_BY_SHAKES)
            if (season.isRunning() && shakesToday() < count && shakesToday() + times >= count)
                addToField(savedData, "packs", packs);
        // Raises today's count and passes the new total on to the ranking.
        setShakes(player, day, addToField(todayData, "shakes", times));
        player.recordDeed(Deed::ShookMoneyTree, 0, times);
        // Draws the number of successes in `times` independent tries, so ten shakes bring between
        // 0 and 10 stars, one on average.
        const int stars = std::binomial_distribution(times, STAR_CHANCE)(randomGenerator());
        // The bonus was fixed when this object was built, so the new count cannot change the
        // silver of the shakes that caused it.
        player.add("silver", times * silverPerShake());
        player.add("star_num", stars);
        return successReply({{"silver", times * silverPerShake()}, {"star", stars}});
    }

    const Server& server;
    const Season& season;
    Player& player;
    const int day;
    /// How many percent more silver the tree brings today.
    const int bonus;
    // savedData keeps the unopened packs from day to day. todayData holds the number of shakes and
    // whether the levy was claimed, which apply to one day only.
    Value savedData, todayData;
};

}  // namespace

void moneyTree(Server& server) {
    // Unopened packs count as rewards left, since they stay in the player's data until he opens
    // them.
    const Season season = addActivity(server, {.type = ActivityType::MONEY_TREE,
                                               .firstWeekday = 0,
                                               .days = 3,
                                               .pageDaysAfterEnd = 4,
                                               .hasRewardsLeft = [](const Season&, Player& player) {
                                                   return player.own("moneyTree")["packs"].toInt() > 0;
                                               }});
    // The lambda keeps its own copy of the season, because the local variable ends with this
    // function while the handlers stay in use. Tree only refers to that copy.
    const auto on =
        objectHandlers(server, [&server, season](Player& player) { return Tree(server, season, player); });
    on(SilverMinCmd::GET_MINE_SILVER, &Tree::treeReply);
    on(SilverMinCmd::MINE_COLLECTION, &Tree::shakeOnce);
    on(SilverMinCmd::TEN_MINE_COLLECTION, &Tree::shakeTenTimes);
    on(LevyCmd::COLLECTION_TYPE, &Tree::levyReply);
    on(LevyCmd::COLLECTION, &Tree::claimLevy);
    on(LevyActivityCmd::OPEN_COLL_COUNT, &Tree::rankingReply);
    on(LevyActivityCmd::OPEN_COLL_PACKAGE, &Tree::openPacks);
}

}  // namespace localserver
