// The growth fund. The player buys it once. When he reaches certain levels, he can claim gold. All these
// rewards together are five times the price.
#include "game/net/cmd/FundCmd.h"
#include "game/records/fund/FundData.h"
#include "localserver/Server.h"
#include "localserver/player/Investments.h"
#include "localserver/player/Welfare.h"

namespace localserver {

using game::FundCmd;
using game::FundData;

namespace {

constexpr int FUND_PRICE = 250;
// The gold that the player can claim, by the level that he needs.
const std::map<int, int> FUND_GOLD_BY_LEVEL{{10, 100}, {20, 150}, {30, 200}, {40, 200}, {50, 250}, {60, 350}};

bool hasBoughtFund(Player& player) {
    return player.own("fund").has("taken");
}

int fundStatusOf(Player& player, int level) {
    if (player.own("fund")["taken"].has(std::to_string(level)))
        return FundData::STATUS_GAIN;
    return hasBoughtFund(player) && player.number("level") >= level ? FundData::STATUS_OPEN
                                                                    : FundData::STATUS_MISS;
}

Value fundReply(Player& player) {
    Value rows = Value::array();
    for (const auto& [level, gold] : FUND_GOLD_BY_LEVEL)
        rows.append({{"gold", gold}, {"level", level}, {"status", fundStatusOf(player, level)}});
    return {{"buy", FUND_PRICE}, {"get", hasBoughtFund(player) ? 1 : 0}, {"list", rows}};
}

Value buyFund(Player& player) {
    refuseIf(hasBoughtFund(player), "您已经购买过成长基金");
    invest(player, "gold", FUND_PRICE);
    player.own("fund").set("taken", Value::object());
    return result(1, "成长基金购买成功");
}

Value claimFundLevel(Player& player, int level) {
    refuseIf(!hasBoughtFund(player), "请先购买成长基金");
    const int status = fundStatusOf(player, level);
    refuseIf(!FUND_GOLD_BY_LEVEL.contains(level) || status != FundData::STATUS_OPEN,
             status == FundData::STATUS_GAIN ? "这份奖励已经领取" : "等级还不够");
    player.own("fund")["taken"].set(std::to_string(level), true);
    player.add("gold", FUND_GOLD_BY_LEVEL.at(level));
    return result(1, "获得" + std::to_string(FUND_GOLD_BY_LEVEL.at(level)) + "元宝");
}

// Shows the fund with a badge in the welfare window, or hides it if the player has claimed all of its gold.
void updateWelfare(Player& player) {
    const bool isPaidOut = player.own("fund")["taken"].members().size() == FUND_GOLD_BY_LEVEL.size();
    setWelfareState(player, WelfareEntry::Fund, isPaidOut ? 0 : 1);
}

}  // namespace

void fund(Server& server) {
    server.on.onEnter(updateWelfare);
    server.on(FundCmd::GROW_OPEN_TREASURE, fundReply);
    server.on(FundCmd::GET_GROW_TREASURE, [](Player& player, const Value& request) {
        return request["type"].toInt() == FundCmd::BUY ? buyFund(player)
                                                       : claimFundLevel(player, request["level"].toInt());
    });
}

}  // namespace localserver
