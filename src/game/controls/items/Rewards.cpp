/*
 * Turns reward records from the server into BaseAwardData and passes them to a reward strip.
 * rewardsOf translates the codes of one data format into the usual ones, and rewardKind decides
 * which of these are known. showRewardsIn then splits the rewards: cards and items become list
 * entries, while currencies become sums in a RewardAmounts.
 */
#include "game/controls/items/Rewards.h"

#include <algorithm>

#include "game/controls/SharedInstance.h"
#include "game/controls/items/RewardListTip.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"

namespace game {

namespace {

// The server sends the number of copies. Limit it, so that a wrong number can't create too many cells.
constexpr int MAX_COPIES = 50;

}  // namespace

RewardKind rewardKind(std::string_view code) {
    if (code == "card" || code == "C")
        return RewardKind::Card;
    if (code == "item" || code == "I")
        return RewardKind::Item;
    return currencyOf(code) ? RewardKind::Currency : RewardKind::None;
}

Ref<ItemData> currencyItem(Item::Id currency, int count) {
    const auto item = DataManager::getItemByID(currency, true);
    item->item_img = std::to_string(currency);
    item->item_num = count;
    return item;
}

std::vector<Ref<BaseAwardData>> rewardsOf(const Value& entries, const RewardFormat& format) {
    std::vector<Ref<BaseAwardData>> rewards;
    for (const Value& entry : entries) {
        std::string code = entry[format.typeField].toText();
        // Only the first matching pair applies, and its result isn't translated again. With
        // NUMBERED_REWARD_FORMAT, "2" becomes "card".
        for (const auto& [sourceCode, usualCode] : format.codes)
            if (sourceCode == code) {
                code = usualCode;
                break;
            }
        if (rewardKind(code) == RewardKind::None)
            continue;
        rewards.push_back(make<BaseAwardData>());
        rewards.back()->type = code;
        rewards.back()->id = entry[format.idField].toInt();
        rewards.back()->num = entry[format.numField].toInt();
    }
    return rewards;
}

void showRewards(const std::vector<Ref<BaseAwardData>>& rewards, std::string_view tips) {
    showRewardsIn(sharedInstance<RewardListTip>(), rewards, tips);
}

void showRewardsIn(RewardListTip& strip, const std::vector<Ref<BaseAwardData>>& rewards,
                   std::string_view tips) {
    Value entries = Value::array();
    RewardAmounts amounts;
    for (const auto& reward : rewards) {
        const RewardKind kind = rewardKind(reward->type);
        if (kind == RewardKind::Card) {
            const Value card = DataManager::getCardByID(reward->id);
            // A num of 0 or less still shows one card, and a num of 80 shows 50.
            for (int copy = std::clamp(reward->num, 1, MAX_COPIES); copy > 0; --copy)
                entries.append(card);
        } else if (kind == RewardKind::Item) {
            // The number is set on a copy, so that the record from getItemByID keeps its own.
            const auto item = make<ItemData>();
            item->copy(DataManager::getItemByID(reward->id).get());
            item->item_num = reward->num;
            // A currency without a rewardAmount is left out of the strip.
            entries.append(item);
        } else if (const Currency* currency = currencyOf(reward->type); currency && currency->rewardAmount) {
            int& sum = amounts.*currency->rewardAmount;
            // The addition is done in 64 bits, because two large int values could overflow before
            // toInt converts the sum.
            sum = Value(std::int64_t{sum} + reward->num).toInt();
        }
    }
    strip.openWith(entries, amounts, tips);
}

}  // namespace game
