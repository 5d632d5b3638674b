// Buying stamina for gold. StaminaRules decides how often this is possible in a day, and what it costs.
#include "game/net/cmd/MapCmd.h"
#include "game/records/map/CampaignRules.h"
#include "localserver/Server.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Privileges.h"

namespace localserver {

using game::MapCmd;
using game::StaminaRules;

namespace {

int purchasesToday(const Server& server, Player& player) {
    return ownToday(server, player, "stamina")["bought"].toInt();
}

Value buyStamina(const Server& server, Player& player) {
    const int purchases = purchasesToday(server, player), price = StaminaRules::purchasePrice(purchases);
    refuseIf(player.number("order") >= player.number("max_order"), "当前体力已满");
    refuseIf(purchases >= StaminaRules::maxDailyPurchases(player.number("vip_lv")),
             "今日购买次数已用完" + adviceToRaiseVipLevel(player, StaminaRules::maxDailyPurchases));
    player.pay("gold", price);
    addToField(ownToday(server, player, "stamina"), "bought");
    player.add("order", StaminaRules::PER_PURCHASE);
    // The client shows both numbers. It expects the bought stamina as a negative number.
    return {{"result", 1}, {"gold", price}, {"orders", -StaminaRules::PER_PURCHASE}};
}

}  // namespace

void staminaPurchases(Server& server) {
    server.on(MapCmd::PRE_BUY_ORDERS, [&](Player& player) {
        return successReply({{"proc", purchasesToday(server, player)}});
    });
    server.on(MapCmd::BUY_ORESERS, buyStamina);
    server.on(MapCmd::UPDATE_ORDER, [](Player& player) {
        return successReply({{"orders", player.number("order")}});
    });
}

}  // namespace localserver
