// What a player gets for spending gold: points, which he can exchange on Sundays, and sometimes a box with
// items.
#include "game/net/cmd/BuyoneCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/SmithyCmd.h"
#include "localserver/Activities.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Bag.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::BuyoneCmd;
using game::SmithyCmd;

namespace {

constexpr int GOLD_PER_POINT = 10, POINTS_PER_ITEM = 20, EXCHANGE_ITEM = Item::GOLD_PACK_TICKET;
// A player gets a box when he has spent at least GOLD_PER_BOX gold since the last one, and has no box now. He
// can open it within BOX_SECONDS. If he has topped up since he got the box, he can choose the luxury box
// instead of the common one.
constexpr int GOLD_PER_BOX = 500, BOX_SECONDS = 2 * 60 * 60;
constexpr double CHECK_INTERVAL_SECONDS = 3;
const std::vector<int> COMMON_BOX_ITEMS{Item::RATION, Item::STONE_2, Item::COMMON_KEY, Item::COIN_PURSE};
const std::vector<int> LUXURY_BOX_ITEMS{Item::FEAST,           Item::STONE_4,           Item::LUXURY_BOX,
                                        Item::LUXURY_KEY,      Item::GOLD_PACK_TICKET,  Item::PACK_VOUCHER,
                                        Item::EXPERIENCE_PACK, Item::LARGE_RED_ENVELOPE};

int goldSpent(Player& player) {
    return player.own("spent")["gold"].toInt();
}

// Returns the player's points that he has not exchanged yet.
int pointsOf(Player& player) {
    return goldSpent(player) / GOLD_PER_POINT - player.own("exchange")["used"].toInt();
}

Value exchangeReply(Player& player) {
    return successReply({{"card_point", pointsOf(player)},
                         {"change_point", POINTS_PER_ITEM},
                         {"change_item", EXCHANGE_ITEM},
                         {"ngold", GOLD_PER_POINT}});
}

Value exchangePoints(const Server& server, Player& player) {
    refuseIf(!isSunday(server), "兑换只在每周日开放，积分会为您保留");
    refuseIf(pointsOf(player) < POINTS_PER_ITEM, "积分不足");
    refuseIf(!Bag(player).hasSpaceFor(EXCHANGE_ITEM), Bag::NO_SPACE_MESSAGE);
    player.own("exchange").set("used", player.own("exchange")["used"].toInt() + POINTS_PER_ITEM);
    player.addItem(EXCHANGE_ITEM, 1);
    return result(1, "兑换成功，物品已放入背包");
}

int boxSecondsLeft(const Server& server, Player& player) {
    return secondsUntil(server, player.own("box")["ends"].toInt(), BOX_SECONDS);
}

// Returns true if the player has topped up since he got the box.
bool hasToppedUp(Player& player) {
    return static_cast<int>(paymentsOf(player).size()) > player.own("box")["payments"].toInt();
}

// Tells the client that something about the box has changed. The client then requests the box.
void pushBoxChange(Player& player) {
    const Value change = {{"type", "box_consume"}, {"value", 1}};
    player.push(game::SceneCmd::UPDATE_USER_INFO, {{"list", Value::array({change})}});
}

// Gives the player a box if he has spent enough gold since the last one, and has no box now.
void offerBoxIfEarned(Server& server, Player& player) {
    Value box = player.own("box");
    if (boxSecondsLeft(server, player) > 0 || goldSpent(player) - box["spent"].toInt() < GOLD_PER_BOX)
        return;
    box.set("spent", goldSpent(player));
    box.set("payments", paymentsOf(player).size());
    box.set("ends", secondsNow(server) + BOX_SECONDS);
    server.players.save(player);
    pushBoxChange(player);
}

constexpr const char* NO_BOX_MESSAGE = "宝箱已经打开或已过期";

Value boxReply(const Server& server, Player& player) {
    refuseIf(boxSecondsLeft(server, player) == 0, NO_BOX_MESSAGE);
    return successReply({{"icommon", COMMON_BOX_ITEMS},
                         {"igood", LUXURY_BOX_ITEMS},
                         {"has_pay", hasToppedUp(player) ? 1 : 0},
                         {"ctime", boxSecondsLeft(server, player)}});
}

void openBox(const Server& server, Player& player, int kind) {
    refuseIf(boxSecondsLeft(server, player) == 0 ||
                 (kind != SmithyCmd::COMMON_BOX && kind != SmithyCmd::LUXURY_BOX),
             NO_BOX_MESSAGE);
    refuseIf(kind == SmithyCmd::LUXURY_BOX && !hasToppedUp(player), "充值任意金额后才能打开豪华宝箱");
    player.own("box").remove("ends");
    for (const int item : kind == SmithyCmd::LUXURY_BOX ? LUXURY_BOX_ITEMS : COMMON_BOX_ITEMS)
        player.addItem(item, 1);
    pushBoxChange(player);
}

}  // namespace

void spending(Server& server) {
    // The exchange is listed all week, so that players see their points grow. The client knows it under two
    // types: one from Monday to Thursday, and one from Friday to Sunday.
    addActivity(server, {.type = ActivityType::POINT_EXCHANGE, .firstWeekday = 0, .days = 4});
    addActivity(server, {.type = ActivityType::WEEKEND_EXCHANGE, .firstWeekday = 4, .days = 3});
    server.on(BuyoneCmd::BUY_ONE_GIVE_ONE, exchangeReply);
    server.on(BuyoneCmd::CHANGE_TWO_FOR_ONE, exchangePoints);

    server.on(SmithyCmd::BUY_BOX_CONSUME, boxReply);
    server.on(SmithyCmd::GET_BOX_CONSUME_REWARD, openBox, "ctype");
    server.callEvery(CHECK_INTERVAL_SECONDS, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                offerBoxIfEarned(server, *player);
    });
}

}  // namespace localserver
