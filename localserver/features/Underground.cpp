// The underground city. Each player digs for treasures on floors of his own. A weekly ranking counts the
// floors that each player has completed.
#include "engine/core/RandomGenerator.h"
#include "game/controls/Adventures.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/records/downCity/DigRules.h"
#include "game/records/downCity/DownCityBoxValue.h"
#include "game/records/downCity/DownCityTenAwardData.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Privileges.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::AdventureFlag;
using game::DigRules;
using game::DownCityCmd;
using Cell = game::DownCityBoxValue;

namespace {

constexpr int FLOOR_COLUMNS = Cell::COLUMNS, FLOOR_ROWS = Cell::ROWS,
              FLOOR_CELLS = FLOOR_COLUMNS * FLOOR_ROWS;
constexpr int DIGS_PER_DAY = 50, REWARDED_DIG_RANKS = 10;
constexpr const char* UNDERGROUND_KEY = "underground";
/// Nobody can dig in the last two minutes before a new day of the underground city begins at 4:00.
constexpr int RESET_START_MINUTE = 3 * 60 + 58, RESET_END_MINUTE = 4 * 60;
constexpr const char* NO_DIGS_MESSAGE = "挖掘次数已用完";
constexpr const char* RESETTING_MESSAGE = "地下王陵马上进行重置，暂时不能进行挖宝";

// The items that can lie on a floor, common ones first. The deeper the floor, the more of them are possible.
constexpr int TREASURE_ITEMS[] = {Item::SMALL_RATION,    Item::RATION,           Item::EXPERIENCE_PACK,
                                  Item::STONE_1,         Item::DEMON_POTION,     Item::TOMB_SCROLL,
                                  Item::GUILD_DUMPLINGS, Item::GOLD_PACK_TICKET, Item::BRONZE_CUP,
                                  Item::DEMON_BLOOD,     Item::DEMON_BONE};

// Returns a random number from 0 up to `number` - 1.
int randomBelow(int number) {
    return std::uniform_int_distribution(0, number - 1)(randomGenerator());
}

bool isResetting(const Server& server) {
    return server.minutesOfDay() >= RESET_START_MINUTE && server.minutesOfDay() < RESET_END_MINUTE;
}

/// Builds a new floor. Each of its cells is an object with `bt`, the kind of the cell. A treasure also has
/// `rct`, `rid` and `rnum`: the type, the id and the number of its reward.
class FloorBuilder {
public:
    explicit FloorBuilder(int floor) : floor(floor) {
        for (int cell = 0; cell < FLOOR_CELLS; ++cell)
            cells.append({{"bt", Cell::EMPTY}});
    }

    Value build() {
        layStone(Cell::BIG_STONE, 3);
        for (int stone = randomBelow(3); stone > 0; --stone)
            layStone(Cell::MIDDLE_STONE, 2);
        for (int stone = 2 + randomBelow(3); stone > 0; --stone)
            layStone(Cell::STONE, 1);
        hideContent({{"bt", Cell::BOX}});
        hideContent({{"bt", Cell::KEY}});
        hideContent({{"bt", Cell::TREASURE}, {"rct", "S"}, {"rid", 0}, {"rnum", 500 + 250 * floor}});
        hideContent({{"bt", Cell::TREASURE}, {"rct", "G"}, {"rid", 0}, {"rnum", 2 + floor}});
        const int itemKinds = std::min<int>(std::size(TREASURE_ITEMS), 4 + floor / 2);
        for (int item = std::min(6, 2 + floor / 3); item > 0; --item)
            hideContent({{"bt", Cell::TREASURE},
                         {"rct", "item"},
                         {"rid", TREASURE_ITEMS[randomBelow(itemKinds)]},
                         {"rnum", 1 + randomBelow(3)}});
        return cells;
    }

private:
    // Lays a stone of `size` times `size` cells at a random position, but only if all cells there are free.
    void layStone(int kind, int size) {
        const int corner =
            randomBelow(FLOOR_ROWS - size + 1) * FLOOR_COLUMNS + randomBelow(FLOOR_COLUMNS - size + 1);
        std::vector<int> covered;
        for (int part = 0; part < size * size; ++part)
            covered.push_back(corner + part / size * FLOOR_COLUMNS + part % size);
        if (std::ranges::all_of(covered, [&](int cell) { return isFree(cell); }))
            for (const int cell : covered)
                cells[cell].set("bt", kind);
    }
    // Puts something into a random free cell.
    void hideContent(ReplyFields content) {
        int cell;
        do
            cell = randomBelow(FLOOR_CELLS);
        while (!isFree(cell));
        cells.setItem(cell, Value::object(content));
    }
    bool isFree(int cell) const { return cells[cell]["bt"].toInt() == Cell::EMPTY; }

