// Gift codes, and the two activities for them. Each player can use each code once.
#include <algorithm>
#include <cctype>

#include "game/net/cmd/ActivityCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"

namespace localserver {

using game::ActivityCmd;

namespace {

// The first activity announces the codes. On the page of the second one, the player types a code.

// What a code brings. `card` is the id of a card.
struct CodeReward {
    const char* code;
    int gold = 0, silver = 0, card = 0;
};
constexpr CodeReward CODE_REWARDS[] = {{.code = "TAOYUAN", .gold = 100, .silver = 20000},
                                       {.code = "CHIBI", .silver = 50000},
                                       {.code = "WUHU", .card = Card::WEI_YAN}};

Value rewardTable() {
    const auto toText = [](int amount) { return amount ? std::to_string(amount) : ""; };
    Value rows = Value::array();
    for (const CodeReward& reward : CODE_REWARDS)
        rows.append({{"condition", std::string("输入兑换码 ") + reward.code},
                     {"awardG", toText(reward.gold)},
                     {"awardE", toText(reward.silver)},
                     {"award_right", reward.card ? "魏延一张" : ""}});
    return rows;
}

// Returns the code that the player has typed, in capital letters, because many players type small ones.
std::string codeIn(const Value& request) {
    std::string code = typedText(request, "activeNum");
    std::ranges::transform(code, code.begin(), [](unsigned char c) { return std::toupper(c); });
    return code;
}

Value exchangeCode(Player& player, const Value& request) {
    const std::string code = codeIn(request);
    const CodeReward* codeReward = std::ranges::find(CODE_REWARDS, code, &CodeReward::code);
    refuseIf(codeReward == std::end(CODE_REWARDS), "兑换码无效");
    Value usedCodes = player.own("giftCodes");
    refuseIf(usedCodes[code].toBool(), "该兑换码已经领取过了");
    usedCodes.set(code, true);
    Value cardList = Value::array();
    if (codeReward->gold > 0)
        player.add("gold", codeReward->gold);
    if (codeReward->silver > 0)
        player.add("silver", codeReward->silver);
    if (codeReward->card) {
        player.addCard(codeReward->card, 1);
        cardList.append({{"type", "card"}, {"id", codeReward->card}, {"num", 1}});
    }
    return {{"actionResult", result(1, "兑换成功，奖励已到账")}, {"reward", cardList}};
}

}  // namespace

void giftCodes(Server& server) {
    addActivity(server, {.type = ActivityType::CODE_LIST,
                         .description =
                             "桃园初开，好礼相送！到<font color='#ffd700'>“兑换”</font>页输入下面的兑换码，"
                             "每位主公各可领取一次。",
                         .rewards = rewardTable(),
                         .firstWeekday = 5,
                         .days = 3});
    addActivity(server, {.type = ActivityType::CODE_EXCHANGE});
    server.on(ActivityCmd::EXCHANGE_ACTIVENUM, exchangeCode);
}

}  // namespace localserver
