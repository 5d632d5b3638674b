#include "localserver/player/Goods.h"

#include "localserver/Answers.h"
#include "localserver/player/Bag.h"

namespace localserver {

namespace {

constexpr int MOST_AT_ONCE = 99;

}  // namespace

Value offerOf(const Goods& goods) {
    return Value::object(
        {{"shop_type", goods.kind}, {"item_id", goods.id}, {"need_money", goods.price}, {"need_lv", 0}});
}

Value sell(Player& player, const Goods& goods, int number, const Pay& pay) {
    if (number < 1 || number > MOST_AT_ONCE)
        return result(0, "请选择购买数量");
    if (goods.kind == ITEM && !Bag(player).hasRoomFor(goods.id, number))
        return result(0, Bag::FULL);
    if (const std::string refusal = pay(number * goods.price); !refusal.empty())
        return result(0, refusal);
    if (goods.kind == CARD)
        player.addCard(goods.id, number);
    else
        player.addItem(goods.id, number);
    return result(1, "购买成功！");
}

Value sell(Player& player, const Goods& goods, int number, std::string_view currency) {
    return sell(player, goods, number,
                [&](int sum) { return player.spend(currency, sum) ? "" : tooLittle(currency); });
}

}  // namespace localserver
