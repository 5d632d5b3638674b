// The gem mine. The player can hire eight miners a day, one after the other. Each miner costs more than the
// last one and finds more gold.
#include "engine/text/Characters.h"
#include "game/net/cmd/AdventureCmd.h"
#include "localserver/Activities.h"
#include "localserver/people/Others.h"
#include "localserver/player/Days.h"
#include "localserver/player/Stakes.h"

namespace localserver {

using game::AdventureCmd;

namespace {

constexpr int MINE_EVENT = 25, DIG_SECONDS = 10 * 60;
constexpr std::size_t NEWS = 12;

struct Hire {
    bool isForSilver;
    int price;
    /// The gold that the miner finds.
    int yield;
};
constexpr Hire HIRES[] = {{true, 2000, 10},  {false, 20, 25},   {false, 50, 60},   {false, 100, 115},
                          {false, 200, 220}, {false, 400, 430}, {false, 800, 840}, {false, 1500, 1560}};
constexpr int HIRES_A_DAY = std::size(HIRES);

std::string newsOf(const std::string& name, int gold) {
    return "<font color='#7FD0FF'>" + escaped(name) + "</font> 的矿工挖出了 <font color='#FFD800'>" +
           std::to_string(gold) + "</font> 元宝！";
}

class Mine {
public:
    Mine(const Server& server, const Season& season, Player& player, std::deque<std::string>& news)
        : season(season),
          player(player),
          news(news),
          now(secondsNow(server)),
          kept(player.own("gemMine")),
          today(ownToday(server, player, "gemMine")) {}

    // The price and the gold in the reply are those of the hired miner or, if there is none, of the next one.
    Value state() {
        const Hire& hire =
            HIRES[isHired() ? kept["dig"]["hire"].toInt() : std::min(hired(), HIRES_A_DAY - 1)];
        return done({{"act_left_time", season.isRunning() ? season.secondsLeft() : 0},
                     {"lord_consume_type", hire.isForSilver ? "S" : "G"},
                     {"lord_consume", hire.price},
                     {"lord_get_type", "G"},
                     {"lord_get", hire.yield},
                     {"announce_list", std::vector(news.begin(), news.end())},
                     {"lord_time", HIRES_A_DAY - hired()},
                     {"status", isHired() ? 1 : 0},
                     {"flag", isDug() ? 1 : 0},
                     {"give_gold", isDug() ? hire.yield : 0}});
    }

    Value hire() {
        if (!season.isRunning())
            return refused("活动已经结束");
        if (isHired())
            return refused("矿工还在矿洞里");
        if (hired() >= HIRES_A_DAY)
            return refused("今日雇佣次数已用完");
        const Hire& next = HIRES[hired()];
        const char* currency = next.isForSilver ? "silver" : "gold";
        if (!stake(player, currency, next.price))
            return refused(tooLittle(currency));
        kept.set("dig", Value::object({{"hire", hired()}, {"endsAt", now + DIG_SECONDS}}));
        addTo(today, "hired");
        return state();
    }

    Value collect() {
        if (!isDug())
            return refused("还没有可以领取的收获");
        const int gold = HIRES[kept["dig"]["hire"].toInt()].yield;
        kept.remove("dig");
        player.add("gold", gold);
        news.push_front(newsOf(player.name(), gold));
        news.pop_back();
        return done();
    }

private:
    int hired() const { return today["hired"].toInt(); }
    bool isHired() const { return kept.has("dig"); }
    bool isDug() const { return isHired() && now >= kept["dig"]["endsAt"].toInt64(); }

    const Season& season;
    Player& player;
    std::deque<std::string>& news;
    const std::int64_t now;
    Value kept, today;
};

}  // namespace

void gemMine(Server& server) {
    // A player who hires a miner on the last evening can collect the gold until the next season begins.
    const Season season = offerActivity(
        server, {.type = MINE_EVENT,
                 .firstDay = 1,
                 .days = 3,
                 .daysAfter = 4,
                 .isOwed = [](const Season&, Player& player) { return player.own("gemMine").has("dig"); }});
    const auto news = std::make_shared<std::deque<std::string>>();
    for (std::size_t line = 0; line < NEWS; ++line)
        news->push_back(
            newsOf(others()[line % others().size()].name, HIRES[line * 3 % std::size(HIRES)].yield));
    for (const auto& [cmd, answer] : {std::pair(AdventureCmd::OPEN_LORD_MINE, &Mine::state),
                                      {AdventureCmd::HIRE_LORD, &Mine::hire},
                                      {AdventureCmd::GET_LORD_REWARD, &Mine::collect}})
        server.on(AdventureCmd::DEST, cmd, [&server, season, news, answer = answer](Player& player) {
            return (Mine(server, season, player, *news).*answer)();
        });
}

}  // namespace localserver