    const int floor;
    Value cells = Value::array();
};

// The floor on which a player digs today.
class DigSite {
public:
    DigSite(const Server& server, Player& player)
        : player(player),
          weekNumber(weekStartingAtFour(server)),
          todayData(ownSinceFour(server, player, "underground")),
          weekData(player.own("underground")) {
        if (!todayData.has("cells"))
            enterFloor(1);
    }

    Value floorReply() {
        Value visibleCells = Value::array(), treasures = Value::array();
        for (int cell = 0; cell < FLOOR_CELLS; ++cell) {
            const Value content = cells()[cell];
            if (isStone(content) || isDug(content))
                visibleCells.append({{"pos", cell + 1},
                                     {"bt", content["bt"]},
                                     {"rid", content["rid"]},
                                     {"rct", content["rct"]}});
            if (content["bt"].toInt() == Cell::TREASURE)
                treasures.append({{"rat", content["rct"].text() == "item" ? 3 : 1},
                                  {"rct", content["rct"]},
                                  {"rid", content["rid"]},
                                  {"rnum", content["rnum"]},
                                  {"rget", isDug(content) ? 1 : 0}});
        }
        Value rewardRows = Value::array();
        for (const Value& reward : floorRewards())
            rewardRows.append({{"ct", reward["type"]}, {"id", reward["id"]}, {"num", reward["num"]}});
        return successReply({{"buy_num", todayData["bought"].toInt()},
                             {"dig_num", digsLeft()},
                             {"listinfo", visibleCells},
                             {"last_pos", todayData["last"].toInt()},
                             {"point", todayData["hints"].toInt()},
                             {"floor", floor()},
                             {"box_flag", isFound(Cell::BOX) ? 1 : 0},
                             {"key_flag", isFound(Cell::KEY) ? 1 : 0},
                             {"explan", directionHint()},
                             {"rewardinfo", treasures},
                             {"floor_reward", rewardRows}});
    }

    Value digCell(int position) {
        Value cell = position < 1 ? Value() : cells()[position - 1];
        refuseIf(cell.isNone() || isStone(cell) || isDug(cell), "这里不能挖掘");
        refuseIf(digsLeft() <= 0, NO_DIGS_MESSAGE);
        addToField(todayData, "dug");
        player.recordDeed(Deed::DugUnderground);
        cell.set("dug", true);
        todayData.set("last", position);
        return giveFoundReward(cell);
    }

    Value goToNextFloor() {
        refuseIf(!isFound(Cell::BOX) || !isFound(Cell::KEY), "找到宝箱和钥匙后才能进入下一层");
        const Value rewards = floorRewards();
        addRewards(player, rewards);
        Value rewardRows = Value::array();
        for (const Value& reward : rewards)
            rewardRows.append({{"ct", reward["type"]}, {"id", reward["id"]}, {"num", reward["num"]}});
        enterFloor(floor() + 1);
        setScore(player, UNDERGROUND_KEY, weekNumber, addToField(weekData, "floors"));
        return successReply({{"rewardinfo", rewardRows}});
    }

    // Sells the position of the nearest treasure. If the player has not dug there since he paid for a
    // position, he gets the same one again, because he may have lost the reply.
    Value buyHint() {
        const int boughtPosition = todayData["hinted"].toInt();
        if (boughtPosition != 0 && !isDug(cells()[boughtPosition - 1]))
            return successReply({{"position", boughtPosition}});
        const int treasure = nearestTreasure();
        refuseIf(treasure < 0, "本层已经没有宝物了");
        // Without digs, the position may be useless, because the next day begins on a new floor.
        refuseIf(digsLeft() <= 0, NO_DIGS_MESSAGE);
        player.pay("gold", DigRules::hintPrice(floor(), todayData["hints"].toInt()));
        addToField(todayData, "hints");
        todayData.set("hinted", treasure + 1);
        return successReply({{"position", treasure + 1}});
    }

