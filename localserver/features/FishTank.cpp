// The aquarium. The player buys young fish and sells them for silver when they are grown. Each fish is saved
// with the time at which it will be grown.
#include "game/net/cmd/FishCmd.h"
#include "game/records/common/AdventureFlag.h"
#include "game/records/fish/FishData.h"
#include "localserver/Desk.h"
#include "localserver/player/Days.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::FishCmd;

namespace {

// The number of fish in the aquarium, and the number that a player can buy in a day.
constexpr std::size_t ROOM = 10;
constexpr int FRY_A_DAY = 30;

struct Kind {
    int fid;
    const char* name;
    int price;
    bool isForGold;
    int minutes;
    // In silver.
    int proceeds;
};

constexpr Kind KINDS[] = {{3001, "青鱼", 200, false, 5, 400},    {3002, "神仙鱼", 500, false, 15, 1200},
                          {3003, "河豚", 1200, false, 30, 2800}, {3004, "鲨鱼", 20, true, 40, 12000},
                          {3005, "章鱼", 50, true, 50, 32000},   {3006, "鲸鱼", 120, true, 60, 80000}};

const Kind* kindOf(const Value& fish) {
    const Kind* kind = std::ranges::find(KINDS, fish["fid"].toInt(), &Kind::fid);
    return kind == std::end(KINDS) ? nullptr : kind;
}

Value kinds() {
    Value all = Value::array();
    for (const Kind& kind : KINDS)
        all.append(Value::object({{"fid", kind.fid},
                                  {"fname", kind.name},
                                  {"bmoney", kind.price},
                                  {"btype", kind.isForGold ? "G" : "S"},
                                  {"ctime", kind.minutes * 60},
                                  {"sellprice", kind.proceeds}}));
    return all;
}

class Tank {
public:
    Tank(const Server& server, Player& player)
        : player(player),
          now(secondsNow(server)),
          today(ownToday(server, player, "aquarium")),
          shoal(listIn(player.own("aquarium"), "fish")) {}

    Value state() const {
        Value told = Value::array();
        for (const Value& fish : shoal)
            told.append(
                Value::object({{"pid", fish["pid"]}, {"fid", fish["fid"]}, {"ctime", timeLeft(fish)}}));
        return done({{"fishInfoVO", told}});
    }

    Value record() const {
        return done({{"fishNum", today["bought"].toInt()},
                     {"silver", today["silver"].toInt()},
                     {"top_num", FRY_A_DAY}});
    }

    bool hasRipeFish() const {
        return std::ranges::any_of(shoal, [this](const Value& fish) { return timeLeft(fish) == 0; });
    }

    Value buy(const Kind* kind) {
        if (!kind)
            return refused("没有这种鱼苗");
        if (shoal.size() >= ROOM)
            return refused("水族箱已满");
        if (today["bought"].toInt() >= FRY_A_DAY)
            return refused("今日养鱼数量已达上限");
        const char* currency = kind->isForGold ? "gold" : "silver";
        if (!player.spend(currency, kind->price))
            return refused(tooLittle(currency));
        addTo(today, "bought");
        player.did(Deed::BoughtFish);
        shoal.append(Value::object({{"pid", addTo(player.own("aquarium"), "last")},
                                    {"fid", kind->fid},
                                    {"ripeAt", now + kind->minutes * 60}}));
        return state();
    }

    Value sell(int pid, bool isAll) {
        int proceeds = 0;
        for (std::size_t place = shoal.size(); place-- > 0;)
            if (const Value fish = shoal[place];
                timeLeft(fish) == 0 && (isAll || fish["pid"].toInt() == pid)) {
                proceeds += kindOf(fish)->proceeds;
                shoal.removeItem(place);
            }
        if (proceeds == 0)
            return refused("没有成熟的鱼！");
        player.add("silver", proceeds);
        addTo(today, "silver", proceeds);
        return state();
    }

    // Pays gold, so that the fish with this `pid` is grown at once. Without a `pid`, all fish are.
    Value feed(std::optional<int> pid) {
        std::vector<Value> fed;
        int price = 0;
        for (const Value& fish : shoal)
            if (!pid || fish["pid"].toInt() == *pid) {
                fed.push_back(fish);
                price += game::fodderPrice(timeLeft(fish));
            }
        if (price == 0)
            return refused("没有需要喂养的鱼");
        if (!player.spend("gold", price))
            return refused(tooLittle("gold"));
        for (Value& fish : fed)
            fish.set("ripeAt", now);
        return state();
    }

private:
    int timeLeft(const Value& fish) const {
        return std::max(0, Value(fish["ripeAt"].toInt64() - now).toInt());
    }

    Player& player;
    const std::int64_t now;
    Value today;
    Value shoal;
};

}  // namespace

void fishTank(Server& server) {
    const auto on = desk(server, FishCmd::DEST, [&server](Player& player) { return Tank(server, player); });
    on(FishCmd::FISH_BOX_LIST, [](Tank& tank) {
        Value reply = tank.state();
        reply.set("baseFishInfoVO", kinds());
        return reply;
    });
    on(FishCmd::BUY_FISH, [](Tank& tank, const Value& request) { return tank.buy(kindOf(request)); });
    on(FishCmd::SELL_FISH, [](Tank& tank, const Value& request) {
        return tank.sell(request["pid"].toInt(), request["is_bat"].toInt() == 1);
    });
    on(FishCmd::CHECK_FISH_OUT, &Tank::record);
    on(FishCmd::FEED_SPEED_UP,
       [](Tank& tank, const Value& request) { return tank.feed(request["pid"].toInt()); });
    on(FishCmd::ONE_KEY_MATURE, [](Tank& tank) { return tank.feed({}); });
    markAdventure(server, game::AdventureFlag::FISH,
                  [&server](Player& player) { return Tank(server, player).hasRipeFish(); });
}

}  // namespace localserver
