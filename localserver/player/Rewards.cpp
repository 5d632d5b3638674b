/*
 * Turns reward entries into changes of a player's data. Both list versions of addRewards() pass
 * their entries one by one to addReward(), which picks the destination by the type. Late rewards
 * are first collected in an UnclaimedRewards, and then given together with one letter.
 */
#include "localserver/player/Rewards.h"

#include <stdexcept>

#include "game/controls/Currency.h"
#include "localserver/player/Experience.h"
#include "localserver/player/Mailbox.h"

namespace localserver {

Value createReward(std::string_view type, int number, int id) {
    return {{"type", type}, {"id", id}, {"num", number}};
}

void addRewards(Player& player, const Value& rewards) {
    for (const Value& entry : rewards)
        addReward(player, entry["type"].toText(), entry["num"].toInt(), entry["id"].toInt());
}

void addRewards(Player& player, const std::vector<Ref<game::BaseAwardData>>& rewards) {
    for (const auto& reward : rewards)
        addReward(player, reward->type, reward->num, reward->id);
}

void addReward(Player& player, std::string_view type, int number, int id) {
    const game::RewardKind kind = game::rewardKind(type);
    const game::Currency* currency = game::currencyOf(type);
    // The order of these cases matters: "exp" and "cardExp" go through their own functions, and
    // must be caught before the general case, which just adds the number to a field of the
    // player's data.
    if (kind == game::RewardKind::Card)
        player.addCard(id, number);
    else if (kind == game::RewardKind::Item)
        player.addItem(id, number);
    else if (currency && currency->name == "exp")
        addExperience(player, number);
    else if (currency && currency->name == "cardExp")
        addCardExperience(player, number);
    else if (currency && !currency->userDataField.empty())
        player.add(currency->userDataField, number);
    else
        throw std::invalid_argument("No purse for a reward of " + std::string(type));
}

void UnclaimedRewards::addRewards(const Value& newRewards) {
    // This counts calls, not rewards: two calls with three rewards each make `count` 2 and leave
    // six entries in the list.
    ++count;
    for (const Value& one : newRewards)
        rewards.append(one);
}

void addUnclaimedRewards(Server& server, Player& player, const UnclaimedRewards& unclaimed) {
    if (unclaimed.rewards.isEmpty())
        return;
    addRewards(player, unclaimed.rewards);
    std::string text = unclaimed.text;
    // Only the first "{}" is replaced. With a count of 3, "{} days" becomes "3 days"; a text
    // without "{}" stays as it is.
    if (const std::size_t position = text.find("{}"); position != text.npos)
        text.replace(position, 2, std::to_string(unclaimed.count));
    sendLetter(server, player, {.title = unclaimed.title, .text = text});
}

}  // namespace localserver