    void buyDigs() {
        const int purchases = todayData["bought"].toInt();
        refuseIf(purchases >= DigRules::maxDailyPurchases(player.number("vip_lv")),
                 "今日购买次数已用完" + adviceToRaiseVipLevel(player, DigRules::maxDailyPurchases));
        player.pay("gold", DigRules::purchasePrice(purchases));
        addToField(todayData, "bought");
    }

private:
    int floor() const { return todayData["floor"].toInt(); }
    Value cells() const { return todayData["cells"]; }
    int digsLeft() const {
        return DIGS_PER_DAY + DigRules::DIGS_PER_PURCHASE * todayData["bought"].toInt() -
               todayData["dug"].toInt();
    }
    static bool isDug(const Value& cell) { return cell["dug"].toBool(); }
    static bool isStone(const Value& cell) { return cell["bt"].toInt() >= Cell::STONE; }
    // The box and the key count as treasures, too.
    static bool isTreasure(const Value& cell) { return cell["bt"].toInt() != Cell::EMPTY && !isStone(cell); }
    bool isFound(int cellType) const {
        return std::ranges::any_of(
            cells(), [&](const Value& cell) { return cell["bt"].toInt() == cellType && isDug(cell); });
    }

    void enterFloor(int floor) {
        todayData.set("floor", floor);
        todayData.set("cells", FloorBuilder(floor).build());
        for (const char* field : {"last", "hints", "hinted"})
            todayData.set(field, 0);
    }

    Value floorRewards() const {
        return Value::array({createReward("S", 1000 * floor()),
                             createReward("item", 1 + floor() / 5, TREASURE_ITEMS[floor() % 5])});
    }

    // Gives the player what he has found in this cell, and returns the reply. A box contains one of three
    // rewards.
    Value giveFoundReward(const Value& cell) {
        const int cellType = cell["bt"].toInt();
        Value reward;
        if (cellType == Cell::BOX)
            reward =
                std::array{createReward("item", 2, TREASURE_ITEMS[randomBelow(4)]),
                           createReward("item", 3, randomBelow(2) ? Item::DEMON_BONE : Item::DEMON_BLOOD),
                           createReward("G", 10 + 2 * floor())}[randomBelow(3)];
        else if (cellType == Cell::TREASURE)
            reward = createReward(cell["rct"].text(), cell["rnum"].toInt(), cell["rid"].toInt());
        if (reward.isNone())
            return successReply({{"ptype", cellType}});
        addRewards(player, Value::array({reward}));
        const bool isItem = reward["type"].text() == "item";
        return successReply({{"ptype", cellType},
                             {"reward",
                              {{"at", isItem ? 3 : 1},
                               {"ct", reward["type"]},
                               {"id", reward["id"]},
                               {"num", reward["num"]}}}});
    }

    // Returns the cell of the treasure that is nearest to the last dug cell, or -1 if all treasures are
    // found.
    int nearestTreasure() const {
        const int lastCell = std::max(0, todayData["last"].toInt() - 1);
        const auto distance = [&](int cell) {
            return std::hypot(cell % FLOOR_COLUMNS - lastCell % FLOOR_COLUMNS,
                              cell / FLOOR_COLUMNS - lastCell / FLOOR_COLUMNS);
        };
        int nearest = -1;
        for (int cell = 0; cell < FLOOR_CELLS; ++cell)
            if (isTreasure(cells()[cell]) && !isDug(cells()[cell]))
                if (nearest < 0 || distance(cell) < distance(nearest))
                    nearest = cell;
        return nearest;
    }

    // Returns a sentence that tells the player in which direction the nearest treasure lies. Before his first
    // dig on the floor, it is "".
    std::string directionHint() const {
        const int treasure = nearestTreasure(), lastCell = todayData["last"].toInt() - 1;
        if (treasure < 0)
            return "本层已经没有宝物了";
        if (lastCell < 0)
            return "";
        // "正东" means exactly east, in the same row. A treasure anywhere between north and east is in the
        // north-east.
        constexpr const char* DIRECTIONS[3][3] = {
            {"西北", "正北", "东北"}, {"正西", "", "正东"}, {"西南", "正南", "东南"}};
        const auto signOf = [](int difference) { return (difference > 0) - (difference < 0); };
        const int down = signOf(treasure / FLOOR_COLUMNS - lastCell / FLOOR_COLUMNS),
                  right = signOf(treasure % FLOOR_COLUMNS - lastCell % FLOOR_COLUMNS);
        return std::string("宝物就在") + DIRECTIONS[1 + down][1 + right] + "方向";
    }

