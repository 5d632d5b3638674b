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

constexpr int EXCHANGE_EVENT = 26, EXCHANGE_AT_THE_WEEKEND = 47, GOLD_A_POINT = 10, EXCHANGE_POINTS = 20,
              EXCHANGE_ITEM = 1111078;
// After every GOLD_PER_BOX gold that a player spends, he gets a box, which he can open within BOX_SECONDS. He
// can choose the luxury box instead of the common one if he has topped up since then.
constexpr int GOLD_A_BOX = 500, BOX_SECONDS = 2 * 60 * 60, COMMON = 1, LUXURY = 2;
constexpr double WATCH_SECONDS = 3;
const std::vector<int> COMMON_BOX{1111071, 1111058, 1111109, 1111075};
const std::vector<int> LUXURY_BOX{1111072, 1111060, 1111108, 1111111, 1111078, 1111088, 1111089, 1111084};

int goldSpent(Player& player) {
    return player.own("spent")["gold"].toInt();
}

// Returns the player's points that he has not exchanged yet.
int pointsOf(Player& player) {
    return goldSpent(player) / GOLD_A_POINT - player.own("exchange")["used"].toInt();
}

Value showExchange(Player& player) {
    return done({{"card_point", pointsOf(player)},
                 {"change_point", EXCHANGE_POINTS},
                 {"change_item", EXCHANGE_ITEM},
                 {"ngold", GOLD_A_POINT}});
}

Value exchange(const Server& server, Player& player) {
    if (!isSunday(server))
        return result(0, "兑换只在每周日开放，积分会为您保留");
    if (pointsOf(player) < EXCHANGE_POINTS)
        return result(0, "积分不足");
    if (!Bag(player).hasRoomFor(EXCHANGE_ITEM))
        return result(0, Bag::FULL);
    player.own("exchange").set("used", player.own("exchange")["used"].toInt() + EXCHANGE_POINTS);
    player.addItem(EXCHANGE_ITEM, 1);
    return result(1, "兑换成功，物品已放入背包");
}

int secondsLeft(const Server& server, Player& player) {
    return std::max(0, player.own("box")["ends"].toInt() - secondsNow(server));
}

// Returns true if the player has topped up since he got the box.
bool hasPaid(Player& player) {
    return static_cast<int>(paymentsOf(player).size()) > player.own("box")["payments"].toInt();
}

// Tells the client that something about the box has changed. The client then requests the box.
void tellBox(Player& player) {
    const Value change = Value::object({{"type", "box_consume"}, {"value", 1}});
    player.push(game::SceneCmd::PUSH_DEST, game::SceneCmd::UPDATE_USER_INFO,
                Value::object({{"list", Value::array({change})}}));
}

// Gives the player a box if he has spent enough gold since the last one, and has no box now.
void offerBoxIfEarned(Server& server, Player& player) {
    Value box = player.own("box");
    if (secondsLeft(server, player) > 0 || goldSpent(player) - box["spent"].toInt() < GOLD_A_BOX)
        return;
    box.set("spent", goldSpent(player));
    box.set("payments", paymentsOf(player).size());
    box.set("ends", secondsNow(server) + BOX_SECONDS);
    server.players.save(player);
    tellBox(player);
}

constexpr const char* NO_BOX = "宝箱已经打开或已过期";

Value showBox(const Server& server, Player& player) {
    if (secondsLeft(server, player) == 0)
        return refused(NO_BOX);
    return done({{"icommon", COMMON_BOX},
                 {"igood", LUXURY_BOX},
                 {"has_pay", hasPaid(player) ? 1 : 0},
                 {"ctime", secondsLeft(server, player)}});
}

Value openBox(const Server& server, Player& player, int kind) {
    if (secondsLeft(server, player) == 0 || (kind != COMMON && kind != LUXURY))
        return result(0, NO_BOX);
    if (kind == LUXURY && !hasPaid(player))
        return result(0, "充值任意金额后才能打开豪华宝箱");
    player.own("box").remove("ends");
    for (const int item : kind == LUXURY ? LUXURY_BOX : COMMON_BOX)
        player.addItem(item, 1);
    tellBox(player);
    return result(1);
}

}  // namespace

void spending(Server& server) {
    // The exchange is listed all week, so that players see their points grow. The client knows it under two
    // types: one from Monday to Thursday, and one from Friday to Sunday.
    offerActivity(server, {.type = EXCHANGE_EVENT, .firstDay = 0, .days = 4});
    offerActivity(server, {.type = EXCHANGE_AT_THE_WEEKEND, .firstDay = 4, .days = 3});
    server.on(BuyoneCmd::DEST, BuyoneCmd::BUY_ONE_GIVE_ONE, showExchange);
    server.on(BuyoneCmd::DEST, BuyoneCmd::CHANGE_TWO_FOR_ONE,
              [&](Player& player) { return exchange(server, player); });

    server.on(SmithyCmd::DEST, SmithyCmd::BUY_BOX_CONSUME,
              [&](Player& player) { return showBox(server, player); });
    server.on(SmithyCmd::DEST, SmithyCmd::GET_BOX_CONSUME_REWARD, [&](Player& player, const Value& request) {
        return openBox(server, player, request["ctype"].toInt());
    });
    server.every(WATCH_SECONDS, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline())
                offerBoxIfEarned(server, *player);
    });
}

}  // namespace localserver
