#include "localserver/player/Payments.h"

#include "game/manager/DataManager.h"
#include "game/records/common/VipAwardData.h"
#include "game/records/common/VipData.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/Kept.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

using game::DataManager;

namespace {

// The reward table counts silver in units of 10,000.
constexpr int WAN = 10000;

Attachment attachmentOf(const game::BaseAwardData& gift) {
    if (gift.type == "S")
        return {Attached::Silver, gift.num * WAN};
    return {gift.type == "2" ? Attached::Card : Attached::Item, gift.num, gift.id};
}

void mailGifts(Server& server, Player& player, int level) {
    std::vector<Attachment> gifts;
    for (const auto* table : {&DataManager::vipCardMap, &DataManager::vipAwardMap})
        if (const auto found = table->find(level); found != table->end())
            for (const auto& gift : found->second->item_Arr)
                gifts.push_back(attachmentOf(*gift));
    const std::string vip = "VIP" + std::to_string(level);
    post(server, player, {.title = vip + "礼包", .text = "恭喜主公成为" + vip + "，请收下这份礼物！"}, gifts);
}

}  // namespace

std::vector<Payment> paymentsOf(Player& player) {
    std::vector<Payment> payments;
    const Value kept = player.own("payments")["list"];
    for (const Value& entry : kept)
        payments.push_back({entry["gold"].toInt(), entry["day"].toInt()});
    return payments;
}

int paidSince(Player& player, int day) {
    int sum = 0;
    for (const Payment& payment : paymentsOf(player))
        sum += payment.day >= day ? payment.gold : 0;
    return sum;
}

int paidDuring(const Season& season, Player& player) {
    return paidSince(player, season.firstDay()) - paidSince(player, season.firstDay() + season.length());
}

void recordPayment(Player& player, Payment payment) {
    listIn(player.own("payments"), "list")
        .append(Value::object({{"gold", payment.gold}, {"day", payment.day}}));
    player.add("vip_point", payment.gold);
}

void hearPayments(Player& player) {
    player.own("payments").remove("isUnheard");
    player.own("payments").remove("isMissed");
}

void promote(Server& server, Player& player) {
    Value vip = player.own("vip");
    int earned = 0;
    for (const auto& [level, row] : DataManager::vipInfoMap)
        if (player.number("vip_point") >= row->money)
            earned = level;
    if (earned > player.number("vip_lv"))
        player.set("vip_lv", earned);
    for (int level = vip["gifted"].toInt() + 1; level <= earned; ++level) {
        mailGifts(server, player, level);
        vip.set("gifted", level);
        // The letters are already in the file. Save the new level at once, so that a restart does not send
        // them again.
        server.players.save(player);
    }
}

}  // namespace localserver
