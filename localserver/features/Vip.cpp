// The player's VIP level, and the chest that VIPs can open once a day.
#include "game/manager/DataManager.h"
#include "game/net/cmd/VipCmd.h"
#include "game/net/cmd/VipRewardCmd.h"
#include "game/records/common/VipData.h"
#include "game/records/vip/VipInfoData.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Rewards.h"

namespace localserver {

using game::VipCmd;

namespace {

constexpr int MAX_VIP_LEVEL = game::VipInfoData::MAX_LEVEL;
// The silver in the chest of VIP level 1. Level 2 adds twice this amount, level 3 three times this amount,
// and so on.
constexpr int CHEST_SILVER_STEP = 2000;
// The items in the chest. The first number of each pair is the lowest VIP level that gets the item.
constexpr std::pair<int, int> CHEST_ITEMS[] = {
    {3, Item::RATION}, {6, Item::MEDIUM_KEY}, {9, Item::GOLD_PACK_TICKET}};

int vipLevelOf(const Player& player) {
    return std::min(player.number("vip_lv"), MAX_VIP_LEVEL);
}

Value vipLevelReply(Player& player) {
    const int points = player.number("vip_point");
    const int nextLevelPoints =
        game::DataManager::vipInfoMap.at(std::min(vipLevelOf(player) + 1, MAX_VIP_LEVEL))->money;
    return successReply({{"vipInfo",
                          {{"vip_lv", vipLevelOf(player)},
                           {"need_gold", std::max(0, nextLevelPoints - points)},
                           {"need_gold_max", nextLevelPoints},
                           {"point", points},
                           {"get_gift", player.own("vip")["gifted"].toInt()}}}});
}

Value chestRewards(int level) {
    Value rewards = Value::array({createReward("S", CHEST_SILVER_STEP * level * (level + 1) / 2)});
    for (const auto& [minLevel, item] : CHEST_ITEMS)
        if (level >= minLevel)
            rewards.append(createReward("item", 1, item));
    return rewards;
}

VipCmd::ChestState chestState(const Server& server, Player& player) {
    if (vipLevelOf(player) <= 0)
        return VipCmd::NO_VIP;
    return player.own("vip")["chest"].toInt() == today(server) ? VipCmd::CHEST_EMPTIED : VipCmd::CHEST_FULL;
}

Value chestsReply(const Server& server, Player& player) {
    Value rows = Value::array();
    for (int level = 1; level <= MAX_VIP_LEVEL; ++level)
        rows.append({{"vip_lv", level}, {"reward", chestRewards(level)}});
    return successReply(
        {{"listVip", rows}, {"vip_lv", vipLevelOf(player)}, {"is_get", chestState(server, player)}});
}

void openChest(const Server& server, Player& player) {
    if (const VipCmd::ChestState state = chestState(server, player); state != VipCmd::CHEST_FULL)
        refuse(state == VipCmd::NO_VIP ? "您当前还不是VIP" : "今日奖励已领取");
    player.own("vip").set("chest", today(server));
    addRewards(player, chestRewards(vipLevelOf(player)));
}

}  // namespace

void vip(Server& server) {
    server.on(VipCmd::VIP_INFO, vipLevelReply);
    server.on(game::VipRewardCmd::VIP_INFO, vipLevelReply);
    server.on(VipCmd::DAY_VIP_INFO, chestsReply);
    server.on(VipCmd::GET_DAY_REWARD, openChest);
}

}  // namespace localserver
