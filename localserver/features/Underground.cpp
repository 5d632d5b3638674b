// The underground city. Each player digs for treasures on floors of his own. A weekly ranking counts the
// floors that each player has completed.
#include "engine/core/Chance.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/DownCityCmd.h"
#include "game/records/common/AdventureFlag.h"
#include "game/records/downCity/DigRules.h"
#include "game/records/downCity/DownCityBoxValue.h"
#include "game/records/downCity/DownCityTenAwardData.h"
#include "localserver/Desk.h"
#include "localserver/people/Ranking.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Gifts.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::AdventureFlag;
using game::DigRules;
using game::DownCityCmd;
using Cell = game::DownCityBoxValue;

namespace {

constexpr int COLUMNS = Cell::COLUMNS, ROWS = Cell::ROWS, CELLS = COLUMNS * ROWS;
constexpr int DIGS_A_DAY = 50, PLACES = 10;
constexpr const char* RANKING = "underground";
/// Nobody can dig in the last two minutes before a new day of the underground city begins at 4:00.
constexpr int RESET_FROM = 3 * 60 + 58, RESET_UNTIL = 4 * 60;
constexpr const char* RESETTING = "地下王陵马上进行重置，暂时不能进行挖宝";

// The item after this one is demon bone. Both are materials for demonizing cards.
constexpr int DEMON_BLOOD = 1111222;
// The items that can lie on a floor, common ones first. The deeper the floor, the more of them are possible.
constexpr int FINDS[] = {1111198, 1111071, 1111089, 1111057,     1111103,        1111194,
                         1111104, 1111078, 1111217, DEMON_BLOOD, DEMON_BLOOD + 1};

// Returns a random number from 0 up to `number` - 1.
int among(int number) {
    return std::uniform_int_distribution(0, number - 1)(chance());
}

bool isResetting(const Server& server) {
    return server.minutesOfDay() >= RESET_FROM && server.minutesOfDay() < RESET_UNTIL;
}

/// Builds a new floor. Each of its cells is an object with `bt`, the kind of the cell. A treasure also has
/// `rct`, `rid` and `rnum`: the type, the id and the number of its reward.
class Builder {
public:
    explicit Builder(int floor) : floor(floor) {
        for (int cell = 0; cell < CELLS; ++cell)
            cells.append(Value::object({{"bt", Cell::EMPTY}}));
    }

    Value build() {
        layStone(Cell::BIG_STONE, 3);
        for (int stone = among(3); stone > 0; --stone)
            layStone(Cell::MIDDLE_STONE, 2);
        for (int stone = 2 + among(3); stone > 0; --stone)
            layStone(Cell::STONE, 1);
        hide({{"bt", Cell::BOX}});
        hide({{"bt", Cell::KEY}});
        hide({{"bt", Cell::TREASURE}, {"rct", "S"}, {"rid", 0}, {"rnum", 500 + 250 * floor}});
        hide({{"bt", Cell::TREASURE}, {"rct", "G"}, {"rid", 0}, {"rnum", 2 + floor}});
        const int kinds = std::min<int>(std::size(FINDS), 4 + floor / 2);
        for (int item = std::min(6, 2 + floor / 3); item > 0; --item)
            hide({{"bt", Cell::TREASURE},
                  {"rct", "item"},
                  {"rid", FINDS[among(kinds)]},
                  {"rnum", 1 + among(3)}});
        return cells;
    }

private:
    // Lays a stone of `size` times `size` cells at a random position, but only if all cells there are free.
    void layStone(int status, int size) {
        const int corner = among(ROWS - size + 1) * COLUMNS + among(COLUMNS - size + 1);
        std::vector<int> covered;
        for (int part = 0; part < size * size; ++part)
            covered.push_back(corner + part / size * COLUMNS + part % size);
        if (std::ranges::all_of(covered, [&](int cell) { return isFree(cell); }))
            for (const int cell : covered)
                cells[cell].set("bt", status);
    }
    // Puts something into a random free cell.
    void hide(Fields content) {
        int cell;
        do
            cell = among(CELLS);
        while (!isFree(cell));
        cells.setItem(cell, Value::object(content));
    }
    bool isFree(int cell) const { return cells[cell]["bt"].toInt() == Cell::EMPTY; }

