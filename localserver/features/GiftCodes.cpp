// Gift codes, which each player can use once, and the activity that announces them.
#include <algorithm>
#include <cctype>

#include "game/net/cmd/ActivityCmd.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"

namespace localserver {

using game::ActivityCmd;

namespace {

// The types of two activities: one announces the codes, and on the page of the other the player types them.
constexpr int GIVEAWAY = 5, EXCHANGE = 8;

// What a code brings. `card` is the id of a card.
struct Gift {
    const char* code;
    int gold = 0, silver = 0, card = 0;
};
constexpr Gift GIFTS[] = {{.code = "TAOYUAN", .gold = 100, .silver = 20000},
                          {.code = "CHIBI", .silver = 50000},
                          {.code = "WUHU", .card = 81}};

Value giftTable() {
    const auto written = [](int amount) { return amount ? std::to_string(amount) : ""; };
    Value rows = Value::array();
    for (const Gift& gift : GIFTS)
        rows.append(Value::object({{"condition", std::string("输入兑换码 ") + gift.code},
                                   {"awardG", written(gift.gold)},
                                   {"awardE", written(gift.silver)},
                                   {"award_right", gift.card ? "魏延一张" : ""}}));
    return rows;
}

// Returns the code that the player has typed, in capital letters, because many players type small ones.
std::string codeIn(const Value& request) {
    std::string code = typedIn(request, "activeNum");
    std::ranges::transform(code, code.begin(), [](unsigned char c) { return std::toupper(c); });
    return code;
}

Value exchange(Player& player, const Value& request) {
    const std::string code = codeIn(request);
    const Gift* gift = std::ranges::find(GIFTS, code, &Gift::code);
    if (gift == std::end(GIFTS))
        return refused("兑换码无效");
    Value used = player.own("giftCodes");
    if (used[code].toBool())
        return refused("该兑换码已经领取过了");
    used.set(code, true);
    Value reward = Value::array();
    for (const auto& [field, amount] : {std::pair{"gold", gift->gold}, {"silver", gift->silver}})
        if (amount > 0)
            player.add(field, amount);
    if (gift->card) {
        player.addCard(gift->card, 1);
        reward.append(Value::object({{"type", "card"}, {"id", gift->card}, {"num", 1}}));
    }
    return Value::object({{"actionResult", result(1, "兑换成功，奖励已到账")}, {"reward", reward}});
}

}  // namespace

void giftCodes(Server& server) {
    offerActivity(server, {.type = GIVEAWAY,
                           .description =
                               "桃园初开，好礼相送！到<font color='#ffd700'>“兑换”</font>页输入下面的兑换码，"
                               "每位主公各可领取一次。",
                           .rewards = giftTable(),
                           .firstDay = 5,
                           .days = 3});
    offerActivity(server, {.type = EXCHANGE});
    server.on(ActivityCmd::ACTIVENUM_DEST, ActivityCmd::EXCHANGE_ACTIVENUM, exchange);
}

}  // namespace localserver
