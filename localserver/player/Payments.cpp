/*
 * Keeps the list of a player's payments, sums them up by day, and derives his VIP level from his
 * points. A payment goes through recordPayment() first; updateVipLevel() then reads the points
 * that it added. The level that the client shows and the last level whose rewards were sent are
 * stored apart, as "vip_lv" and "gifted".
 */
#include "localserver/player/Payments.h"

#include "game/manager/DataManager.h"
#include "game/records/common/VipAwardData.h"
#include "game/records/common/VipData.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Mailbox.h"
#include "localserver/player/SavedData.h"

namespace localserver {

using game::DataManager;

namespace {

// The reward table counts silver in units of 10,000.
constexpr int SILVER_UNIT = 10000;

// Type "S" is silver, so a `num` of 5 becomes 50,000. Type "2" is a card, and other types count as
// items.
Attachment attachmentOf(const game::BaseAwardData& reward) {
    if (reward.type == "S")
        return {AttachmentKind::Silver, reward.num * SILVER_UNIT};
    return {reward.type == "2" ? AttachmentKind::Card : AttachmentKind::Item, reward.num, reward.id};
}

void sendVipRewards(Server& server, Player& player, int level) {
    std::vector<Attachment> attachments;
    for (const auto* table : {&DataManager::vipCardMap, &DataManager::vipAwardMap})
        if (const auto found = table->find(level); found != table->end())
            for (const auto& reward : found->second->item_Arr)
                attachments.push_back(attachmentOf(*reward));
    const std::string vip = "VIP" + std::to_string(level);
    sendLetters(server, player, {.title = vip + "奖励", .text = "恭喜主公成为" + vip + "，请收下这份礼物！"},
                attachments);
}

}  // namespace

std::vector<Payment> paymentsOf(Player& player) {
    std::vector<Payment> payments;
    const Value savedPayments = player.own("payments")["list"];
    for (const Value& entry : savedPayments)
        payments.push_back({entry["gold"].toInt(), entry["day"].toInt()});
    return payments;
}

int goldBoughtSince(Player& player, int day) {
    int sum = 0;
    for (const Payment& payment : paymentsOf(player))
        sum += payment.day >= day ? payment.gold : 0;
    return sum;
}

// Takes the sum from the day after the season away from the sum since its start. A season of 3
// days from day 10 counts days 10 to 12: since(10) - since(13).
int goldBoughtDuring(const Season& season, Player& player) {
    return goldBoughtSince(player, season.firstDay()) -
           goldBoughtSince(player, season.firstDay() + season.dayCount());
}

void recordPayment(Player& player, Payment payment) {
    listIn(player.own("payments"), "list").append({{"gold", payment.gold}, {"day", payment.day}});
    player.add("vip_point", payment.gold);
}

void markPaymentsSeen(Player& player) {
    player.own("payments").remove("isUnheard");
    player.own("payments").remove("isMissed");
}

// The last row that the points reach wins, so the rows must come in rising order. "vip_lv" is
// never lowered here. Rewards start after "gifted": with 2 gifted and 5 earned, levels 3, 4 and 5
// each get their letters.
void updateVipLevel(Server& server, Player& player) {
    Value vip = player.own("vip");
    int earnedLevel = 0;
    for (const auto& [level, row] : DataManager::vipInfoMap)
        if (player.number("vip_point") >= row->money)
            earnedLevel = level;
    if (earnedLevel > player.number("vip_lv"))
        player.set("vip_lv", earnedLevel);
    for (int level = vip["gifted"].toInt() + 1; level <= earnedLevel; ++level) {
        sendVipRewards(server, player, level);
        vip.set("gifted", level);
        // The letters are already in the file. Save the new level at once, so that a restart does not send
        // them again.
        server.players.save(player);
    }
}

}  // namespace localserver