    const int floor;
    Value cells = Value::array();
};

// The floor on which a player digs today.
class Dig {
public:
    Dig(const Server& server, Player& player)
        : player(player),
          weekNumber(eventWeek(server)),
          today(ownEventDay(server, player, "underground")),
          week(player.own("underground")) {
        if (!today.has("cells"))
            enter(1);
    }

    Value state() {
        Value known = Value::array(), treasures = Value::array();
        for (int cell = 0; cell < CELLS; ++cell) {
            const Value here = cells()[cell];
            if (isStone(here) || isDug(here))
                known.append(Value::object(
                    {{"pos", cell + 1}, {"bt", here["bt"]}, {"rid", here["rid"]}, {"rct", here["rct"]}}));
            if (here["bt"].toInt() == Cell::TREASURE)
                treasures.append(Value::object({{"rat", here["rct"].text() == "item" ? 3 : 1},
                                                {"rct", here["rct"]},
                                                {"rid", here["rid"]},
                                                {"rnum", here["rnum"]},
                                                {"rget", isDug(here) ? 1 : 0}}));
        }
        Value reward = Value::array();
        for (const Value& gift : nextReward())
            reward.append(Value::object({{"ct", gift["type"]}, {"id", gift["id"]}, {"num", gift["num"]}}));
        return done({{"buy_num", today["bought"].toInt()},
                     {"dig_num", digsLeft()},
                     {"listinfo", known},
                     {"last_pos", today["last"].toInt()},
                     {"point", today["hints"].toInt()},
                     {"floor", floor()},
                     {"box_flag", isFound(Cell::BOX) ? 1 : 0},
                     {"key_flag", isFound(Cell::KEY) ? 1 : 0},
                     {"explan", hint()},
                     {"rewardinfo", treasures},
                     {"floor_reward", reward}});
    }

    Value dig(int position) {
        Value cell = position < 1 ? Value() : cells()[position - 1];
        if (cell.isNone() || isStone(cell) || isDug(cell))
            return refused("这里不能挖掘");
        if (digsLeft() <= 0)
            return refused("挖掘次数已用完");
        addTo(today, "dug");
        player.did(Deed::DugUnderground);
        cell.set("dug", true);
        today.set("last", position);
        return found(cell);
    }

    Value descend() {
        if (!isFound(Cell::BOX) || !isFound(Cell::KEY))
            return refused("找到宝箱和钥匙后才能进入下一层");
        const Value rewards = nextReward();
        give(player, rewards);
        Value told = Value::array();
        for (const Value& gift : rewards)
            told.append(Value::object({{"ct", gift["type"]}, {"id", gift["id"]}, {"num", gift["num"]}}));
        enter(floor() + 1);
        setMerit(player, RANKING, weekNumber, addTo(week, "floors"));
        return done({{"rewardinfo", told}});
    }

    // Sells the position of the nearest treasure. If the player has not dug there since he paid for a
    // position, he gets the same one again, because he may have lost the reply.
    Value sellPosition() {
        const int bought = today["hinted"].toInt();
        if (bought != 0 && !isDug(cells()[bought - 1]))
            return done({{"position", bought}});
        const int treasure = nearestTreasure();
        if (treasure < 0)
            return refused("本层已经没有宝物了");
        if (!player.spend("gold", DigRules::hintPrice(floor(), today["hints"].toInt())))
            return refused(tooLittle("gold"));
        addTo(today, "hints");
        today.set("hinted", treasure + 1);
        return done({{"position", treasure + 1}});
    }

