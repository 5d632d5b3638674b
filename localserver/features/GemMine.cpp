// The gem mine, an activity. The player can hire eight miners a day, one after the other. Each miner costs
// more than the last one and finds more gold.
#include "engine/text/Characters.h"
#include "game/net/cmd/AdventureCmd.h"
#include "localserver/Activities.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/people/SimulatedPlayers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Investments.h"

namespace localserver {

using game::AdventureCmd;

namespace {

// Lets a player send one miner at a time into the mine and collect the gold when the digging time
// is over. A Mine object is made from the player's data when a request is handled. hire() takes
// the payment and saves the miner under "dig", mineReply() shows the state, and collect() pays the
// gold and removes "dig", which makes room for the next miner. The count of hires belongs to the
// day, but the miner stays until he is collected. The announcements are shared by all players.
constexpr int GEM_DIG_SECONDS = 10 * 60;
constexpr std::size_t MAX_ANNOUNCEMENTS = 12;

struct Hire {
    bool costsSilver;
    int price;
    /// The gold that the miner finds.
    int foundGold;
};
// The position is the number of hires already made that day, and it is saved with a hired miner.
// So a new order would also change what waiting miners pay out. All eight cost 2000 silver and
// 3070 gold and bring 3260 gold.
constexpr Hire HIRES[] = {{true, 2000, 10},  {false, 20, 25},   {false, 50, 60},   {false, 100, 115},
                          {false, 200, 220}, {false, 400, 430}, {false, 800, 840}, {false, 1500, 1560}};
constexpr int MAX_HIRES_PER_DAY = std::size(HIRES);

// The name is escaped because it is placed inside markup.
std::string announcementOf(const std::string& name, int gold) {
    return "<font color='#7FD0FF'>" + escaped(name) + "</font> 的矿工挖出了 <font color='#FFD800'>" +
           std::to_string(gold) + "</font> 元宝！";
}

class Mine {
public:
    Mine(const Server& server, const Season& season, Player& player, std::deque<std::string>& announcements)
        : server(server),
          season(season),
          player(player),
          announcements(announcements),
          savedData(player.own("gemMine")),
          todayData(ownToday(server, player, "gemMine")) {}

    // The price and the gold in the reply are those of the hired miner or, if there is none, of the next one.
    Value mineReply() {
        // After the eighth hire the count is 8, but the last index is 7. Without the limit, this
        // would read past the table once that miner is collected.
        const Hire& hire = HIRES[isMinerHired() ? savedData["dig"]["hire"].toInt()
                                                : std::min(hiresToday(), MAX_HIRES_PER_DAY - 1)];
        return successReply({{"act_left_time", season.isRunning() ? season.secondsLeft() : 0},
                             {"lord_consume_type", hire.costsSilver ? "S" : "G"},
                             {"lord_consume", hire.price},
                             {"lord_get_type", "G"},
                             {"lord_get", hire.foundGold},
                             {"announce_list", std::vector(announcements.begin(), announcements.end())},
                             {"lord_time", MAX_HIRES_PER_DAY - hiresToday()},
                             {"status", isMinerHired() ? 1 : 0},
                             {"flag", isMinerDone() ? 1 : 0},
                             {"give_gold", isMinerDone() ? hire.foundGold : 0}});
    }

    Value hire() {
        refuseIf(!season.isRunning(), "活动已经结束");
        refuseIf(isMinerHired(), "矿工还在矿洞里");
        // This check also keeps the index in the next line inside the table.
        refuseIf(hiresToday() >= MAX_HIRES_PER_DAY, "今日雇佣次数已用完");
        const Hire& next = HIRES[hiresToday()];
        const UserField currency = next.costsSilver ? UserField("silver") : "gold";
        invest(player, currency, next.price);
        // Save the index before the count grows: the first miner gets 0, and the count then
        // becomes 1. The index is kept with the miner because the count starts again each day. A
        // third miner collected on the next day still brings 60 gold.
        savedData.set("dig", {{"hire", hiresToday()}, {"endsAt", secondsNow(server) + GEM_DIG_SECONDS}});
        addToField(todayData, "hired");
        return mineReply();
    }

    void collect() {
        // The season isn't checked here, so that a miner can still be collected after its end.
        refuseIf(!isMinerDone(), "还没有可以领取的收获");
        const int gold = HIRES[savedData["dig"]["hire"].toInt()].foundGold;
        savedData.remove("dig");
        player.add("gold", gold);
        // One entry in and one out: the list keeps its length, with the newest first.
        announcements.push_front(announcementOf(player.name(), gold));
        announcements.pop_back();
    }

private:
    int hiresToday() const { return todayData["hired"].toInt(); }
    bool isMinerHired() const { return savedData.has("dig"); }
    // A miner who is done still counts as hired until he is collected, so he blocks the next hire.
    bool isMinerDone() const {
        return isMinerHired() &&
               secondsUntil(server, savedData["dig"]["endsAt"].toInt(), GEM_DIG_SECONDS) == 0;
    }

    const Server& server;
    const Season& season;
    Player& player;
    std::deque<std::string>& announcements;
    Value savedData, todayData;
};

}  // namespace

void gemMine(Server& server) {
    // A player who hires a miner on the last evening still needs the page to collect the gold. So it stays
    // open for him until the next season begins.
    const Season season = addActivity(server, {.type = ActivityType::GEM_MINE,
                                               .firstWeekday = 1,
                                               .days = 3,
                                               .pageDaysAfterEnd = 4,
                                               .hasRewardsLeft = [](const Season&, Player& player) {
                                                   // True even while the miner is still digging, not
                                                   // just when the gold is ready.
                                                   return player.own("gemMine").has("dig");
                                               }});
    // The handlers keep this list alive after this function returns. It isn't saved, so each start
    // of the server fills it again.
    const auto announcements = std::make_shared<std::deque<std::string>>();
    // Steps of three through the eight hires mix the amounts: 10, 115, 840, 25 and so on, with a
    // repeat only after eight entries. There must be at least one simulated player, because the
    // index is taken modulo their number.
    for (std::size_t index = 0; index < MAX_ANNOUNCEMENTS; ++index)
        announcements->push_back(announcementOf(simulatedPlayers()[index % simulatedPlayers().size()].name,
                                                HIRES[index * 3 % std::size(HIRES)].foundGold));
    const auto on = objectHandlers(server, [&server, season, announcements](Player& player) {
        return Mine(server, season, player, *announcements);
    });
    on(AdventureCmd::OPEN_LORD_MINE, &Mine::mineReply);
    on(AdventureCmd::HIRE_LORD, &Mine::hire);
    on(AdventureCmd::GET_LORD_REWARD, &Mine::collect);
}

}  // namespace localserver
