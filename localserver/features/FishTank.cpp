// The aquarium. The player buys young fish and sells them for silver when they are grown. Each fish is saved
// with the time at which it will be grown.
#include "game/controls/Adventures.h"
#include "game/net/cmd/FishCmd.h"
#include "game/records/fish/FishData.h"
#include "localserver/ObjectHandlers.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Deeds.h"

namespace localserver {

using game::FishCmd;

namespace {

// The maximum number of fish in the aquarium, and the maximum number that a player can buy in a day.
constexpr std::size_t MAX_FISH = 10;
constexpr int MAX_FISH_PER_DAY = 30;

struct FishKind {
    int fid;
    const char* name;
    int price;
    bool costsGold;
    int growthMinutes;
    // The silver that the player gets for a grown fish.
    int salePrice;
};

constexpr FishKind FISH_KINDS[] = {
    {3001, "青鱼", 200, false, 5, 400},    {3002, "神仙鱼", 500, false, 15, 1200},
    {3003, "河豚", 1200, false, 30, 2800}, {3004, "鲨鱼", 20, true, 40, 12000},
    {3005, "章鱼", 50, true, 50, 32000},   {3006, "鲸鱼", 120, true, 60, 80000}};

const FishKind* fishKindOf(const Value& fish) {
    const FishKind* kind = std::ranges::find(FISH_KINDS, fish["fid"].toInt(), &FishKind::fid);
    return kind == std::end(FISH_KINDS) ? nullptr : kind;
}

Value listFishKinds() {
    Value entries = Value::array();
    for (const FishKind& kind : FISH_KINDS)
        entries.append({{"fid", kind.fid},
                        {"fname", kind.name},
                        {"bmoney", kind.price},
                        {"btype", kind.costsGold ? "G" : "S"},
                        {"ctime", kind.growthMinutes * 60},
                        {"sellprice", kind.salePrice}});
    return entries;
}

class Tank {
public:
    Tank(const Server& server, Player& player)
        : server(server),
          player(player),
          todayData(ownToday(server, player, "aquarium")),
          fishList(listIn(player.own("aquarium"), "fish")) {}

    Value tankReply() const {
        Value entries = Value::array();
        for (const Value& fish : fishList)
            entries.append({{"pid", fish["pid"]}, {"fid", fish["fid"]}, {"ctime", secondsLeft(fish)}});
        return successReply({{"fishInfoVO", entries}});
    }

    Value statisticsOfToday() const {
        return successReply({{"fishNum", todayData["bought"].toInt()},
                             {"silver", todayData["silver"].toInt()},
                             {"top_num", MAX_FISH_PER_DAY}});
    }

    bool hasGrownFish() const {
        return std::ranges::any_of(fishList, [this](const Value& fish) { return secondsLeft(fish) == 0; });
    }

    Value buy(const FishKind* kind) {
        refuseIf(!kind, "没有这种鱼苗");
        // Check this limit first. Otherwise, a player might pay for fodder to make space, and then read that he
        // can't buy more fish today.
        refuseIf(todayData["bought"].toInt() >= MAX_FISH_PER_DAY, "今日养鱼数量已达上限");
        refuseIf(fishList.size() >= MAX_FISH, "水族箱已满");
        const UserField currency = kind->costsGold ? UserField("gold") : "silver";
        player.pay(currency, kind->price);
        addToField(todayData, "bought");
        player.recordDeed(Deed::BoughtFish);
        fishList.append({{"pid", addToField(player.own("aquarium"), "last")},
                         {"fid", kind->fid},
                         {"ripeAt", secondsNow(server) + kind->growthMinutes * 60}});
        return tankReply();
    }

    Value sell(int pid, bool sellsAll) {
        int silver = 0;
        for (std::size_t index = fishList.size(); index-- > 0;)
            if (const Value fish = fishList[index];
                secondsLeft(fish) == 0 && (sellsAll || fish["pid"].toInt() == pid)) {
                silver += fishKindOf(fish)->salePrice;
                fishList.removeItem(index);
            }
        refuseIf(silver == 0, "没有成熟的鱼！");
        player.add("silver", silver);
        addToField(todayData, "silver", silver);
        return tankReply();
    }

    // Pays gold, so that the fish with this `pid` is grown at once. Without a `pid`, this applies to all
    // fish.
    Value feed(std::optional<int> pid) {
        std::vector<Value> fishToFeed;
        int price = 0;
        for (const Value& fish : fishList)
            if (!pid || fish["pid"].toInt() == *pid) {
                fishToFeed.push_back(fish);
                price += game::fodderPrice(secondsLeft(fish));
            }
        refuseIf(price == 0, "没有需要喂养的鱼");
        player.pay("gold", price);
        for (Value& fish : fishToFeed)
            fish.set("ripeAt", secondsNow(server));
        return tankReply();
    }

private:
    int secondsLeft(const Value& fish) const {
        return secondsUntil(server, fish["ripeAt"].toInt(), fishKindOf(fish)->growthMinutes * 60);
    }

    const Server& server;
    Player& player;
    Value todayData;
    Value fishList;
};

}  // namespace

void fishTank(Server& server) {
    const auto on = objectHandlers<Tank>(server);
    on(FishCmd::FISH_BOX_LIST, [](Tank& tank) {
        Value reply = tank.tankReply();
        reply.set("baseFishInfoVO", listFishKinds());
        return reply;
    });
    on(FishCmd::BUY_FISH, [](Tank& tank, const Value& request) { return tank.buy(fishKindOf(request)); });
    on(FishCmd::SELL_FISH, [](Tank& tank, const Value& request) {
        return tank.sell(request["pid"].toInt(), request["is_bat"].toInt() == 1);
    });
    on(FishCmd::CHECK_FISH_OUT, &Tank::statisticsOfToday);
    on(FishCmd::FEED_SPEED_UP,
       [](Tank& tank, const Value& request) { return tank.feed(request["pid"].toInt()); });
    on(FishCmd::ONE_KEY_MATURE, [](Tank& tank) { return tank.feed({}); });
    addAdventureBadge(server, game::AdventureFlag::FISH,
                      [&server](Player& player) { return Tank(server, player).hasGrownFish(); });
}

}  // namespace localserver