    Value buyDigs() {
        const int bought = today["bought"].toInt();
        if (bought >= DigRules::purchasesOf(player.number("vip_lv")))
            return result(0, "今日购买次数已用完，提升VIP等级可增加次数");
        if (!player.spend("gold", DigRules::priceAfter(bought)))
            return result(0, tooLittle("gold"));
        addTo(today, "bought");
        return result(1);
    }

private:
    int floor() const { return today["floor"].toInt(); }
    Value cells() const { return today["cells"]; }
    int digsLeft() const {
        return DIGS_A_DAY + DigRules::DIGS_A_PACK * today["bought"].toInt() - today["dug"].toInt();
    }
    static bool isDug(const Value& cell) { return cell["dug"].toBool(); }
    static bool isStone(const Value& cell) { return cell["bt"].toInt() >= Cell::STONE; }
    static bool isTreasure(const Value& cell) { return cell["bt"].toInt() != Cell::EMPTY && !isStone(cell); }
    bool isFound(int what) const {
        return std::ranges::any_of(
            cells(), [&](const Value& cell) { return cell["bt"].toInt() == what && isDug(cell); });
    }

    void enter(int floor) {
        today.set("floor", floor);
        today.set("cells", Builder(floor).build());
        for (const char* ofLastFloor : {"last", "hints", "hinted"})
            today.set(ofLastFloor, 0);
    }

    Value nextReward() const {
        return Value::array({gift("S", 1000 * floor()), gift("item", 1 + floor() / 5, FINDS[floor() % 5])});
    }

    // Gives the player what he has found in this cell, and returns the reply. A box contains one of three
    // rewards.
    Value found(const Value& cell) {
        const int what = cell["bt"].toInt();
        Value reward;
        if (what == Cell::BOX)
            reward = std::array{gift("item", 2, FINDS[among(4)]), gift("item", 3, DEMON_BLOOD + among(2)),
                                gift("G", 10 + 2 * floor())}[among(3)];
        else if (what == Cell::TREASURE)
            reward = gift(cell["rct"].text(), cell["rnum"].toInt(), cell["rid"].toInt());
        if (reward.isNone())
            return done({{"ptype", what}});
        give(player, Value::array({reward}));
        const bool isItem = reward["type"].text() == "item";
        return done({{"ptype", what},
                     {"reward", Value::object({{"at", isItem ? 3 : 1},
                                               {"ct", reward["type"]},
                                               {"id", reward["id"]},
                                               {"num", reward["num"]}})}});
    }

    // Returns the cell of the nearest treasure, or -1 if there is none left.
    int nearestTreasure() const {
        const int from = std::max(0, today["last"].toInt() - 1);
        const auto distance = [&](int cell) {
            return std::hypot(cell % COLUMNS - from % COLUMNS, cell / COLUMNS - from / COLUMNS);
        };
        int nearest = -1;
        for (int cell = 0; cell < CELLS; ++cell)
            if (isTreasure(cells()[cell]) && !isDug(cells()[cell]))
                if (nearest < 0 || distance(cell) < distance(nearest))
                    nearest = cell;
        return nearest;
    }

    // Returns a sentence that tells the player in which direction the nearest treasure lies.
    std::string hint() const {
        const int treasure = nearestTreasure(), from = today["last"].toInt() - 1;
        if (treasure < 0)
            return "本层已经没有宝物了";
        if (from < 0)
            return "";
        constexpr const char* EIGHTHS[] = {"正东", "东南", "正南", "西南", "正西", "西北", "正北", "东北"};
        const double angle =
            std::atan2(treasure / COLUMNS - from / COLUMNS, treasure % COLUMNS - from % COLUMNS);
        const int eighth = static_cast<int>(std::lround(angle / (M_PI / 4)) + 8) % 8;
        return std::string("宝物就在") + EIGHTHS[eighth] + "方向";
    }

