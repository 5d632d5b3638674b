/*
 * Turns rewards into cards, items, experience or currency. The list forms of give() pass their
 * entries one by one to the last form, which chooses by type where a reward goes. Unclaimed
 * gathers rewards over several calls of add(), and pay() later hands them over together with one
 * letter.
 */
#include "localserver/player/Gifts.h"

#include <stdexcept>

#include "game/controls/Currency.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

Value gift(std::string_view type, int number, int id) {
    return Value::object({{"type", type}, {"id", id}, {"num", number}});
}

// If an entry's type is unknown, the exception ends the loop, and the player keeps what the
// earlier entries brought.
void give(Player& player, const Value& gifts) {
    for (const Value& entry : gifts)
        give(player, entry["type"].toText(), entry["num"].toInt(), entry["id"].toInt());
}

void give(Player& player, const std::vector<Ref<game::BaseAwardData>>& gifts) {
    for (const auto& gift : gifts)
        give(player, gift->type, gift->num, gift->id);
}

void give(Player& player, std::string_view type, int number, int id) {
    const game::RewardKind kind = game::rewardKind(type);
    const game::Currency* currency = game::currencyOf(type);
    if (kind == game::RewardKind::Card)
        player.addCard(id, number);
    else if (kind == game::RewardKind::Item)
        player.addItem(id, number);
    else if (currency && currency->name == "exp")
        gainExperience(player, number);
    else if (currency && currency->name == "cardExp")
        gainCardExperience(player, number);
    else if (currency && !currency->field.empty())
        player.add(currency->field, number);
    else
        throw std::invalid_argument("No purse for a reward of " + std::string(type));
}

// Two calls with three gifts each leave `times` at 2 and six entries in `gifts`. A call with an
// empty list counts too.
void Unclaimed::add(const Value& more) {
    ++times;
    for (const Value& one : more)
        gifts.append(one);
}

void pay(Server& server, Player& player, const Unclaimed& unclaimed) {
    if (unclaimed.gifts.isEmpty())
        return;
    give(player, unclaimed.gifts);
    std::string text = unclaimed.text;
    // Only the first "{}" is replaced: with `times` at 3, "{} days" becomes "3 days".
    if (const std::size_t place = text.find("{}"); place != text.npos)
        text.replace(place, 2, std::to_string(unclaimed.times));
    post(server, player, {.title = unclaimed.title, .text = text});
}

}  // namespace localserver
