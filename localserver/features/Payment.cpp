// Paying with real money: the list of articles, the payments that the channel (the shop that sold the game)
// reports, and the month card, which brings gold every day for a month.
#include "engine/io/Xml.h"
#include "engine/text/Characters.h"
#include "game/net/cmd/PayCmd.h"
#include "game/net/cmd/SceneCmd.h"
#include "game/net/cmd/VipRewardCmd.h"
#include "game/records/common/PayData.h"
#include "game/records/common/UserFirstPayRewardData.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Deeds.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/Payments.h"

namespace localserver {

using game::PayData;
using game::SceneCmd;
using FirstPayment = game::UserFirstPayRewardData;

namespace {

constexpr const char* CATALOGUE_FILE = "assets/dataXML/pay.xml";
constexpr std::size_t MAX_ORDER_LENGTH = 200;
constexpr int MONTH_CARD_DAYS = 30, MONTH_CARD_GOLD = 100;
constexpr double UPDATE_INTERVAL_SECONDS = 5;

// The month card ------------------------------------------------------------------------------------------

// Returns for how many days the month card is still valid. 0 if the player has none.
int monthCardDaysLeft(const Server& server, Player& player) {
    return std::max(0, player.own("monthCard")["ends"].toInt() - today(server));
}

void pushMonthCard(Player& player) {
    const Value state = player.userData()["month_reward_data"];
    Value changes = Value::array();
    for (const Value& value : state)
        changes.append({{"type", "month_reward_data"}, {"value", value}});
    player.push(SceneCmd::UPDATE_USER_INFO, {{"list", changes}});
}

// Sends the player the gold for the days on which he has not claimed it. He has paid for every day of the
// month card.
void sendMissedGold(Server& server, Player& player) {
    Value monthCard = player.own("monthCard");
    const int endDay = monthCard["ends"].toInt(), yesterday = today(server) - 1;
    const int lastClaimedDay = std::max(monthCard["claimed"].toInt(), endDay - MONTH_CARD_DAYS - 1);
    const int missedDays = std::min(yesterday, endDay - 1) - lastClaimedDay;
    if (endDay == 0 || missedDays <= 0)
        return;
    monthCard.set("claimed", yesterday);
    sendLetter(server, player,
               {.title = "月卡奖励",
                .text = "您有" + std::to_string(missedDays) + "天没有领取月卡元宝，现已补发，请查收。",
                .attachment = {AttachmentKind::Gold, missedDays * MONTH_CARD_GOLD}});
}

// Updates the month card in the player's record, and tells his client if it has changed. Also sends the gold
// that he has missed. `month_reward_data` contains three numbers: always 1, so that the city shows the month
// card, then the remaining days, and then 1 if the player can buy a month card, otherwise 0.
void updateMonthCard(Server& server, Player& player) {
    sendMissedGold(server, player);
    const int days = monthCardDaysLeft(server, player);
    const Value state = Value::array({1, days, days == 0 ? 1 : 0});
    if (player.userData()["month_reward_data"].items() == state.items())
        return;
    player.userData().set("month_reward_data", state);
    pushMonthCard(player);
}

Value claimMonthCardGold(Server& server, Player& player) {
    Value monthCard = player.own("monthCard");
    refuseIf(monthCardDaysLeft(server, player) == 0, "您还没有月卡，或月卡已到期");
    refuseIf(monthCard["claimed"].toInt() == today(server), "今日的月卡奖励已经领取");
    sendLetter(server, player,
               {.title = "月卡奖励",
                .text = "今日的月卡元宝，请查收。",
                .attachment = {AttachmentKind::Gold, MONTH_CARD_GOLD}});
    monthCard.set("claimed", today(server));
    return result(1, "今日的月卡奖励已发送到您的邮箱");
}

// Paying --------------------------------------------------------------------------------------------------

std::string readCatalogue() {
    const Bytes text = Folder::application().read(CATALOGUE_FILE).value_or(Bytes());
    return {text.begin(), text.end()};
}

// Returns the article with this price, or null if there is none. The channel reports only the price, not the
// article.
Ref<PayData> articleFor(int price, bool isMonthCard) {
    const XmlDocument document = XmlDocument::parse(readCatalogue(), CATALOGUE_FILE);
    for (const XmlElement& article : document.root().all("pay"))
        if (article.integer("pay_price") == price && (article.integer("isMonthCard") == 1) == isMonthCard)
            return article.to<PayData>();
    return nullptr;
}

// Tells the client that a payment has arrived. The client compares `serial` with the last one, so that it can
// tell a repeated push from a new payment.
void pushConfirmation(Player& player) {
    player.push(game::PayCmd::FINISH_PAY, {{"type", 1}, {"serial", paymentsOf(player).size()}});
}

/// Records a payment for this article. Adds its gold to the player, and returns the amount. With his first
/// payment, the player gets the paid gold twice. If the article is the month card, it becomes valid.
int creditPayment(Server& server, Player& player, const PayData& article) {
    const bool isFirst = player.userData()["first_pay_flag"]["flag"].toInt() == FirstPayment::NOT_PAID;
    const int gold = article.pay_value * (isFirst ? 2 : 1) + article.pay_give;
    if (isFirst) {
        player.userData().set("first_pay_flag", {{"model", 1}, {"flag", FirstPayment::CLAIMABLE}});
        player.recordDeed(Deed::MadeFirstPayment);
    }
    player.add("gold", gold);
    recordPayment(player, {article.pay_value, today(server)});
    if (article.isMonthCard == 1) {
        sendMissedGold(server, player);
        player.own("monthCard").set("ends", today(server) + MONTH_CARD_DAYS);
        updateMonthCard(server, player);
    }
    player.own("payments").set("isUnheard", true);
    return gold;
}

// Handles the report of a payment. Its order number begins with the player's id, and ends with 1 for the
// month card, otherwise with 0: "12_1_<unique>_0".
WebAnswer handlePayment(Server& server, const WebRequest& request) {
    const std::string order = request["customInfo"];
    const Ref<Player> player = server.players.byId(Value(order).toInt());
    if (!player || !isPlainText(order, MAX_ORDER_LENGTH))
        return {"订单无效", 400};
    // The channel repeats its report until the server confirms it. The file keeps the number of each order
    // together with its gold, so that a repeated report brings no more gold.
    Value knownOrders = player->own("orders");
    const auto saveAndConfirm = [&]() -> WebAnswer {
        // Do not confirm a payment that cannot be saved: after a restart its gold would be missing. Without a
        // confirmation, the channel reports it again.
        return server.players.save(*player) ? WebAnswer{order} : WebAnswer{"稍后再试", 503};
    };
    if (knownOrders.has(order))
        return saveAndConfirm();
    const Ref<PayData> article = articleFor(Value(request["amount"]).toInt(), order.ends_with("_1"));
    if (!article)
        return {"没有这件商品", 400};
    if (article->isMonthCard == 1 && monthCardDaysLeft(server, *player) > 0)
        return {"月卡尚未到期", 400};
    knownOrders.set(order, creditPayment(server, *player, *article));
    updateVipLevel(server, *player);
    pushConfirmation(*player);
    return saveAndConfirm();
}

Value paymentsReply(Player& player) {
    const std::size_t count = paymentsOf(player).size();
    return result(1, count == 0 ? "暂无充值到账记录"
                                : "已到账" + std::to_string(count) + "笔充值，累计充值" +
                                      std::to_string(player.number("vip_point")) + "元宝");
}

// Telling the client about payments -----------------------------------------------------------------------

// Saves in `isMissed` whether the client has not reacted to a payment yet. If so, the next call of
// updatePayingPlayer() repeats the push about the payment.
void updateMissedMark(Player& player) {
    player.own("payments").set("isMissed", player.own("payments")["isUnheard"].toBool());
}

// Updates the player's month card and his VIP level. Repeats the push about a payment until the client has
// reacted to it.
void updatePayingPlayer(Server& server, Player& player) {
    updateMonthCard(server, player);
    updateVipLevel(server, player);
    if (player.own("payments")["isMissed"].toBool())
        pushConfirmation(player);
    updateMissedMark(player);
}

}  // namespace

void payment(Server& server) {
    server.web.route("/xml/*pay.xml", [](const WebRequest&) { return WebAnswer{readCatalogue()}; });
    server.web.route("/api/*/pay_api.php",
                     [&](const WebRequest& request) { return handlePayment(server, request); });

    server.on(game::VipRewardCmd::VIP_REFRESH, paymentsReply);
    server.on(SceneCmd::GET_MONTH_REWARD, claimMonthCardGold);
    server.on.onEnter([&](Player& player) {
        updateMonthCard(server, player);
        updateMissedMark(player);
    });
    server.callEvery(UPDATE_INTERVAL_SECONDS, [&server] {
        for (const Ref<Player>& player : server.players.all())
            if (player->isOnline() && !paymentsOf(*player).empty())
                updatePayingPlayer(server, *player);
    });
}

}  // namespace localserver
