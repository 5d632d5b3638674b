// Paying with real money: the list of articles, the payments that the channel (the shop that sold the game)
// reports, and the month card, which brings gold every day for a month.
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/PayCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/VipRewardCmd.h"
#include "game/records/common/PayData.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::PayData;
using game::SceneCmd;

namespace {

constexpr const char* CATALOGUE = "assets/dataXML/pay.xml";
constexpr std::size_t LONGEST_ORDER = 200;
constexpr int MONTH_DAYS = 30, MONTH_GOLD = 100;
constexpr double UPKEEP_SECONDS = 5;

// The month card ------------------------------------------------------------------------------------------

// Returns for how many days the month card is still valid. 0 if the player has none.
int daysLeft(const Server& server, Player& player) {
    return std::max(0, player.own("monthCard")["ends"].toInt() - today(server));
}

void pushMonthCard(Player& player) {
    const Value state = player.user()["month_reward_data"];
    Value changes = Value::array();
    for (const Value& value : state)
        changes.append(Value::object({{"type", "month_reward_data"}, {"value", value}}));
    player.push(SceneCmd::PUSH_DEST, SceneCmd::UPDATE_USER_INFO, Value::object({{"list", changes}}));
}

// Sends the player the gold for the days on which he has not claimed it. He has paid for every day of the
// month card.
void payMissedDays(Server& server, Player& player) {
    Value card = player.own("monthCard");
    const int ends = card["ends"].toInt(), yesterday = today(server) - 1;
    const int paidUntil = std::max(card["claimed"].toInt(), ends - MONTH_DAYS - 1);
    const int missed = std::min(yesterday, ends - 1) - paidUntil;
    if (ends == 0 || missed <= 0)
        return;
    card.set("claimed", yesterday);
    post(server, player,
         {.title = "月卡奖励",
          .text = "您有" + std::to_string(missed) + "天没有领取月卡元宝，现已补发，请查收。",
          .attachment = {Attached::Gold, missed * MONTH_GOLD}});
}

// Updates the month card's field in the player's record, and pushes it to his client if it has changed. The
// field lists 1 to show the month card in the city, the remaining days, and 1 if the player can buy a month
// card.
void tellMonthCard(Server& server, Player& player) {
    payMissedDays(server, player);
    const int days = daysLeft(server, player);
    const Value state = Value::array({1, days, days == 0 ? 1 : 0});
    if (player.user()["month_reward_data"].items() == state.items())
        return;
    player.user().set("month_reward_data", state);
    pushMonthCard(player);
}

Value claimMonthGold(Server& server, Player& player) {
    Value card = player.own("monthCard");
    if (daysLeft(server, player) == 0)
        return result(0, "您还没有月卡，或月卡已到期");
    if (card["claimed"].toInt() == today(server))
        return result(0, "今日的月卡奖励已经领取");
    post(server, player,
         {.title = "月卡奖励",
          .text = "今日的月卡元宝，请查收。",
          .attachment = {Attached::Gold, MONTH_GOLD}});
    card.set("claimed", today(server));
    return result(1, "今日的月卡奖励已发送到您的邮箱");
}

// Paying --------------------------------------------------------------------------------------------------

std::string catalogue() {
    const Bytes text = Folder::application().read(CATALOGUE).value_or(Bytes());
    return {text.begin(), text.end()};
}

// Returns the article with this price, or null if there is none. The channel reports only the price, not the
// article.
Ref<PayData> offerFor(int price, bool isMonthCard) {
    const XmlDocument document = XmlDocument::parse(catalogue(), CATALOGUE);
    for (const XmlElement& offer : document.root().all("pay"))
        if (offer.integer("pay_price") == price && (offer.integer("isMonthCard") == 1) == isMonthCard)
            return offer.to<PayData>();
    return nullptr;
}

// Tells the client that a payment has arrived. The client compares `serial` with the last one, so that it can
// tell a repeated push from a new payment.
void confirm(Player& player) {
    player.push(game::PayCmd::DEST, game::PayCmd::FINISH_PAY,
                Value::object({{"type", 1}, {"serial", paymentsOf(player).size()}}));
}

/// Adds the gold for this article to the player, and returns the amount. With his first payment, the player
/// gets the paid gold twice.
int credit(Server& server, Player& player, const PayData& offer) {
    const bool isFirst = player.user()["first_pay_flag"]["flag"].toInt() == 0;
    const int gold = offer.pay_value * (isFirst ? 2 : 1) + offer.pay_give;
    if (isFirst)
        player.user().set("first_pay_flag", Value::object({{"model", 1}, {"flag", 1}}));
    player.add("gold", gold);
    recordPayment(player, {offer.pay_value, today(server)});
    if (offer.isMonthCard == 1) {
        payMissedDays(server, player);
        player.own("monthCard").set("ends", today(server) + MONTH_DAYS);
        tellMonthCard(server, player);
    }
    player.own("payments").set("isUnheard", true);
    return gold;
}

// Handles the report of a payment. Its order number begins with the player's id, and ends with 1 for the
// month card, otherwise with 0: "12_1_<unique>_0".
WebAnswer pay(Server& server, const WebRequest& request) {
    const std::string order = request["customInfo"];
    const Ref<Player> player = server.players.byId(Value(order).toInt());
    if (!player || !isPlainText(order, LONGEST_ORDER))
        return {"订单无效", 400};
    // The channel repeats its report until the server confirms it. The file keeps the number of each order
    // together with its gold, so that a repeated report brings no more gold.
    Value paid = player->own("orders");
    const auto receipt = [&]() -> WebAnswer {
        // Do not confirm a payment that cannot be saved: after a restart its gold would be missing. Without a
        // confirmation, the channel reports it again.
        return server.players.save(*player) ? WebAnswer{order} : WebAnswer{"稍后再试", 503};
    };
    if (paid.has(order))
        return receipt();
    const Ref<PayData> offer = offerFor(Value(request["amount"]).toInt(), order.ends_with("_1"));
    if (!offer)
        return {"没有这件商品", 400};
    if (offer->isMonthCard == 1 && daysLeft(server, *player) > 0)
        return {"月卡尚未到期", 400};
    paid.set(order, credit(server, *player, *offer));
    promote(server, *player);
    confirm(*player);
    return receipt();
}

Value tellPayments(Player& player) {
    const std::size_t count = paymentsOf(player).size();
    return result(1, count == 0 ? "还没有到账的充值"
                                : "已到账" + std::to_string(count) + "笔充值，累计" +
                                      std::to_string(player.number("vip_point")) + "元宝");
}

// Confirming payments to the client -------------------------------------------------------------------

// Marks a payment as missed if the client has not confirmed it yet. The next updatePlayer() then tells the
// client again.
void awaitHearing(Player& player) {
    player.own("payments").set("isMissed", player.own("payments")["isUnheard"].toBool());
}

// Repeats the push about a payment until the client has confirmed it.
void keepUp(Server& server, Player& player) {
    tellMonthCard(server, player);
    promote(server, player);
    if (player.own("payments")["isMissed"].toBool())
        confirm(player);
    awaitHearing(player);
}

}  // namespace

void payment(Server& server) {
    server.web.route("/xml/*pay.xml", [](const WebRequest&) { return WebAnswer{catalogue()}; });
    server.web.route("/api/*/pay_api.php", [&](const WebRequest& request) { return pay(server, request); });

    server.on(game::VipRewardCmd::DEST, game::VipRewardCmd::VIP_REFRESH, tellPayments);
    server.on(SceneCmd::MONTH_DEST, SceneCmd::GET_MONTH_REWARD,
              [&](Player& player) { return claimMonthGold(server, player); });
    server.on.enter([&](Player& player) {
        tellMonthCard(server, player);
        awaitHearing(player);
    });
    server.every(UPKEEP_SECONDS, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline() && !paymentsOf(*player).empty())
                keepUp(server, *player);
    });
}

}  // namespace localserver