    Player& player;
    const int weekNumber;
    Value today, week;
};

// The ranking -----------------------------------------------------------------------------------------------

/// The ranking of this week. The constructor also rewards the player for the last week in which he completed
/// a floor, if he has not been rewarded yet.
class Week {
public:
    Week(Server& server, Player& player) : server(server), player(player), kept(player.own("underground")) {
        const int now = eventWeek(server), last = kept["week"].toInt();
        if (last == now)
            return;
        if (const int floors = kept["floors"].toInt(); floors > 0) {
            // In older files, the ranking does not contain the player's floors of that week.
            setMerit(player, RANKING, last, floors);
            reward(placeOf(player.id, rankingOf(last, WHOLE)));
        }
        kept.set("week", now);
        kept.set("floors", 0);
    }

    Value told() {
        const std::vector<Ranked> all = rankingOf(eventWeek(server), weekdayOf(eventDay(server)) + 1);
        Value rows = Value::array();
        for (int place = 0; place < 2 * PLACES && place < std::ssize(all); ++place)
            rows.append(Value::object(
                {{"order_num", place + 1}, {"nickname", all[place].name}, {"floor", all[place].merit}}));
        return done({{"order_list", rows},
                     {"self_list", Value::object({{"self_order", placeOf(player.id, all)},
                                                  {"floor", kept["floors"].toInt()}})},
                     {"floor_award", Value::array()},
                     {"ctime", secondsToNextEventWeek(server)}});
    }

private:
    static constexpr int WHOLE = 7;

    // The simulated players complete a few floors each day.
    std::vector<Ranked> rankingOf(int week, int days) const {
        return rankEverybody(
            server, [week](Player& one) { return meritOf(one, RANKING, week); },
            [days](const Other& other) { return (24 - orderOf(other) % 24) * days / 6; });
    }

    void reward(int place) {
        if (place > PLACES)
            return;
        const auto row = game::DataManager::getDownCityTenAwardById(place - 1);
        std::vector<Attachment> items;
        for (const std::string& award : row->award) {
            const std::size_t bar = award.find('|');
            items.push_back(
                {Attached::Item, Value(award.substr(bar + 1)).toInt(), Value(award.substr(0, bar)).toInt()});
        }
        post(server, player,
             {.title = "地下王陵排行奖励", .text = "恭喜你在上周的地下王陵排行中获得" + row->rank + "！"},
             items);
    }

    Server& server;
    Player& player;
    Value kept;
};

}  // namespace

void underground(Server& server) {
    using Cmd = DownCityCmd;
    const auto refusal = [&server](Player& player) {
        Week(server, player);
        return isResetting(server) ? refused(RESETTING) : Value();
    };
    const auto on = desk(
        server, Cmd::DEST, [&server](Player& player) { return Dig(server, player); }, refusal);
    on(Cmd::OPEN_DOWNCITY, &Dig::state);
    on(Cmd::DIG_PLAZA, &Dig::dig, "pos");
    on(Cmd::ENTER_NEXT, &Dig::descend);
    on(Cmd::CUR_POINT, &Dig::sellPosition);
    on(Cmd::BUY_TIMES, &Dig::buyDigs);
    server.on(Cmd::DEST, Cmd::GET_PLAZA_ORDER,
              [&server](Player& player) { return Week(server, player).told(); });

    server.on.enter([&server](Player& player) { Week(server, player); });
    flagAdventure(server, AdventureFlag::DOWN_CITY, [&server](Player&, int flag) {
        return isResetting(server) ? AdventureFlag::RESETTING : flag;
    });
    server.every(10, [&server, wasResetting = false]() mutable {
        if (const bool before = std::exchange(wasResetting, isResetting(server)); before || !wasResetting)
            return;
        const Value adventure =
            Value::object({{"type", AdventureFlag::DOWN_CITY}, {"value", AdventureFlag::RESETTING}});
        server.pushAll(Cmd::DEST_PUSH, Cmd::RESET, Value::object({{"list", Value::array({adventure})}}));
    });
}

}  // namespace localserver