    Player& player;
    const int weekNumber;
    Value todayData, weekData;
};

// The ranking -----------------------------------------------------------------------------------------------

/// The ranking of this week. The constructor also rewards the player for the last week in which he completed
/// a floor, if he was among the best and has not been rewarded yet.
class WeeklyRanking {
public:
    WeeklyRanking(Server& server, Player& player)
        : server(server), player(player), savedData(player.own("underground")) {
        const int currentWeek = weekStartingAtFour(server), lastWeek = savedData["week"].toInt();
        if (lastWeek == currentWeek)
            return;
        if (const int floors = savedData["floors"].toInt(); floors > 0) {
            // In older files, the ranking does not contain the player's floors of that week.
            setScore(player, UNDERGROUND_KEY, lastWeek, floors);
            mailReward(rankOf(player.id, rankingOf(lastWeek, DAYS_IN_WEEK)));
        }
        savedData.set("week", currentWeek);
        savedData.set("floors", 0);
    }

    Value rankingReply() {
        const std::vector<RankedPerson> ranking =
            rankingOf(weekStartingAtFour(server), weekdayOf(dayStartingAtFour(server)) + 1);
        Value rows = Value::array();
        for (int index = 0; index < 2 * REWARDED_DIG_RANKS && index < std::ssize(ranking); ++index)
            rows.append({{"order_num", index + 1},
                         {"nickname", ranking[index].name},
                         {"floor", ranking[index].score}});
        return successReply(
            {{"order_list", rows},
             {"self_list",
              {{"self_order", rankOf(player.id, ranking)}, {"floor", savedData["floors"].toInt()}}},
             {"floor_award", Value::array()},
             {"ctime", secondsToNextWeekAtFour(server)}});
    }

private:
    static constexpr int DAYS_IN_WEEK = 7;

    // The simulated players complete a few floors each day.
    std::vector<RankedPerson> rankingOf(int week, int days) const {
        return rankEverybody(
            server, [week](Player& digger) { return scoreOf(digger, UNDERGROUND_KEY, week); },
            [days](const SimulatedPlayer& simulatedPlayer) {
                return (24 - positionAmongSimulated(simulatedPlayer) % 24) * days / 6;
            });
    }

    void mailReward(int rank) {
        if (rank > REWARDED_DIG_RANKS)
            return;
        const auto row = game::DataManager::getDownCityTenAwardById(rank - 1);
        std::vector<Attachment> items;
        for (const std::string& award : row->award) {
            const std::size_t bar = award.find('|');
            items.push_back({AttachmentKind::Item, Value(award.substr(bar + 1)).toInt(),
                             Value(award.substr(0, bar)).toInt()});
        }
        sendLetters(
            server, player,
            {.title = "地下王陵排行奖励", .text = "恭喜你在地下王陵的周排行中获得" + row->rank + "！"},
            items);
    }

    Server& server;
    Player& player;
    Value savedData;
};

}  // namespace

void underground(Server& server) {
    const auto on = objectHandlers(server, [&server](Player& player) {
        WeeklyRanking(server, player);
        refuseIf(isResetting(server), RESETTING_MESSAGE);
        return DigSite(server, player);
    });
    on(DownCityCmd::OPEN_DOWNCITY, &DigSite::floorReply);
    on(DownCityCmd::DIG_PLAZA, &DigSite::digCell, "pos");
    on(DownCityCmd::ENTER_NEXT, &DigSite::goToNextFloor);
    on(DownCityCmd::CUR_POINT, &DigSite::buyHint);
    on(DownCityCmd::BUY_TIMES, &DigSite::buyDigs);
    server.on(DownCityCmd::GET_PLAZA_ORDER,
              [&server](Player& player) { return WeeklyRanking(server, player).rankingReply(); });

    server.on.onEnter([&server](Player& player) { WeeklyRanking(server, player); });
    decideAdventureFlag(server, AdventureFlag::DOWN_CITY, [&server](Player&, int flag) {
        return isResetting(server) ? AdventureFlag::RESETTING : flag;
    });
    server.callEvery(10, [&server, wasResetting = false]() mutable {
        if (const bool before = std::exchange(wasResetting, isResetting(server)); before || !wasResetting)
            return;
        const Value adventure = {{"type", AdventureFlag::DOWN_CITY}, {"value", AdventureFlag::RESETTING}};
        server.pushToAll(DownCityCmd::RESET, {{"list", Value::array({adventure})}});
    });
}

}  // namespace localserver
